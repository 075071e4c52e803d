property texture _MainTex
property texture _ShieldTex
property colour _ShieldColor 0.44 0.7 1 1
property number _ShieldPower 0
property number _IntensityEmmis 1
vertex
void surface(inout vec3 colour, out vec3 glow)
{
    colour = painted(_MainTex, _MainTex_Place, colour);
    glow = colour * shine * _IntensityEmmis;
}
pixel
void pixel(inout vec3 colour, inout float alpha)
{
    vec2 place = vec2(own.x + own.z, own.y + own.z * 0.5) * 6.0;
    float pattern = texture(_ShieldTex, place * _ShieldTex_Place.xy + _ShieldTex_Place.zw).r;
    float light = dot(colour, vec3(0.3, 0.59, 0.11));
    colour = mix(colour, _ShieldColor.rgb * (0.25 + light), clamp(_ShieldPower * (0.6 + pattern * 1.6), 0.0, 0.9));
}
