namespace Korvath;

/// <summary>Some units spread fire when they die.</summary>
public partial class NapalmBonus : AbstractBonus
{
    public float waitTime = 1;
    public float maxTime = 10;
    public string Skill = "DEATH_FX_NAPALM_ROGUELIKE.skill";

    public override bool IsActive() => Chance.Range(0f, 100f) <= GetValue();
}
