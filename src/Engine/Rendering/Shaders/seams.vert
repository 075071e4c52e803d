layout(location = 0) in vec4 corner; // w is how near the other thing is

out float nearness;

const float Lift = 0.003; // the darkness lies on its face, but a little nearer to the eye,
const float LeastLift = 0.02; // in metres: also over the stones and boards that cover a wall

void main()
{
    gl_Position = inPicture(mix(corner.xyz, eye.xyz, clamp(LeastLift / distance(corner.xyz, eye.xyz), Lift, 0.5)));
    nearness = corner.w;
}
