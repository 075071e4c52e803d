using Engine.Rendering;

namespace Korvath;

/// <summary>Spare: splashes are left by <see cref="ImpactScript"/>. Leaves a splash wherever a particle of the effect beside it lands.</summary>
public class ImpactParticle : Component
{
    [OnSameElement] public ParticleSystem main;
    public ParticleSystem splash;

    protected override void OnParticleHit(ParticleHit hit)
    {
        if (hit.Source == main)
            splash.Emit(hit.Point, Turn.Towards(hit.Normal) * Turn.FromAngles(90, 0, 0));
    }
}
