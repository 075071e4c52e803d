namespace Korvath;

/// <summary>Some hits kill a simple zombie at once.</summary>
public class SniperBonus : WeaponPerk
{
    public override string NameKey => "SNIPER";

    /// <summary>Rolls whole numbers from 0 to 99, so the chance is one percent more than the value.</summary>
    public override bool IsActive() => Chance.Range(0, 100) <= value;
}
