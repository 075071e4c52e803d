using Korvath;

namespace UniUnit;

/// <summary>Any attack: it selects its weapon and uses it once or several times.</summary>
public abstract class Attack : Action
{
    [RunTime] public bool _isAttackNow;

    /// <summary>The unit keeps turning to its target while the attack runs.</summary>
    [RunTime] public bool _needAim;

    public bool isAttackNow => _isAttackNow;

    public bool needAim => _needAim;

    /// <summary>It charges in a straight line: it needs no weapon in range, and the target stays the same until it ends.</summary>
    public virtual bool IsRam => false;

    /// <summary>It ends its unit's life itself; a death while it runs is not the brain's business.</summary>
    public virtual bool FinishesUnit => false;

    /// <summary>It is a melee blow, which is broken off when the target gets away.</summary>
    public virtual bool IsMelee => false;

    /// <summary>The point that the unit has to face while this attack runs, or none.</summary>
    public virtual Vector3? ForcedPoint => null;

    public override void OnActivateSkill() => DoAttack();

    public virtual void DoAttack() => _isAttackNow = _needAim = true;

    public override void OnDeactivateSkill()
    {
        base.OnDeactivateSkill();
        _isAttackNow = _needAim = false;
    }
}
