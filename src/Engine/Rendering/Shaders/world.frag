#ifdef FIGURE
flat
#endif
in vec3 sunny;
#if defined(SHADOWS) && !defined(FIGURE)
in vec3 shady;
in vec4 shadowPlace;
#endif
#ifdef VIGNETTE
in vec2 fromMiddle; // times the distance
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
    vec2 aside = fromMiddle * gl_FragCoord.w;
    colour *= 1.0 - dot(aside, aside);
#endif
    pixelColour = vec4(colour, alpha);
}
