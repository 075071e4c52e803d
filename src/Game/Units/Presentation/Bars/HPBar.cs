namespace UniUnit;

/// <summary>Shows a boss's health on the HUD.</summary>
public class HPBar : Skill
{
    public override void OnActivateSkill() { }
}
