namespace Korvath;

/// <summary>Each kill heals the player by a share of his full health, in percent.</summary>
public class VampirismBonus : WeaponPerk
{
    public override string NameKey => "VAMPIRISM";
}
