property texture _MainTex
property colour _EmisColor 1 1 1 1
vertex
void surface(inout vec3 colour, out vec3 glow)
{
    colour *= linear(_EmisColor.rgb);
    glow = colour;
}
