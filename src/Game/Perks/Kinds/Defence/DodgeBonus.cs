namespace Korvath;

/// <summary>Some hits miss the player: the chance in percent.</summary>
public class DodgeBonus : RunPerk
{
    public override string NameKey => "DODGE";
    public override bool? IsHeldOnce => true;

    public override bool IsActive() => Roll(value);
}
