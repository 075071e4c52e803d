namespace Korvath;

/// <summary>The player walks and runs faster, in percent.</summary>
public class SprinterBonus : RunPerk
{
    public override string NameKey => "SPRINTER";
}
