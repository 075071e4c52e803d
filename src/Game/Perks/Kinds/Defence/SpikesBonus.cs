namespace Korvath;

/// <summary>Who strikes the player is hurt by a share of his own full health, in percent.</summary>
public class SpikesBonus : RunPerk
{
    public override string NameKey => "SPIKES";
}
