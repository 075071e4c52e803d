using Engine.Platform;
using Engine.Scenes;

namespace Engine.Rendering;

/// <summary>Moves all particles once a frame, when the figures that carry them stand in their poses.</summary>
internal sealed class ParticleStepper : HostSystem
{
    private readonly List<Component> _effects = [];

    public override void Animate()
    {
        _effects.AddRange(GameObject.FindAll<ParticleSystem>());
        foreach (var component in _effects)
            if (component.IsRunning)
                ((ParticleSystem)component).Step();
        foreach (var component in _effects)
            ((ParticleSystem)component).TellHits();
        _effects.Clear();
    }
}
