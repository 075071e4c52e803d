using Korvath;

namespace UniUnit;

/// <summary>Throws what its weapon puts into the hand, with its eyes on the target.</summary>
public class Throw : WeaponAttack
{
    private const float Recovery = 1;

    protected ThrowingObject? _throwingObject;

    private Countdown _recovery;
    private System.Action? _completed;

    public override void UpdateSkill()
    {
        CoolDown(canStart: true);
        if (_throwingObject.Exists())
            _throwingObject.SetTargetPos(unit.unitAI.targetPos);
        if (_recovery.IsDue())
            DeactivateSkill();
    }

    public override void DoAttack()
    {
        if (_isAttackNow)
            return;
        base.DoAttack();
        Begin(_currentEquipment as ThrowingObject);
    }

    /// <summary>Without a weapon the attack is over at once.</summary>
    protected void Begin(ThrowingObject? weapon)
    {
        _throwingObject = weapon;
        if (!weapon.Exists())
        {
            _recovery.Start(0);
            return;
        }
        weapon.onComplete.RemoveAll();
        weapon.onComplete.Add(_completed ??= OnComplete);
        weapon.SetTargetPos(unit.unitAI.targetPos);
        weapon.Use();
        Warn();
    }

    protected override void TakeBack()
    {
        base.TakeBack();
        _recovery.Stop();
        if (!_throwingObject.Exists())
            return;
        _throwingObject.onComplete.RemoveAll();
        _throwingObject.Cut();
        _throwingObject = null;
    }

    protected virtual void OnComplete() => Recover(Recovery);

    /// <summary>Looks away, and attacks again only after this time.</summary>
    protected void Recover(float seconds)
    {
        _needAim = false;
        _recovery.Start(seconds);
    }
}
