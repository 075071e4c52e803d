namespace UniUnit;

/// <summary>An attack with a weapon. It is ready as soon as its unit is.</summary>
public abstract class WeaponAttack : Attack
{
    public override void Init(SkillData data)
    {
        priority = data.priority;
        cullDownTime = data.culldown;
        equipmentName = data.equipment;
        _alert = data.alert;
        base.Init(data);
    }
}
