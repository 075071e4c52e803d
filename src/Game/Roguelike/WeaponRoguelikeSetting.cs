namespace Korvath;

/// <summary>What weapons of a run are like and what they cost.</summary>
public partial class WeaponRoguelikeSetting : DataAsset
{
    private static readonly WeaponPriceSetting Free = new();

    public List<WeaponPriceSetting> price = [];

    /// <summary>In coins, by power and number of perks.</summary>
    public int GetPrice(int power, int countStar)
    {
        var row = price.Find(row => row.minPower <= power && power <= row.maxPower) ?? price.FirstOrDefault(Free);
        return countStar switch
        {
            1 => row.priceOneStar,
            2 => row.priceTwoStar,
            3 => row.priceThreeStar,
            _ => 0,
        };
    }

    public class WeaponPriceSetting
    {
        public int minPower;
        public int maxPower;
        public int priceOneStar;
        public int priceTwoStar;
        public int priceThreeStar;
    }
}
