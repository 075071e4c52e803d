property texture _MainTex
property texture _Emission
property colour _Color 0.61 0.86 0.96 1
property number _IntensityEmmis 1
vertex
void surface(inout vec3 colour, out vec3 glow)
{
    colour = painted(_MainTex, _MainTex_Place, colour);
    float frozen = clamp(_IntensityEmmis * 1.4, 0.0, 1.0);
    colour = mix(colour, linear(_Color.rgb) * (0.45 + 0.55 * dot(colour, vec3(0.6))), frozen);
    glow = colour * 0.25 * frozen;
}
pixel
void pixel(inout vec3 colour, inout float alpha)
{
    vec2 place = vec2(own.x + own.z * 0.6, own.y - own.z * 0.4) * 2.0;
    float frost = texture(_Emission, place * _Emission_Place.xy + _Emission_Place.zw).r;
    colour += _Color.rgb * (smoothstep(0.55, 0.75, frost) * 0.5 * _IntensityEmmis);
}
