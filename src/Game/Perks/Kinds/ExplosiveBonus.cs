namespace Korvath;

/// <summary>Some units blow up when they die.</summary>
public partial class ExplosiveBonus : AbstractBonus
{
    public string Skill = "DEATH_FX_ROGUELIKE.skill";

    public override bool IsActive() => Chance.Range(0f, 100f) <= GetValue();
}
