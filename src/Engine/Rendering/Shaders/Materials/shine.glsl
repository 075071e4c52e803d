property number _Speed 0.6
property number _Strength 0.55

pixel
vec4 look(vec4 colour)
{
    float way = (gl_FragCoord.x + gl_FragCoord.y * 0.5) / 900.0 - time * values[0].x;
    float band = smoothstep(0.08, 0.0, abs(fract(way) - 0.5));
    return colour + vec4(vec3(band * values[0].y * colour.a), 0.0);
}
