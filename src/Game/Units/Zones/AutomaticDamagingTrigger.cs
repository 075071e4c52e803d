using Korvath;

namespace UniUnit;

/// <summary>A harmful place that comes, hurts for a while and goes by itself.</summary>
public class AutomaticDamagingTrigger : DamagingTrigger
{
    public float startDelay = 1;
    public float damageCulldownTime = 0.5f;
    public float damageTotalTime = 6;
    public float particleShowTime = 5;
    public float destroyTime = 10;
    [Optional, OnSameElement] public ParticleStateController? particleController;

    private Pace _pass;
    private float _age;

    public override void Spawn(Vector3 position, Quaternion rotation)
    {
        base.Spawn(position, rotation);
        particleController.OrNone()?.DisableState();
        _age = 0;
        _pass = new Pace();
        Despawn(destroyTime);
    }

    protected override void OnUpdate()
    {
        base.OnUpdate();
        _age += Time.Delta;
        var harmful = _age - startDelay;
        particleController.OrNone()?.SetState(harmful > 0 && harmful < Math.Min(particleShowTime, damageTotalTime));
        if (harmful > 0 && harmful < damageTotalTime && _pass.IsDue(damageCulldownTime))
            MakeDamage();
    }
}
