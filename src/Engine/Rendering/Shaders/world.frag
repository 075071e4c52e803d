#ifdef FIGURE
flat
#endif
in vec3 sunny;
#if defined(SHADOWS) && !defined(FIGURE)
in vec3 shady;
in vec3 shadowPlace;
#endif

out vec4 pixelColour;

//SURFACE

void main()
{
#if defined(SHADOWS) && !defined(FIGURE)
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
