using Korvath;

namespace UniUnit;

/// <summary>Strikes the ground, each time with a larger blast.</summary>
public class ShockWave : Weapon
{
    private const float Recovery = 1;

    /// <summary>A second after the clip's end: the next blow may come.</summary>
    [RunTime] public BindableEvent onComplete = new();

    private Countdown _completion;
    private System.Action? _hit;
    private System.Action? _end;
    private int _radiusQ = 1;
    private bool _bothHandsHit;

    public override void Init(Unit unit, EquipmentData data)
    {
        base.Init(unit, data);
        TakeNumbers(data);
        weaponConfig.fireQueue = data.fireQueue;
        weaponConfig.bulletPrefab = unit.unitCommonData.GetParticleEffectPrefab(data.explosionPrefab);
        weaponConfig.bulletPrefab?.ReservationPoolObject(1);
        _bothHandsHit = data.bothHandsHold;
    }

    public void SetRadiusMultiplier(int value) => _radiusQ = value;

    public override void Use()
    {
        Await(Animation.onHit, _hit ??= Hit);
        Await(Animation.onEnd, _end ??= End);
        Animation.Attack("SpecialAttack");
    }

    public override void Cut()
    {
        base.Cut();
        _completion.Stop();
    }

    protected override void OnUpdate()
    {
        if (_completion.IsDue())
            onComplete.Raise();
    }

    private void Hit()
    {
        StopAwaiting(Animation.onHit);
        if (_bothHandsHit && _unit.GetPlacement("LEFT_HAND") is { } left && _unit.GetPlacement("RIGHT_HAND") is { } right)
            SetEmitterPos((left.Transform.Position + right.Transform.Position) / 2);
        var feet = Animation.Transform;
        var blast = weaponConfig.bulletPrefab?.Spawn(emitter.Position with { Y = feet.Position.Y }, feet.Rotation);
        if (blast?.GetComponent<Explosion>() is not { } explosion)
            return;
        explosion.Sender = _unit.Sender;
        explosion.Explode(weaponConfig.damageRadius * _radiusQ, weaponConfig.damage, weaponConfig.force, _unit.damageable.Side);
    }

    private void End()
    {
        StopAwaiting(Animation.onEnd);
        _completion.Start(Recovery);
    }
}
