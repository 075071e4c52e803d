uniform sampler2D picture;

in vec2 place;
in vec4 colour;
out vec4 pixelColour;

// Pictures hold their colour times their alpha.
void main()
{
    vec4 found = texture(picture, place);
    pixelColour = vec4(found.rgb * colour.rgb, found.a) * colour.a;
    if (ADDS)
        pixelColour.a = 0.0;
}
