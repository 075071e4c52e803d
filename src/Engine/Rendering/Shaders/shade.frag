#version 330 core
// Lays the softened openness over the picture, which it is multiplied with. Beyond an edge of depth another thing begins.
uniform sampler2D picture;

out vec4 pixelColour;

const vec3 Darkest = vec3(0.5, 0.48, 0.54);

void main()
{
    ivec2 size = textureSize(picture, 0);
    ivec2 first = (ivec2(gl_FragCoord.xy) >> 1) - 1;
    vec4 own = texelFetch(picture, min(first + 1, size - 1), 0);
    float here = own.g + own.b / 255.0;
    float sum = 0.0, weight = 0.0001;
    for (int i = 0; i < 16; i++)
    {
        vec4 near = texelFetch(picture, clamp(first + ivec2(i & 3, i >> 2), ivec2(0), size - 1), 0);
        float alike = max(0.0, 1.0 - abs(near.g + near.b / 255.0 - here) * 120.0);
        sum += near.r * alike;
        weight += alike;
    }
    pixelColour = vec4(mix(Darkest, vec3(1.0), min(1.0, sum / weight)), 1.0);
}
