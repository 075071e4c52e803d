property texture _MainTex
property texture _ShieldTex
property colour _ShieldColor 0.44 0.7 1 1
property number _ShieldPower 0
property number _IntensityEmmis 1
vertex
void surface(inout vec3 colour, out vec3 glow)
{
    colour = painted(_MainTex, _MainTex_Place, colour);
    glow = colour * shine * _IntensityEmmis + linear(_ShieldColor.rgb) * (0.15 * _ShieldPower);
}
pixel
void pixel(inout vec3 colour, inout float alpha)
{
    vec2 place = vec2(own.x + own.z, own.y + own.z * 0.5) * 6.0;
    float pattern = texture(_ShieldTex, place * _ShieldTex_Place.xy + _ShieldTex_Place.zw).r;
    colour += _ShieldColor.rgb * (pattern * _ShieldPower);
}
