using Korvath;

namespace UniUnit;

/// <summary>Puts a bullet into the unit's hand when its clip calls "Get", and throws it at the "Hit".</summary>
public class ThrowingObject : Weapon
{
    /// <summary>Targets are known by their middle; this is their chest.</summary>
    private const float Chest = 0.3f;
    private const float LongestFlight = 10;
    private const float FollowThrough = 1;

    /// <summary>A second after the throw.</summary>
    [RunTime] public BindableEvent onComplete = new();

    protected Bullet? _bullet;

    private Countdown _completion;
    private System.Action? _get;
    private System.Action? _throw;
    private bool _bothHandsHold;

    /// <summary>It is in the hand between throws too.</summary>
    protected virtual bool CarriesBullet => false;

    /// <summary>The way from hand to target, a metre long.</summary>
    protected Vector3 Aim => Vector3.Normalize(_targetPos + Vector3.UnitY * Chest - emitter.Position);

    public override void Init(Unit unit, EquipmentData data)
    {
        base.Init(unit, data);
        TakeNumbers(data);
        weaponConfig.bulletSpeed = data.bulletSpeed;
        weaponConfig.hasSlowing = data.HasSlowingParams;
        weaponConfig.slowingPercent = data.slowingPercent;
        weaponConfig.slowingDurationSeconds = data.slowingDurationSeconds;
        weaponConfig.bulletPrefab = unit.unitCommonData.unitBulletList.GetBullet(data.bulletPrefab);
        if (weaponConfig.bulletPrefab is null)
            Log.Once(LogLevel.Error, $"'{data.name}' throws '{data.bulletPrefab}', which is no bullet.", this);
        weaponConfig.bulletPrefab?.ReservationPoolObject(1);
        _bothHandsHold = data.bothHandsHold;
        unit.onUnitKilled.Add(DropBullet);
    }

    public override void Use()
    {
        if (_bothHandsHold)
            Animation.SetPlacement("leftright");
        else
            SetPlacement();
        AwaitGet();
        AwaitThrow();
        Animation.Attack("ThrowAttack");
    }

    /// <summary>What was to be thrown is gone.</summary>
    public override void Cut()
    {
        base.Cut();
        _completion.Stop();
        if (!CarriesBullet)
            DropBullet(_unit);
    }

    protected void AwaitGet() => Await(Animation.onGet, _get ??= OnGet);

    protected void AwaitThrow() => Await(Animation.onHit, _throw ??= OnHit);

    protected virtual void OnGet()
    {
        StopAwaiting(Animation.onGet);
        RecalcEmitterPos();
        _bullet = TakeBullet(emitter.Position);
        onGet.Raise();
    }

    /// <summary>Without a bullet the throw ends all the same, or the unit would never attack again.</summary>
    protected virtual void OnHit()
    {
        onUse.Raise();
        if (_bullet.Exists())
        {
            _bullet.Release(Aim * weaponConfig.bulletSpeed, LongestFlight);
            _bullet = null;
            onHit.Raise();
            onUse.Raise();
        }
        EndThrow();
    }

    protected Bullet? TakeBullet(Vector3 position)
    {
        if (weaponConfig.bulletPrefab?.Spawn(position, Transform.Rotation) is not Bullet bullet)
            return null;
        bullet.SetParent(emitter);
        bullet.Init(weaponConfig, _unit);
        return bullet;
    }

    protected void EndThrow()
    {
        StopAwaiting(Animation.onHit);
        _completion.Start(FollowThrough);
    }

    protected virtual void DropBullet(Unit killed)
    {
        _bullet.OrNone()?.Despawn();
        _bullet = null;
    }

    protected override void OnUpdate()
    {
        if (_completion.IsDue())
            onComplete.Raise();
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        DropBullet(_unit);
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        if (_unit.Exists())
            _unit.onUnitKilled.Remove(DropBullet);
    }

    private void RecalcEmitterPos()
    {
        if (_bothHandsHold && _unit.GetPlacement("LEFT_HAND") is { } left && _unit.GetPlacement("RIGHT_HAND") is { } right)
            SetEmitterPos((left.Transform.Position + right.Transform.Position) / 2);
    }
}
