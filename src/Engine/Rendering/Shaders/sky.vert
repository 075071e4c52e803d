// The sky's colours are reckoned at the corners of a dome: for each pixel they took longer than the whole world.
// Its rows lie along the horizon; the sun has a fan of its own, drawn over it.
layout(location = 0) in vec3 place; // of the dome: turn, height, 0; of the fan: turn, degrees from the sun's middle, 1

uniform vec4 top;
uniform vec4 horizon;
uniform vec4 ground;
uniform float glow;
uniform float haze; // 1: the sun colours the sky as much as it colours the fog before it

out vec4 colour;
#ifdef VIGNETTE
out vec2 fromMiddle;
#endif

const float DiscSize = 2.2; // degrees

vec4 domeColour(vec3 way)
{
    float above = 1.0 - exp(-max(0.0, way.y) * 4.5);
    vec3 seen = way.y > 0.0 ? mix(horizon.rgb, top.rgb, above) : mix(horizon.rgb, ground.rgb, clamp(-way.y * 6.0, 0.0, 1.0));
    float towards = max(0.0, dot(way, sunDirection.xyz));
    return vec4(mix(seen, fogGlow.rgb, towards * towards * towards * glow * mix(0.6 * (1.0 - above), 1.0, haze)), 1.0);
}

vec4 sunColourAt(float degrees)
{
    vec3 sun = fogGlow.rgb;
    if (degrees <= DiscSize)
        return vec4(mix(sun, vec3(1.0), 0.5), 1.0) * min(1.0, glow);
    float near = max(0.0, 1.0 - degrees / 30.0);
    return vec4(sun, 0.6) * (near * near * near * 0.55 * glow);
}

void main()
{
    vec3 way;
    if (place.z == 0.0)
    {
        way = vec3(sin(place.x) * cos(place.y), sin(place.y), cos(place.x) * cos(place.y));
        colour = domeColour(way);
    }
    else
    {
        vec3 aside = normalize(cross(sunDirection.xyz, vec3(0.01, 1.0, 0.0)));
        vec3 up = cross(aside, sunDirection.xyz);
        float angle = radians(place.y);
        way = sunDirection.xyz * cos(angle) + (aside * cos(place.x) + up * sin(place.x)) * sin(angle);
        colour = sunColourAt(place.y);
    }
    colour.rgb = filtered(colour.rgb, FilterFar, 0.0);
    colour.rgb = mat3(grading) * colour.rgb + grading[3].xyz * colour.a;
    colour.rgb = place.z == 0.0 ? toScreen(colour.rgb) : clamp(colour.rgb, 0.0, 1.0); // nothing is as white as the sun
    gl_Position = (viewProjection * vec4(eye.xyz + way * 10.0, 1.0)).xyww;
#ifdef VIGNETTE
    fromMiddle = gl_Position.xy * vignette.x;
#endif
}
