// What one sees of another place: neither sun, lamps nor shadows of this one reach it.
vertex
void surface(inout vec3 colour, out vec3 glow)
{
    glow = colour * (1.2 + shine * 1.8);
    colour = vec3(0.0);
}
