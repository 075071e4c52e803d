namespace UniUnit;

/// <summary>A blow with a hand, a tail or a thing.</summary>
public class Melee : Attack
{
    public override bool IsMelee => true;

    public override void Init(SkillData data)
    {
        priority = data.priority;
        cullDownTime = data.culldown;
        equipmentName = data.equipment;
        prepareDelay = data.prepareDelay;
        _alert = data.alert;
        base.Init(data);
    }

    protected override float GetWeaponAttackCd(Equipment equipment) => 0;
}
