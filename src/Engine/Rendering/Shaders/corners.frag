#version 330 core
// How open each place is: its surface looks for others that rise near it. Half as fine as the picture.
uniform sampler2D depths;
uniform vec4 lens; // half the picture's width and height at a distance of 1; with z and w a depth becomes a distance

out vec4 openness; // and the distance, in two parts

const float Reach = 1.3;      // metres
const float Widest = 0.16;    // of the picture's height, for what is near
const float Strength = 2.2;
const float Farthest = 45.0;  // where fog and small pictures make it pointless
const int Looks = 12;

float distanceAt(ivec2 pixel)
{
    return lens.w / (texelFetch(depths, pixel, 0).r - lens.z);
}

vec3 placeAt(ivec2 pixel)
{
    vec2 onPicture = (vec2(pixel) + 0.5) / vec2(textureSize(depths, 0)) * 2.0 - 1.0;
    return vec3(onPicture * lens.xy, 1.0) * distanceAt(pixel);
}

// Towards the neighbour on the same face, not over its edge.
vec3 slope(vec3 place, ivec2 pixel, ivec2 way)
{
    vec3 ahead = placeAt(pixel + way) - place, back = place - placeAt(pixel - way);
    return abs(ahead.z) < abs(back.z) ? ahead : back;
}

void main()
{
    ivec2 size = textureSize(depths, 0);
    ivec2 pixel = min(ivec2(gl_FragCoord.xy) * 2, size - 2);
    vec3 place = placeAt(pixel);
    float part = clamp(place.z / Farthest, 0.0, 1.0) * 255.0;
    openness = vec4(1.0, floor(part) / 255.0, fract(part), 1.0);
    if (place.z >= Farthest)
        return;

    vec3 normal = normalize(cross(slope(place, pixel, ivec2(0, 1)), slope(place, pixel, ivec2(1, 0))));
    float reach = min(Reach / (place.z * lens.y) * 0.5, Widest) * float(size.y);
    ivec2 cell = ivec2(gl_FragCoord.xy) & 3;
    float turn = float(cell.x * 4 + cell.y) * 0.3927 + float((cell.x + cell.y) & 1) * 3.1416;
    float closed = 0.0;
    for (int i = 0; i < Looks; i++)
    {
        float angle = turn + float(i) * 2.4;
        vec2 way = vec2(cos(angle), sin(angle)) * (reach * (float(i) + 0.7) / float(Looks));
        vec3 between = placeAt(clamp(pixel + ivec2(way), ivec2(0), size - 1)) - place;
        float far = dot(between, between);
        float rise = dot(between, normal) - 0.004 * place.z;
        closed += max(0.0, rise) * inversesqrt(far + 0.0001) * max(0.0, 1.0 - far / (Reach * Reach));
    }
    float shown = 1.0 - place.z / Farthest;
    openness.r = clamp(1.0 - closed * Strength * shown / float(Looks), 0.0, 1.0);
}
