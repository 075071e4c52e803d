property texture _MainTex
property colour _Color 1 1 1 1
property number _Fade 1
property number _IntensityEmmis 1
transparent
vertex
void surface(inout vec3 colour, out vec3 glow)
{
    colour = painted(_MainTex, _MainTex_Place, colour) * linear(_Color.rgb);
    glow = colour * shine * _IntensityEmmis;
}
pixel
void pixel(inout vec3 colour, inout float alpha)
{
    alpha = clamp(_Fade, 0.0, 1.0) * _Color.a;
}
