in vec4 colour;
out vec4 pixelColour;

void main()
{
    pixelColour = colour;
#ifdef VIGNETTE
    vec2 fromMiddle = gl_FragCoord.xy * screen.xy - 0.5;
    pixelColour.rgb *= 1.0 - dot(fromMiddle, fromMiddle) * screen.z;
#endif
}
