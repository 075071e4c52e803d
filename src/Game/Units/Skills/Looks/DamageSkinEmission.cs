using Korvath;

namespace UniUnit;

/// <summary>Shows on the skin how much health is lost.</summary>
public class DamageSkinEmission : Skill
{
    public float _updateTime = 0.5f;

    private string _skinEffectName = "";
    private UnitHealthController _unitHealth;
    private Pace _updates;

    public override void Init(SkillData data)
    {
        priority = data.priority;
        cullDownTime = data.culldown;
        _skinEffectName = data.skinEffectName;
        _unitHealth = unit.healthController;
        base.Init(data);
    }

    public override void OnActivateSkill() { }

    public override void OnDeactivateSkill() { }

    public override void UpdateSkill()
    {
        if (!_updates.IsDue(_updateTime))
            return;
        unit.skinController.ShowSkinEffect(_skinEffectName, (_unitHealth.MaxHealth - _unitHealth.CurrentHealth) * 100 / _unitHealth.MaxHealth);
    }
}
