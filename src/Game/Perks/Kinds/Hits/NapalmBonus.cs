namespace Korvath;

/// <summary>Some units spread fire when they die: the chance in percent.</summary>
public class NapalmBonus : RunPerk
{
    /// <summary>Seconds between two ticks of the fire.</summary>
    public float waitTime = 1;
    /// <summary>Seconds that it lasts.</summary>
    public float maxTime = 10;
    /// <summary>What such a unit can do.</summary>
    public string Skill = "DEATH_FX_NAPALM_ROGUELIKE.skill";

    public override string NameKey => "NAPALM";
    public override bool? IsHeldOnce => true;

    public override bool IsActive() => Roll(GetValue());
}
