using Engine.Physics;
using Korvath;

namespace UniUnit;

/// <summary>Sweeps everyone in reach.</summary>
public class Tail : ContactWeapon
{
    protected override float Damage => base.Damage * _unit.damageable.additionalDamageMultiplier;

    protected override void Strike()
    {
        onUse.Raise();
        base.Strike();
    }

    protected override void Hurt(Damageable target, Collider collider)
    {
        if (_unit.stanTime > 0 && target.Side == Damageable.UnitSide.Peoples)
            FP_Controller.Instance.OrNone()?.SetStanPlayer(_unit.stanTime);
        base.Hurt(target, collider);
    }
}
