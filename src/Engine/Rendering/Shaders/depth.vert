layout(location = 0) in vec3 corner;
layout(location = 3) in vec4 cornerTraits;
layout(location = 4) in vec4 placeX;
layout(location = 5) in vec4 placeY;
layout(location = 6) in vec4 placeZ;

#ifdef FIGURE
uniform samplerBuffer joints;
#endif

invariant gl_Position; // the same in world.vert
void main()
{
#ifdef FIGURE
    int joint = int(placeX.x) + int(cornerTraits.x) * 3;
    vec4 rowX = texelFetch(joints, joint), rowY = texelFetch(joints, joint + 1), rowZ = texelFetch(joints, joint + 2);
#else
    vec4 rowX = placeX, rowY = placeY, rowZ = placeZ;
#endif
    vec4 inMesh = vec4(corner, 1.0);
    gl_Position = inPicture(vec3(dot(rowX, inMesh), dot(rowY, inMesh), dot(rowZ, inMesh)));
}
