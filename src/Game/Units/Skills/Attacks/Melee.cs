namespace UniUnit;

/// <summary>A blow with a hand, a tail or a thing.</summary>
public class Melee : WeaponAttack
{
    public override bool IsMelee => true;

    public override void Init(SkillData data)
    {
        prepareDelay = data.prepareDelay;
        base.Init(data);
    }

    protected override float GetWeaponAttackCd(Equipment equipment) => 0;
}
