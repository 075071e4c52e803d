property number _Strength 0
screen
vec3 changed(vec2 place)
{
    return mix(pictureAt(place), earlierAt(place), _Strength);
}
