property number _Curvature 0
property number _Split 0
property number _Blur 0
property number _Bloom 0
property number _Dirt 0
property number _Grain 0
property number _GrainSize 1
property number _Moment 0
screen
float chance(vec2 place)
{
    vec3 mixed = fract(place.xyx * 0.1031);
    mixed += dot(mixed, mixed.yzx + 33.33);
    return fract((mixed.x + mixed.y) * mixed.z);
}

// Film that runs badly: rows that tear, and a band that rolls down.
float tornAside(float height, float moment)
{
    float row = floor(height * 90.0);
    float tear = step(1.0 - _Grain * 0.05, chance(vec2(row, moment))) * (chance(vec2(moment, row)) - 0.5) * 0.05;
    float band = clamp(1.0 - abs(fract(height + _Moment * 0.006) - 0.5) * 22.0, 0.0, 1.0);
    return tear + band * _Grain * 0.03;
}

vec3 changed(vec2 place)
{
    float moment = floor(_Moment);
    vec2 aside = place - 0.5;
    float edge = dot(aside, aside) * 2.0; // 1 in the corners
    vec2 from = 0.5 + aside * (1.0 + _Curvature * edge) / (1.0 + _Curvature); // the middle stays where it is
    if (_Grain > 0.0)
        from.x += tornAside(place.y, moment);

    vec3 colour = _Curvature == 0.0 ? sharpPictureAt(from) : pictureAt(from);
    if (_Split != 0.0 || _Blur > 0.0)
    {
        vec2 split = vec2(_Split * (0.35 + edge), 0.0);
        vec2 blur = vec2(0.003, 0.006) * _Blur * (0.25 + edge);
        vec3 left = pictureAt(from - split - blur), right = pictureAt(from + split + vec2(blur.x, -blur.y));
        float share = _Blur > 0.0 ? 0.34 : 0.0;
        colour = vec3(mix(left.r, colour.r, share), mix(colour.g, (left.g + right.g) * 0.5, _Blur > 0.0 ? 0.66 : 0.0), mix(right.b, colour.b, share));
    }
    if (_Bloom + _Dirt > 0.0)
    {
        vec3 around = pictureAt(from + vec2(0.012, 0.012)) + pictureAt(from - vec2(0.012, 0.012)) + pictureAt(from + vec2(-0.012, 0.012)) + pictureAt(from + vec2(0.012, -0.012));
        vec3 light = max(around * 0.25 - 0.55, 0.0);
        colour += light * (_Bloom + _Dirt * step(0.9, chance(floor(place * 40.0))));
    }

    if (_Grain == 0.0)
        return colour;
    float grain = chance(floor(place * vec2(640.0, 360.0) / _GrainSize) + moment * 0.37) - 0.5;
    float scratch = step(0.9992 - _Grain * 0.0012, chance(vec2(floor(place.x * 500.0), moment))) * 0.35;
    return colour * (1.0 + grain * _Grain * 0.6) + grain * _Grain * 0.16 + scratch * _Grain;
}
