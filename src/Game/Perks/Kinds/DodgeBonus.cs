namespace Korvath;

/// <summary>Some hits miss the player: the chance in percent.</summary>
public partial class DodgeBonus : AbstractBonus
{
    public override bool IsActive() => Chance.Range(0f, 100f) <= GetValue();
}
