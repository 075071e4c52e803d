#version 330 core
uniform sampler2D picture;

in vec2 place;
out vec4 pixelColour;

vec3 pictureAt(vec2 where)
{
    return texture(picture, where).rgb;
}

//EFFECT

void main()
{
    pixelColour = vec4(changed(place), 1.0);
}
