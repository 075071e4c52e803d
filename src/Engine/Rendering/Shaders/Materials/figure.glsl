property texture _MainTex
property texture _Emission
property number _IntensityEmmis 1
vertex
void surface(inout vec3 colour, out vec3 glow)
{
    colour = painted(_MainTex, _MainTex_Place, colour);
    glow = (colour * shine + painted(_Emission, _Emission_Place, vec3(0))) * _IntensityEmmis;
    colour = extinguished(colour, _IntensityEmmis);
}
