namespace Korvath;

/// <summary>Ammunition for every weapon of the run, in percent of what it started with.</summary>
public class AmmoBonus : RunPerk
{
    public override string NameKey => "AMMO";
}
