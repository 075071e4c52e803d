#version 330 core
uniform sampler2D depths;

out vec2 soft;

// The mean of sixteen depths and of their squares. Both may be blended further, and together they tell
// which share of the ground around a place lies in the sun.
void main()
{
    ivec2 first = ivec2(gl_FragCoord.xy) * 2 - 1;
    ivec2 last = textureSize(depths, 0) - 1;
    soft = vec2(0.0);
    for (int i = 0; i < 16; i++)
    {
        float depth = texelFetch(depths, clamp(first + ivec2(i & 3, i >> 2), ivec2(0), last), 0).r - 0.5;
        soft += vec2(depth, depth * depth);
    }
    soft /= 16.0;
}
