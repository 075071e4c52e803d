using Engine.Physics;
using Korvath;

namespace UniUnit;

/// <summary>A volume that hurts whatever enters it while it is in use.</summary>
public class Touch : Weapon
{
    private const float PushOnLiving = 5;

    private bool _active;
    private Collider? _col;

    public override void Init(Unit unit, EquipmentData data)
    {
        base.Init(unit, data);
        weaponConfig.damage = data.damage;
        weaponConfig.damageType = data.damageType;
        weaponConfig.debuff = data.debuff;
        weaponConfig.force = data.force;
        _col = GetComponentBelow<Collider>(withHidden: true);
        Switch(false);
    }

    /// <summary>Pushes the way the unit faces.</summary>
    public override void SetEmitter() => emitter = GetComponentBelow<BulletEmitter>()?.Transform ?? _unit.animationController.Transform;

    public override void Use()
    {
        base.Use();
        Switch(true);
    }

    public override void UnUse()
    {
        base.UnUse();
        Switch(false);
    }

    protected override void OnEntered(Collider other)
    {
        if (!_active || other.GetComponentAbove<Damageable>() is not { } target || target.Side == _unit.damageable.Side)
            return;
        Harm(target, GameplayManager.damageMultiplier * weaponConfig.damage, emitter.Forward * weaponConfig.force * (target.IsAlive ? PushOnLiving : 1));
        onHit.Raise();
    }

    private void Switch(bool isOn)
    {
        _active = isOn;
        if (_col.Exists())
            _col.Enabled = isOn;
    }
}
