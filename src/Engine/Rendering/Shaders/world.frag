in vec3 sunny;
in vec3 shady;
#ifdef SHADOWS
in vec3 shadowPlace;
uniform sampler2DShadow shadows;
#endif

out vec4 pixelColour;

//SURFACE

void main()
{
#ifdef SHADOWS
    vec3 colour = mix(shady, sunny, texture(shadows, shadowPlace));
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
