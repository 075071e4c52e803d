namespace UniUnit;

/// <summary>The class of the skill that a unit gets, written in content by its name.</summary>
public readonly record struct SkillClass(Type? Type)
{
    public bool Is<T>() where T : Skill => Type?.IsAssignableTo(typeof(T)) == true;

    public static bool TryParse(string text, out SkillClass skill)
    {
        skill = new SkillClass(ContentClasses.Find(text));
        return skill.Is<Skill>();
    }

    public override string ToString() => Type?.Name ?? "";
}
