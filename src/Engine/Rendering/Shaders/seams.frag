in float nearness;
out vec4 pixelColour;

const vec3 Darkest = vec3(0.45, 0.44, 0.39); // what is taken from each colour; shadows are cool
const float Farthest = 18.0; // metres at which nothing is left; up to half of them all is there

void main()
{
    float shown = min(gl_FragCoord.w * Farthest - 1.0, 1.0);
    pixelColour = vec4(1.0 - Darkest * (nearness * nearness * max(shown, 0.0)), 1.0);
}
