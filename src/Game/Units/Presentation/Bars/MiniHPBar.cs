namespace UniUnit;

/// <summary>Shows a unit's health over its head after each hit.</summary>
public class MiniHPBar : Skill
{
    public override void OnActivateSkill() { }
}
