using Korvath;

namespace UniUnit;

/// <summary>Blows up when its fuse has burnt down or its unit dies, whichever comes first.</summary>
public class Bomb : Weapon
{
    private const float ArmorShare = 2;

    /// <summary>It tears the unit's own kind to pieces.</summary>
    private const float OnZombies = 100;

    private Damageable _damageable;
    private PoolObjectData? _fxObj;
    private Countdown _fuse;
    private float _detonationTimer;
    private float damageRadiusOnUnit;
    private bool _damageAllUnits;

    public override void Init(Unit unit, EquipmentData data)
    {
        base.Init(unit, data);
        TakeNumbers(data);
        weaponConfig.fireRate = data.fireRate;
        weaponConfig.fireQueue = data.fireQueue;
        damageRadiusOnUnit = data.damageRadiusOnUnit;
        _damageAllUnits = data.damageAllUnits;
        _detonationTimer = data.detonationTimer;
        _fxObj = unit.unitCommonData.GetParticleEffectPrefab(data.fxPrefab);
        _fxObj?.ReservationPoolObject(1);
    }

    public override void Use()
    {
        PutOut();
        _damageable = _unit.damageable;
        SetPlacement();
        Animation.Attack("SpecialAttack");
        _unit.healthController.OnDead.Add(OnDead);
        _fuse.Start(_detonationTimer);
        onUse.Raise();
    }

    /// <summary>Parked, it must not go off in a later life.</summary>
    public override void Cut()
    {
        base.Cut();
        PutOut();
    }

    protected override void OnUpdate()
    {
        if (_fuse.IsDue())
            OnDead(null);
    }

    /// <summary>Its fuse is out first: a neighbour's bomb may answer, and would set it off again.</summary>
    private void OnDead(DamageImpact? impact)
    {
        PutOut();
        MakeDamage();
        _fxObj?.Spawn(Transform.Position + Vector3.UnitY, Transform.Rotation);
        onHit.Raise();
    }

    private void PutOut()
    {
        _fuse.Stop();
        if (_unit.Exists() && _unit.healthController.Exists())
            _unit.healthController.OnDead.Remove(OnDead);
    }

    private void MakeDamage()
    {
        using var near = Reached.Within(Transform.Position, weaponConfig.damageRadius);
        foreach (var target in near)
            if (target != _damageable && target.Side != _damageable.Side)
                Hurt(target);
        using var far = Reached.Within(Transform.Position, damageRadiusOnUnit);
        foreach (var target in far)
            if (target != _damageable && (target.Side != _damageable.Side ? !near.Contains(target) : _damageAllUnits))
                Hurt(target);
    }

    private void Hurt(Damageable target)
    {
        var isTorn = target.Side == Damageable.UnitSide.Zombies
            && target.GetComponent<Unit>() is not { unitType: Korvath.UnitType.ZombieBoss, unitData.isSpecial: true };
        target.ApplyDamage(new DamageImpact
        {
            damageValue = GameplayManager.damageMultiplier * weaponConfig.damage * (isTorn ? OnZombies : 1),
            damageForce = (target.transform.Position - Transform.Position) * weaponConfig.force,
            damageArmorK = ArmorShare,
            damageType = weaponConfig.damageType,
            debuff = weaponConfig.debuff ?? new DamageImpact.Debuff(),
            attacker = GameObject,
            headshot = isTorn,
        });
    }
}
