using Engine.Platform;
using Engine.Scenes;

namespace Engine.Rendering;

/// <summary>Moves all particles once a frame, when the figures that carry them stand in their poses, and draws trails on when all else has moved.</summary>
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

    public override void Layout()
    {
        var trails = GameObject.FindAll<TrailRenderer>();
        for (var i = 0; i < trails.Count; i++)
            if (trails[i].IsRunning)
                ((TrailRenderer)trails[i]).Step();
    }
}
