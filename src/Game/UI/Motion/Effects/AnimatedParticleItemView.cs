using Engine.Rendering;

namespace Korvath;

/// <summary>Sparks that code sets off.</summary>
public class AnimatedParticleItemView : Component
{
    [Optional, OnSameElement] public ParticleSystem particle;

    public void Show() => particle.OrNone()?.Play();
}
