namespace Korvath;

/// <summary>Some thrown grenades come back: the chance in percent.</summary>
public class BoomerangBonus : RunPerk
{
    public override string NameKey => "BOOMERANG";
}
