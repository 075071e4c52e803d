using Engine.Rendering;

namespace Korvath;

/// <summary>Spare: broken lamps have a <see cref="LampFlicker"/>. A broken lamp: each call, from a clip or an event, gives it another strength.</summary>
public class RedLightFlicker : Component
{
    private const float Strongest = 3;

    [OnSameElement] public Light m_PointLight;

    public void ChangeIntensity() => m_PointLight.Strength = Chance.Range(0, Strongest);
}
