using Engine.Physics;
using Korvath;

namespace UniUnit;

/// <summary>Strikes all around the unit when its clip calls "Hit".</summary>
public abstract class ContactWeapon : Weapon
{
    private readonly List<Collider> _touched = [];
    private readonly List<Damageable> _struck = [];
    private System.Action? _strike;

    /// <summary>What one target suffers, before its armour.</summary>
    protected virtual float Damage => GameplayManager.damageMultiplier * weaponConfig.damage;

    public override void Init(Unit unit, EquipmentData data)
    {
        base.Init(unit, data);
        TakeNumbers(data);
        weaponConfig.fireRate = data.fireRate;
        weaponConfig.fireQueue = data.fireQueue;
    }

    /// <summary>Pushes the way the unit faces, not the way its hand does.</summary>
    public override void SetEmitter() => emitter = GetComponentBelow<BulletEmitter>()?.Transform ?? Animation.Transform;

    public override void Use()
    {
        SetPlacement();
        Await(Animation.onHit, _strike ??= Strike);
        Animation.Attack("MeleeAttack");
    }

    protected virtual void Strike()
    {
        StrikeAround();
        StopAwaiting(Animation.onHit);
    }

    /// <summary>Hurts each enemy in reach once. True if there was any.</summary>
    protected bool StrikeAround()
    {
        _touched.Clear();
        _struck.Clear();
        FindTargets(Animation.Transform.Position, _touched);
        foreach (var collider in _touched)
            if (collider.Exists() && collider.GetComponentAbove<Damageable>() is { } target && target.Side != _unit.damageable.Side && !_struck.Contains(target))
            {
                _struck.Add(target);
                Hurt(target, collider);
            }
        return _struck.Count > 0;
    }

    protected virtual void FindTargets(Vector3 center, List<Collider> found) => Physics.OverlapSphere(center, weaponConfig.damageRadius, found);

    protected virtual void Hurt(Damageable target, Collider collider) => Harm(target, Damage, emitter.Forward * weaponConfig.force);
}
