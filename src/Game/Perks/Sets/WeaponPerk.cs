namespace Korvath;

/// <summary>A perk that comes with a weapon.</summary>
public abstract class WeaponPerk : AbstractBonus
{
    public override bool HasIDItem => false;
    public override bool HasList => true;
}
