#version 330 core
// Two triangles that make a rectangle. With stretch.frag, which does nothing but look, the software driver
// fills it twice as quickly as in any other way.
out vec2 place;

void main()
{
    place = vec2(gl_VertexID % 5 == 0 || gl_VertexID == 3 ? 0.0 : 1.0, gl_VertexID < 2 || gl_VertexID == 3 ? 0.0 : 1.0);
    gl_Position = vec4(place * 2.0 - 1.0, 0.0, 1.0);
}
