using Engine.Rendering;

namespace Korvath;

/// <summary>Switches the emission of particles; those in flight live on.</summary>
public class ParticleStateController : AbstractStateController
{
    public List<ParticleSystem> particles = [];

    public override void EnableState() => SetState(true);

    public override void DisableState() => SetState(false);

    public void SetState(bool isOn)
    {
        foreach (var system in particles)
            if (system.Exists())
                system.Emits = isOn;
    }

    /// <summary>How wide the particles begin.</summary>
    public void SetSizeX(float width)
    {
        foreach (var system in particles)
            if (system.Exists())
                system.EmitterScale = system.EmitterScale with { X = width };
    }
}
