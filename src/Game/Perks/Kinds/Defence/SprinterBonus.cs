namespace Korvath;

/// <summary>The player walks and runs faster, in percent.</summary>
public class SprinterBonus : RunPerk
{
    public override string NameKey => "SPRINTER";

    public override string GetDescription() => Localization.Fill(base.GetDescription(), value);
}
