using Engine.Navigation;
using Korvath;

namespace UniUnit;

/// <summary>Charges straight on to where the target stood, and can't turn.</summary>
public class RamAttack : WeaponAttack
{
    private const string SkinEffect = "RAM";

    public float _ramMaxTime = 2;

    private Weapon? _curWeapon;
    private float minAttackDistance = 10;
    private float _ramTime;

    public override bool IsRam => true;

    public override void Init(SkillData data)
    {
        minAttackDistance = data.minDistance;
        base.Init(data);
    }

    public override void UpdateSkill()
    {
        CoolDown(DistanceToTarget >= minAttackDistance);
        if (!activeNow)
            return;
        _ramTime -= Time.Delta;
        if (_ramTime < 0)
            DeactivateSkill();
    }

    public override void DoAttack()
    {
        base.DoAttack();
        _curWeapon = GetWeapon(_currentEquipment);
    }

    public override void OnActivateSkill()
    {
        base.OnActivateSkill();
        _curWeapon.OrNone()?.Use();
        var direction = Vector3.Normalize(unit.unitAI.targetPos - unit.Transform.Position);
        unit.unitAI.SetOffsetDirection(direction);
        unit.agent.DropPath();
        unit.agent.Avoidance = Avoidance.None;
        unit.agent.Transform.Rotation = unit.Transform.Rotation = Turn.Towards(direction with { Y = 0 }, unit.Transform.Rotation);
        unit.skinController.ShowSkinEffect(SkinEffect, true);
        _ramTime = _ramMaxTime;
    }

    protected override void TakeBack()
    {
        base.TakeBack();
        _curWeapon.OrNone()?.UnUse();
        _curWeapon = null;
        unit.skinController.ShowSkinEffect(SkinEffect, false);
        if (unit.agent.Exists())
            unit.agent.Avoidance = Avoidance.Medium;
    }
}
