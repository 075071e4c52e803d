namespace Korvath;

/// <summary>What a weapon's next level costs in a run.</summary>
public class WeaponPrice
{
    public int level;
    public int priceUpgrades;
    public int priceShuffle;

    public WeaponPrice() { }

    public WeaponPrice(int level) => this.level = level;
}
