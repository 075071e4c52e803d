property number _Strength 0
property number _Moment 0
screen
float chance(vec2 place)
{
    return fract(sin(dot(place, vec2(12.9898, 78.233))) * 43758.5453);
}

vec3 changed(vec2 place)
{
    float moment = floor(_Moment);
    float row = floor(place.y * 90.0);
    float tear = step(1.0 - _Strength * 0.05, chance(vec2(row, moment)));
    vec3 colour = pictureAt(place + vec2((chance(vec2(moment, row)) - 0.5) * 0.05 * tear, 0.0));

    float grain = chance(floor(place * vec2(640.0, 360.0)) + moment * 0.37) - 0.5;
    float scratch = step(0.9992 - _Strength * 0.0012, chance(vec2(floor(place.x * 500.0), moment))) * 0.35;
    return colour * (1.0 + grain * _Strength * 0.6) + grain * _Strength * 0.16 + scratch * _Strength;
}
