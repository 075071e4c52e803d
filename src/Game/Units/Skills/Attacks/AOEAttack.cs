using Korvath;

namespace UniUnit;

/// <summary>Lets an area weapon do its work and ends with it.</summary>
public class AOEAttack : WeaponAttack
{
    private AOE? aoe;
    private System.Action? _completed;

    /// <summary>Straight ahead: who strikes the ground doesn't follow his target.</summary>
    public override Vector3? ForcedPoint => unit.Transform.Position + unit.Transform.Forward;

    public override void UpdateSkill() => CoolDown(canStart: true);

    public override void DoAttack()
    {
        base.DoAttack();
        aoe = _currentEquipment as AOE;
        if (!aoe.Exists())
        {
            DeactivateSkill();
            return;
        }
        aoe.OnComplete.RemoveAll();
        aoe.OnComplete.Add(_completed ??= DeactivateSkill);
        aoe.Use();
        Warn();
    }

    protected override void TakeBack()
    {
        base.TakeBack();
        if (!aoe.Exists())
            return;
        aoe.OnComplete.RemoveAll();
        aoe.Cut();
        aoe = null;
    }
}
