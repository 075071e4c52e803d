using Engine.Physics;
using Korvath;

namespace UniUnit;

/// <summary>Strikes all around the unit when its clip calls "Hit", and is heard from its "Swing" on: who hears it can still step aside.</summary>
public abstract class ContactWeapon : Weapon
{
    /// <summary>Metres within which the player stands where he stood when the blow began.</summary>
    private const float Step = 0.3f;

    [RunTime] public BindableEvent onSwing = new();

    private readonly List<Collider> _touched = [];
    private readonly List<Damageable> _struck = [];
    private System.Action? _swing;
    private System.Action? _strike;
    private bool _isSwinging;
    private Vector3 _aimedAt;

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
        _aimedAt = _unit.unitAI.TargetEnemy.OrNone()?.Position ?? Vector3.Zero;
        Await(Animation.onSwing, _swing ??= Swing);
        Await(Animation.onHit, _strike ??= Strike);
        Animation.Attack("MeleeAttack");
    }

    public override void Cut()
    {
        base.Cut();
        BreakOff();
    }

    protected virtual void Strike()
    {
        StrikeAround();
        EndBlow();
    }

    protected void EndBlow()
    {
        StopAwaiting(Animation.onHit);
        _isSwinging = false;
    }

    /// <summary>Hurts each enemy in reach once. True if there was any.</summary>
    protected bool StrikeAround()
    {
        _touched.Clear();
        _struck.Clear();
        FindTargets(Animation.Transform.Position, _touched);
        foreach (var collider in _touched)
            if (collider.Exists() && collider.GetComponentAbove<Damageable>() is { } target && target.Side != _unit.damageable.Side && !_struck.Contains(target) && !IsBehindWall(target))
            {
                _struck.Add(target);
                Hurt(target, collider);
            }
        return _struck.Count > 0;
    }

    /// <summary>The player got round a corner while the blow was on its way. Who only stands at one was seen when it began, though the eyes may lose him before it lands.
    /// Planks and decoys stay where they are.</summary>
    private bool IsBehindWall(Damageable target) =>
        target.GameObject.Tag == GameTags.Player && Vector3.Distance(target.transform.Position, _aimedAt) > Step
        && !_unit.unitAI.IsSeeEnemy && !Vantage.IsOpen(_unit.Transform.Position, target.transform.Position);

    protected virtual void FindTargets(Vector3 center, List<Collider> found) => Physics.OverlapSphere(center, weaponConfig.damageRadius, found);

    protected virtual void Hurt(Damageable target, Collider collider) => Harm(target, Damage, emitter.Forward * weaponConfig.force);

    /// <summary>A flinch, or a target that got away, ends the clip before the blow.</summary>
    protected override void OnUpdate()
    {
        if (_isSwinging && !Animation.IsMeleeSMBNow())
            BreakOff();
    }

    private void Swing()
    {
        StopAwaiting(Animation.onSwing);
        _isSwinging = true;
        onSwing.Raise();
    }

    private void BreakOff()
    {
        if (!_isSwinging)
            return;
        _isSwinging = false;
        UnUse();
    }
}
