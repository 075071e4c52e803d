in vec3 sunny;
in vec3 shady;
#ifdef SHADOWS
in vec3 shadowPlace;
uniform sampler2D shadows; // mean depths and mean squares of them

float sunAt(vec3 place)
{
    vec2 means = texture(shadows, place.xy).rg;
    float behind = place.z - 0.5 - means.x;
    float spread = max(means.y - means.x * means.x, sunColour.w);
    float sunny = behind <= 0.0 ? 1.0 : spread / (spread + behind * behind);
    return clamp(sunny * 1.25 - 0.25, 0.0, 1.0); // what is left of the sun in deep shadow is taken away
}
#endif

out vec4 pixelColour;

//SURFACE

void main()
{
#ifdef SHADOWS
    vec3 colour = mix(shady, sunny, sunAt(shadowPlace));
#else
    vec3 colour = sunny;
#endif
    float alpha = 1.0;
//PIXEL
#ifdef VIGNETTE
    vec2 fromMiddle = gl_FragCoord.xy * screen.xy - 0.5;
    colour *= 1.0 - dot(fromMiddle, fromMiddle) * screen.z;
#endif
    pixelColour = vec4(colour, alpha);
}
