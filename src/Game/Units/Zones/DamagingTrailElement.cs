using Engine.Physics;
using Engine.Rendering;
using Korvath;

namespace UniUnit;

/// <summary>A piece of a trail: it knows who stands in it, and fades out when its time is over.</summary>
public class DamagingTrailElement : AbstractPoolObject
{
    private static readonly string[] DamageTags = ["Player"];

    [Optional] public ParticleSystem? mainParticle;
    public List<ParticleSystem> subParticles = [];
    [RunTime] public List<Damageable> triggeredDamageables = [];

    private DamagingTrailController? _controller;
    private Countdown _life;

    public void Init(DamagingTrailController controller)
    {
        _controller = controller;
        _life.Start(controller.elementLifeTime);
    }

    public bool IsPartOf(DamagingTrailController trail) => isActive && _controller == trail;

    public override void Spawn(Vector3 position, Quaternion rotation)
    {
        triggeredDamageables.Clear();
        Emit(true);
        base.Spawn(position, rotation);
    }

    protected override void OnUpdate()
    {
        base.OnUpdate();
        if (!_life.IsDue())
            return;
        Emit(false);
        Despawn(mainParticle.OrNone()?.Life.To ?? 0);
    }

    protected override void OnEntered(Collider other)
    {
        if (FindTarget(other) is { } target && !triggeredDamageables.Contains(target))
            triggeredDamageables.Add(target);
    }

    protected override void OnLeft(Collider other)
    {
        if (FindTarget(other) is { } target)
            triggeredDamageables.Remove(target);
    }

    private static Damageable? FindTarget(Collider other) =>
        DamageTags.Contains(other.GameObject.Tag) ? other.GetComponentAbove<Damageable>() ?? other.GetComponentBelow<Damageable>() : null;

    private void Emit(bool isOn)
    {
        if (mainParticle.Exists())
            mainParticle.Emits = isOn;
        foreach (var particles in subParticles)
            particles.Emits = isOn;
    }
}
