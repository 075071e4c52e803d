using Korvath;

namespace UniUnit;

/// <summary>Fires a projectile at a place, from each of its firing points in turn.</summary>
public class Launcher : Weapon
{
    private const float LongestFlight = 10;

    /// <summary>Degrees by which it fires over its target: a projectile that begins by flying away from it would never turn round.</summary>
    public float loft = 35;

    /// <summary>The projectile has ended, or there was none to fire.</summary>
    [RunTime] public BindableEvent onComplete = new();

    private readonly List<string> _placementList = [];
    private int _curPlacementId;
    private System.Action? _fire;
    private System.Action? _ended;

    /// <summary>Where the next projectile flies.</summary>
    public Vector3 cachedTargetPos { get; private set; }

    public override void Init(Unit unit, EquipmentData data)
    {
        base.Init(unit, data);
        TakeNumbers(data);
        weaponConfig.damageRadiusOnUnit = data.damageRadiusOnUnit;
        weaponConfig.damagePercentOnUnit = data.damagePercentOnUnit;
        weaponConfig.bulletPrefab = unit.unitCommonData.unitProjectileList.GetProjectile(data.bulletPrefab);
        if (weaponConfig.bulletPrefab is null)
            Log.Once(LogLevel.Error, $"'{data.name}' fires '{data.bulletPrefab}', which is no projectile.", this);
        weaponConfig.bulletPrefab?.AddPoolObject();
        _placementList.Add(data.placement);
        _placementList.AddRange(data.additionalPlacements);
    }

    public void CacheTargetPos(Vector3 point) => cachedTargetPos = point;

    public override void Use()
    {
        placement = _placementList[_curPlacementId];
        _curPlacementId = (_curPlacementId + 1) % _placementList.Count;
        SetPlacement();
        Await(Animation.onHit, _fire ??= Fire);
        Animation.Attack("ThrowAttack");
    }

    public void SendOnComplete() => onComplete.Raise();

    private void Fire()
    {
        StopAwaiting(Animation.onHit);
        if (_unit.GetPlacement(placement) is { } point)
            SetEmitterPos(point.Transform.Position);
        onUse.Raise();
        if (weaponConfig.bulletPrefab?.Spawn(emitter.Position, Towards(cachedTargetPos)) is not Projectile projectile)
        {
            SendOnComplete();
            return;
        }
        projectile.Init(weaponConfig, _unit);
        projectile._ownerDamageable = _unit.damageable;
        projectile.Launch(cachedTargetPos);
        projectile.SetReady();
        projectile.Despawn(LongestFlight);
        projectile.onDestroy.Add(_ended ??= SendOnComplete);
        onHit.Raise();
        onUse.Raise();
    }

    private Quaternion Towards(Vector3 target) =>
        Turn.Towards((target - emitter.Position) with { Y = 0 }, _unit.Transform.Rotation) * Turn.About(Vector3.UnitX, -loft);
}
