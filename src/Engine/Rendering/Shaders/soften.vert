#version 330 core
layout(location = 0) in vec2 corner; // from 0 to 1 over the whole map

void main()
{
    gl_Position = vec4(corner * 2.0 - 1.0, 0.0, 1.0);
}
