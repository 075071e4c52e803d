// Light and fog are reckoned at the corners: a pixel only blends between what it looks like in the sun and in its shadow.
// Figures have one colour for each face, that of its last corner: see FlatForm.
layout(location = 0) in vec3 corner;
layout(location = 1) in vec3 cornerNormal;
layout(location = 2) in vec4 cornerColour;
layout(location = 3) in vec4 cornerTraits; // joint, place in the table of variants, openness to the sky

layout(location = 4) in vec4 placeX; // of a figure, x is where its joints begin
layout(location = 5) in vec4 placeY;
layout(location = 6) in vec4 placeZ;
layout(location = 7) in vec4 lamps;

invariant gl_Position; // the same in depth.vert
#ifdef FIGURE
flat
#endif
out vec3 sunny;
#if defined(SHADOWS) && !defined(FIGURE)
out vec3 shady;
out vec4 shadowPlace;
#endif
#ifdef VIGNETTE
out vec2 fromMiddle;
#endif

#ifdef FIGURE
uniform samplerBuffer joints;
#endif

const float NormalOffset = 0.5; // in shadow texels; keeps lit faces from shading themselves
#ifdef FIGURE
const vec3 Fill = vec3(0.42, 0.36, 0.28); // from the eye: whoever comes close has a face in the darkest place
const float FillReach = 90.0; // square metres after which half of it is left
#endif

float shine;

vec3 linear(vec3 colour) { return colour * colour; }

// The colour of the table that the corner names, or its own where it names none.
vec3 painted(sampler2D table, vec4 place, vec3 own)
{
    if (cornerTraits.y == 0.0)
        return own;
    vec4 found = textureLod(table, vec2(cornerTraits.y / 255.0, 0.5) * place.xy + place.zw, 0.0);
    return mix(own, linear(found.rgb), found.a);
}

// The eyes of the dead go dark, not only out: pale ones would still seem to look at the player.
vec3 extinguished(vec3 colour, float power) { return shine > 0.0 ? colour * mix(0.1, 1.0, clamp(power, 0.0, 1.0)) : colour; }

//SURFACE

vec3 lampLight(int index, vec3 position, vec3 normal)
{
    vec4 lamp = lampPlace[index];
    vec3 way = lamp.xyz - position;
    float reach = max(0.0, 1.0 - dot(way, way) * lamp.w);
    float facing = dot(way, normal) * inversesqrt(dot(way, way) + 0.01);
    return lampColour[index].rgb * (reach * reach * max(0.0, facing * 0.8 + 0.2));
}

// Bright light bends towards white instead of being cut off, and keeps most of its colour: orange paint under a lamp isn't lemon.
vec3 seenAs(vec3 light, vec3 haze, float fogged, float distance, float shining)
{
    vec3 brightest = mix(light, vec3(max(light.r, max(light.g, light.b))), 0.7);
    light = light * (1.0 + brightest * 0.12) / (1.0 + brightest * 0.45);
    vec3 colour = filtered(mix(sqrt(light), haze, fogged), distance, shining);
    return toScreen(mat3(grading) * colour + grading[3].xyz);
}

void main()
{
#ifdef FIGURE
    int joint = int(placeX.x) + int(cornerTraits.x) * 3;
    vec4 rowX = texelFetch(joints, joint), rowY = texelFetch(joints, joint + 1), rowZ = texelFetch(joints, joint + 2);
#else
    vec4 rowX = placeX, rowY = placeY, rowZ = placeZ;
#endif
    vec4 inMesh = vec4(corner, 1.0);
    vec3 position = vec3(dot(rowX, inMesh), dot(rowY, inMesh), dot(rowZ, inMesh));
    vec3 stretch = rowX.xyz * rowX.xyz + rowY.xyz * rowY.xyz + rowZ.xyz * rowZ.xyz;
    vec3 upright = cornerNormal / stretch;
    vec3 normal = normalize(vec3(dot(rowX.xyz, upright), dot(rowY.xyz, upright), dot(rowZ.xyz, upright)));
    gl_Position = inPicture(position);
#ifdef VIGNETTE
    fromMiddle = gl_Position.xy * vignette.x;
#endif

    shine = cornerColour.a;
    vec3 colour = linear(cornerColour.rgb), glow;
    surface(colour, glow);

    vec3 ambient = normal.y > 0.0 ? mix(ambientSide.rgb, ambientUp.rgb, normal.y) : mix(ambientSide.rgb, ambientDown.rgb, -normal.y);
    vec3 light = ambient * (cornerTraits.z / 255.0);
#ifdef LAMPS
    for (int i = 0; i < 4 && lamps[i] < float(MostLamps - 1); i++)
        light += lampLight(int(lamps[i]), position, normal);
#endif
    float facing = max(0.0, dot(normal, sunDirection.xyz));
    vec3 sun = sunColour.rgb * (facing * (1.8 - facing * 0.8)); // more than nature gives where it grazes: a low sun left the ground grey

    vec3 seen = position - eye.xyz;
    float distance = length(seen);
#ifdef FIGURE
    light += Fill * (max(0.0, -dot(normal, seen)) / distance * FillReach / (FillReach + distance * distance));
#endif
    float fogged = fogAt(distance);
    vec3 haze = hazeAlong(seen, distance);
    float shining = clamp(max(glow.r, max(glow.g, glow.b)) * 2.0, 0.0, 1.0);
#ifdef SHADOWS
    vec4 inMap = vec4((sunMap * vec4(position + normal * (sunDirection.w * NormalOffset), 1.0)).xyz, sunColour.w);
#ifdef FIGURE
    sun *= sunAt(inMap);
#else
    shady = seenAs(colour * light + glow, haze, fogged, distance, shining);
    shadowPlace = inMap;
#endif
#endif
    sunny = seenAs(colour * (light + sun) + glow, haze, fogged, distance, shining);
//PASS
}
