#version 330 core
uniform sampler2D picture;
uniform sampler2D earlier;

in vec2 place;
out vec4 pixelColour;

vec3 pictureAt(vec2 where)
{
    return texture(picture, where).rgb;
}

// Of the pixel there alone, which is quicker by half.
vec3 sharpPictureAt(vec2 where)
{
    return texelFetch(picture, ivec2(clamp(where, 0.0, 0.9999) * vec2(textureSize(picture, 0))), 0).rgb;
}

vec3 earlierAt(vec2 where)
{
    return texture(earlier, where).rgb;
}

//EFFECT

void main()
{
    pixelColour = vec4(changed(place), 1.0);
}
