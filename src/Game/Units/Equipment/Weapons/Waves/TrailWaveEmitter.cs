using Korvath;

namespace UniUnit;

/// <summary>Sends a wave along the ground that leaves a harmful trail.</summary>
public class TrailWaveEmitter : AOE
{
    /// <summary>The blow is seen before the wave is.</summary>
    private const float LaunchDelay = 0.1f;
    private const float PreparationFades = 3;

    private PoolObjectData? _prepareFxPrefab;
    private PoolObjectData? _explosionFxPrefab;
    private AbstractPoolObject? _prepareFxObject;
    private Countdown _launch;
    private System.Action? _ended;

    public override void Init(Unit unit, EquipmentData data)
    {
        base.Init(unit, data);
        weaponConfig.durationSeconds = data.durationSeconds;
        weaponConfig.startSize = data.startSize;
        weaponConfig.endSize = data.endSize;
        weaponConfig.bulletPrefab = FindEffect(data.fxPrefab);
        _prepareFxPrefab = FindEffect(data.prepareFxPrefab);
        _explosionFxPrefab = FindEffect(data.explosionPrefab);
    }

    public override void Use()
    {
        base.Use();
        _prepareFxObject = _prepareFxPrefab?.Spawn(Transform.Position, Quaternion.Identity);
        _prepareFxObject?.SetParent(Transform);
    }

    public override void Cut()
    {
        base.Cut();
        _launch.Stop();
        _prepareFxObject.OrNone()?.Despawn();
        _prepareFxObject = null;
    }

    protected override void Hit()
    {
        base.Hit();
        _explosionFxPrefab?.Spawn((_prepareFxObject.OrNone() as Component ?? this).Transform.Position, Quaternion.Identity);
        _prepareFxObject.OrNone()?.Despawn(PreparationFades);
        _prepareFxObject = null;
        _launch.Start(LaunchDelay);
    }

    protected override void OnUpdate()
    {
        if (_launch.IsDue())
            Launch();
    }

    private void Launch()
    {
        var body = _unit.Transform;
        if (weaponConfig.bulletPrefab?.Spawn(body.Position + body.Forward, body.Rotation) is not TrailWaveObject wave)
        {
            OnComplete.Raise();
            return;
        }
        wave.onComplete.Add(_ended ??= OnComplete.Raise);
        wave.Init(weaponConfig, _unit);
    }
}
