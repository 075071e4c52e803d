layout(location = 0) in vec3 corner;
layout(location = 1) in vec2 cornerPlace;
layout(location = 2) in vec4 cornerColour;

out vec2 place;
out vec4 colour;
#ifdef CLOUD
out float thickness; // for each step of depth between a cloud and what is behind it

const float Share = 0.15; // of its distance from the eye: so near to a thing a cloud begins to thin out,
const float Reach = 1.5;  // in metres, where it is far
#endif

void main()
{
    gl_Position = inPicture(corner);
    place = cornerPlace;
#ifdef CLOUD
    thickness = gl_Position.w / eye.w * max(1.0 / Share, gl_Position.w / Reach);
#endif
    float away = distance(corner, eye.xyz);
    float fogged = fogAt(away);
    vec3 seen = mix(cornerColour.rgb, ADDS ? vec3(0.0) : hazeAlong(corner - eye.xyz, away), fogged);
    if (!ADDS)
        seen = filtered(seen, away, 0.0);
    colour = vec4(ADDS ? mat3(grading) * seen : toScreen(mat3(grading) * seen + grading[3].xyz), cornerColour.a);
}
