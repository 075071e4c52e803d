uniform vec4 top;
uniform vec4 horizon;
uniform vec4 ground;
uniform float glow;

in vec3 direction;
out vec4 pixelColour;

void main()
{
    vec3 way = normalize(direction);
    float up = way.y;
    float above = sqrt(clamp(up * 1.4, 0.0, 1.0));
    vec3 colour = up > 0.0 ? mix(horizon.rgb, top.rgb, above) : mix(horizon.rgb, ground.rgb, clamp(-up * 6.0, 0.0, 1.0));

    float towards = max(0.0, dot(way, sunDirection.xyz));
    float wide = towards * towards * towards * towards;
    float disc = smoothstep(0.9988, 0.9992, towards);
    vec3 sun = sqrt(sunColour.rgb);
    colour += (fogGlow.rgb - colour) * (wide * glow * 0.6 * (1.0 - above * 0.7));
    colour += sun * (pow(towards, 90.0) * glow * 0.35 + disc * glow);

    colour = clamp(mat3(grading) * colour + grading[3].xyz, 0.0, 1.0);
#ifdef VIGNETTE
    vec2 fromMiddle = gl_FragCoord.xy * screen.xy - 0.5;
    colour *= 1.0 - dot(fromMiddle, fromMiddle) * screen.z;
#endif
    // Half a step of noise hides the bands in a slow gradient.
    float noise = fract(52.9829189 * fract(dot(gl_FragCoord.xy, vec2(0.06711056, 0.00583715))));
    pixelColour = vec4(colour + (noise - 0.5) / 255.0, 1.0);
}
