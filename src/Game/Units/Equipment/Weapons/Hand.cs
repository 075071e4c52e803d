using Engine.Physics;
using Korvath;

namespace UniUnit;

/// <summary>A fist or claw. It strikes what the unit is after, and others only if that is out of reach.</summary>
public class Hand : ContactWeapon
{
    protected override float Damage => base.Damage * _unit.damageable.additionalDamageMultiplier;

    public override void Init(Unit unit, EquipmentData data)
    {
        base.Init(unit, data);
        weaponConfig.hasSlowing = data.HasSlowingParams;
        weaponConfig.slowingPercent = data.slowingPercent;
        weaponConfig.slowingDurationSeconds = data.slowingDurationSeconds;
    }

    protected override void Strike()
    {
        onUse.Raise();
        base.Strike();
    }

    protected override void FindTargets(Vector3 center, List<Collider> found)
    {
        var target = _unit.unitAI.TargetEnemy;
        if (!target.Exists() || Vector3.Distance(target.Position, center) >= weaponConfig.damageRadius)
            base.FindTargets(center, found);
        else if (target.GetComponent<Collider>() is { } own)
            found.Add(own);
    }

    protected override void Hurt(Damageable target, Collider collider)
    {
        if (_unit.stanTime > 0 && target.Side == Damageable.UnitSide.Peoples && target.GetComponent<PlayerHealthController>() is not null)
            FP_Controller.Instance.OrNone()?.SetStanPlayer(_unit.stanTime);
        base.Hurt(target, collider);
        if (weaponConfig.hasSlowing)
            collider.GetComponentAbove<TricksManager>()?.Slow(weaponConfig.slowingPercent, weaponConfig.slowingDurationSeconds);
    }
}
