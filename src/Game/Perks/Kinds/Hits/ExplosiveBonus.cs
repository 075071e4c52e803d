namespace Korvath;

/// <summary>Some units blow up when they die: the chance in percent.</summary>
public class ExplosiveBonus : RunPerk
{
    /// <summary>What such a unit can do.</summary>
    public string Skill = "DEATH_FX_ROGUELIKE.skill";

    public override string NameKey => "EXPLOSIVE";
    public override bool? IsHeldOnce => true;

    public override bool IsActive() => Roll(GetValue());
}
