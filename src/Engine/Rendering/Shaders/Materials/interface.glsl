vertex
layout(location = 0) in vec3 position;
layout(location = 1) in vec2 place;
layout(location = 2) in vec4 colour;
layout(location = 3) in uint paint;

uniform mat4 view;

out vec2 spot;
out vec4 tint;
flat out uint kind;

void main()
{
    gl_Position = view * vec4(position, 1.0);
    spot = place;
    tint = vec4(colour.rgb * colour.a, colour.a);
    kind = paint;
}

pixel
uniform sampler2D page0;
uniform sampler2D page1;
uniform sampler2D page2;
uniform sampler2D page3;
uniform sampler2D letters;
uniform float time;
uniform vec4 values[4];

in vec2 spot;
in vec4 tint;
flat in uint kind;

out vec4 result;

// PAGES and LETTERS say what the quads of this call read.
vec4 picture(vec2 at)
{
#if PAGES > 1
    switch (kind & 7u)
    {
        case 1u: return textureLod(page1, at, 0.0);
        case 2u: return textureLod(page2, at, 0.0);
        case 3u: return textureLod(page3, at, 0.0);
    }
#endif
    return textureLod(page0, at, 0.0);
}

vec4 painted()
{
    uint source = kind & 15u;
#if LETTERS
    if (source == 8u)
        return tint * textureLod(letters, spot, 0.0).r;
#endif
#if PAGES == 0
    return tint;
#else
    if (source == 9u)
        return tint;
    vec4 found = picture(spot);
    if ((kind & 16u) != 0u)
        return tint * found.a;
    if ((kind & 32u) != 0u)
        return tint * (1.0 - found.a);
    return tint * found;
#endif
}

vec4 look(vec4 colour);

void main()
{
    result = look(painted());
    if ((kind & 64u) != 0u)
        result.rgb += (result.a - result.rgb) * 0.18;
    if ((kind & 128u) != 0u)
        result.rgb *= 0.78;
}
