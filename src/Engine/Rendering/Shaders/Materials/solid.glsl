property colour _Color 1 1 1 1
property colour _EmissionColor 1 1 1 1
property number _EmissionIntensity 0
property number _IntensityEmmis 1
vertex
void surface(inout vec3 colour, out vec3 glow)
{
    colour *= linear(_Color.rgb);
    glow = colour * shine * _IntensityEmmis + linear(_EmissionColor.rgb) * _EmissionIntensity;
}
