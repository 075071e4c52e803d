using Korvath;

namespace UniUnit;

/// <summary>Holds a unit's skills: adds them one a frame and advances them while the unit is active.</summary>
public class SkillsController : Component
{
    [RunTime] public BindableEvent onSkillsLoaded = new();
    [RunTime] public List<Skill> skillsList = [];
    [RunTime] public Unit unit;
    [RunTime] public bool active;
    [RunTime] public Skill? additionalSkill;

    // A skill can end its unit, which takes skills away: a copy is walked.
    private readonly List<Skill> _advancing = [];

    public bool IsActiveAdditionalSkill => additionalSkill.Exists();

    public void Init(Unit unit, UnitSkillList skills)
    {
        this.unit = unit;
        AddSkills(skills);
    }

    public void AddSkills(UnitSkillList skills) => StartRoutine(IEAddSkills(skills));

    public void Activate() => active = true;

    public void Deactivate() => active = false;

    /// <summary>Gives the unit one more skill until it is killed.</summary>
    public void AddAdditionalSkill(UnitSkillList skills, string skillName)
    {
        if (IsActiveAdditionalSkill)
        {
            Log.Error("ADDITIONAL SKILL IS ACTIVE", this);
            return;
        }
        if (skills.GetSkill(skillName) is not { IsValid: true } data)
        {
            Log.Error($"CAN NOT FIND SkillData for  \"{skillName}\"", this);
            return;
        }
        additionalSkill = AddSkill(data);
        unit.unitAI.LoadSkills(additionalSkill);
    }

    public void RemoveAdditionalSkill()
    {
        if (!additionalSkill.Exists())
            return;
        var skill = additionalSkill;
        additionalSkill = null;
        skillsList.Remove(skill);
        unit.unitAI.DeleteSkill(skill);
        skill.OnDeactivateSkill();
        Destroy(skill);
    }

    protected override void OnUpdate()
    {
        if (!active)
            return;
        _advancing.Clear();
        _advancing.AddRange(skillsList);
        foreach (var skill in _advancing)
            if (skill.Exists() && !skill.IsDoomed)
                skill.UpdateSkill();
    }

    private IEnumerator<Wait> IEAddSkills(UnitSkillList skills)
    {
        foreach (var name in unit.unitData.skillNames)
        {
            if (skills.GetSkill(name) is { IsValid: true } data)
                AddSkill(data);
            else
                Log.Error($"The unit has no skill '{name}' to load.", this);
            yield return Wait.Frame;
        }
        foreach (var name in PerkSkills())
        {
            if (unit.unitCommonData.unitSkillList.GetSkill(name) is { IsValid: true } data)
                AddSkill(data);
            yield return Wait.Frame;
        }
        active = true;
        onSkillsLoaded.Raise();
    }

    /// <summary>What active perks give every unit.</summary>
    private static IEnumerable<string> PerkSkills()
    {
        var perks = GameplayManager.Abilities;
        if (perks.BonusIsActive<ExplosiveBonus>())
            yield return perks.GetBonus<ExplosiveBonus>()!.Skill;
        if (perks.BonusIsActive<NapalmBonus>())
            yield return perks.GetBonus<NapalmBonus>()!.Skill;
    }

    private Skill AddSkill(SkillData data)
    {
        var skill = (Skill)GameObject.AddComponent(data.skill.Type!);
        skill.Init(data);
        skillsList.Add(skill);
        return skill;
    }
}
