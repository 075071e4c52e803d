uniform sampler2D picture;

in vec2 place;
in vec4 colour;
#ifdef CLOUD
uniform sampler2D depths;
in float thickness;
#endif
out vec4 pixelColour;

// Pictures hold their colour times their alpha.
void main()
{
    vec4 found = texture(picture, place);
    pixelColour = vec4(found.rgb * colour.rgb, found.a) * colour.a;
#ifdef CLOUD
    pixelColour *= clamp((texelFetch(depths, ivec2(gl_FragCoord.xy), 0).r - gl_FragCoord.z) * thickness, 0.0, 1.0);
#endif
    if (ADDS)
        pixelColour.a = 0.0;
}
