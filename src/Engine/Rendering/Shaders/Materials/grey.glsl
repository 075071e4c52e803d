property number _EffectAmount 1
property number _Alpha 1

pixel
vec4 look(vec4 colour)
{
    float grey = dot(colour.rgb, vec3(0.3, 0.59, 0.11));
    return vec4(mix(colour.rgb, vec3(grey), values[0].x), colour.a);
}
