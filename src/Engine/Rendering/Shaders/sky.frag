in vec4 colour;
#ifdef VIGNETTE
in vec2 fromMiddle; // times the distance
#endif
out vec4 pixelColour;

void main()
{
    pixelColour = colour;
#ifdef VIGNETTE
    vec2 aside = fromMiddle * gl_FragCoord.w;
    pixelColour.rgb *= 1.0 - dot(aside, aside);
#endif
}
