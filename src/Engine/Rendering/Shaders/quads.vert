layout(location = 0) in vec3 corner;
layout(location = 1) in vec2 cornerPlace;
layout(location = 2) in vec4 cornerColour;

out vec2 place;
out vec4 colour;

void main()
{
    gl_Position = viewProjection * vec4(corner, 1.0);
    place = cornerPlace;
    float fogged = fogAt(distance(corner, eye.xyz));
    vec3 seen = mix(cornerColour.rgb, ADDS ? vec3(0.0) : fogColour.rgb, fogged);
    colour = vec4(mat3(grading) * seen + (ADDS ? vec3(0.0) : grading[3].xyz), cornerColour.a);
}
