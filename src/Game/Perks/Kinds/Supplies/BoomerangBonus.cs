namespace Korvath;

/// <summary>Some thrown grenades come back: the chance in percent.</summary>
public class BoomerangBonus : RunPerk
{
    public override string NameKey => "BOOMERANG";

    public override string GetDescription() => Localization.Fill(base.GetDescription(), value);
}
