property texture _MainTex
property texture _DissolveTex
property colour _DissolveEmissionColor 1 0.55 0.2 1
property number _DissolvePower 0.65
property number _DissolveEmissionThickness 0.05
property number _IntensityEmmis 1
vertex
void surface(inout vec3 colour, out vec3 glow)
{
    colour = painted(_MainTex, _MainTex_Place, colour);
    glow = colour * shine * _IntensityEmmis;
    colour = extinguished(colour, _IntensityEmmis);
}
pixel
const float Whole = 0.65, Gone = 0.2;
const float LeastEdge = 0.05;

void pixel(inout vec3 colour, inout float alpha)
{
    vec2 place = vec2(own.x + own.z * 0.6, own.y - own.z * 0.4) * 1.5;
    float pattern = texture(_DissolveTex, place * _DissolveTex_Place.xy + _DissolveTex_Place.zw).r;
    float left = (_DissolvePower - Gone) / (Whole - Gone) * 1.02 - 0.01 - pattern;
    if (left < 0.0)
        discard;
    float edge = max(abs(_DissolveEmissionThickness), LeastEdge);
    if (_DissolvePower < Whole)
        colour += _DissolveEmissionColor.rgb * clamp(1.0 - left / edge, 0.0, 1.0);
}
