property colour _Color 1 1 1 1
property number _Fade 1
property number _IntensityEmmis 1
water
vertex
void surface(inout vec3 colour, out vec3 glow)
{
    colour *= linear(_Color.rgb);
    glow = colour * shine * _IntensityEmmis;
}
pixel
void pixel(inout vec3 colour, inout float alpha)
{
    alpha = _Fade * _Color.a;
}
