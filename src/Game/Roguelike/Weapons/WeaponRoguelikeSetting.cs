namespace Korvath;

/// <summary>Which weapons runs give, what they are like and what they cost.</summary>
public partial class WeaponRoguelikeSetting : DataAsset
{
    private static readonly WeaponPriceSetting Free = new();

    /// <summary>The pool of a weapon that lies on the ground.</summary>
    public string weaponLootPrefabName = "WeaponRoguelikeLoot";

    /// <summary>In the order of their first place.</summary>
    public List<WeaponRoguelikeLocationData> weaponOnLocations = [];

    /// <summary>How likely a weapon comes with so many perks.</summary>
    public List<BonusCount> bonusSettings = [];
    public List<WeaponPriceSetting> price = [];

    /// <summary>The first one stands in for numbers before it.</summary>
    public WeaponRoguelikeLocationData GetWeaponRoguelikeLocationData(int currentWave) =>
        weaponOnLocations.FindLast(band => band.minLocationNumber <= currentWave) ?? weaponOnLocations[0];

    /// <summary>Players count places from 1.</summary>
    public int GetCurrentLocationLevel() => (RoguelikeManager.Mission?.Number ?? 0) + 1;

    public int GetNextLocationLevel() => GetCurrentLocationLevel() + 1;

    /// <summary>Weapons are as good as the place in which they are found.</summary>
    public int GetWeaponLevel(WeaponItemData weapon) => Math.Clamp(GetCurrentLocationLevel(), 1, Math.Max(1, weapon.maxLevel));

    public List<WeaponItemData> GetAllWeapon() => Band().GetAllWeapon(GetCurrentLocationLevel());

    /// <summary>What may be found in the next place.</summary>
    public List<WeaponItemData> GetNextWeapons() => GetWeaponRoguelikeLocationData(GetNextLocationLevel()).GetAllWeapon(GetNextLocationLevel());

    /// <summary>What is found more often in the next place.</summary>
    public List<WeaponItemData> GetPriorityWeapon() => GetWeaponRoguelikeLocationData(GetNextLocationLevel()).GetPriorityWeapon();

    public WeaponItemData? GetWeapon(List<WeaponItemData> ignored) => Band().GetRandomWeapon(ignored, GetCurrentLocationLevel());

    public List<AbstractBonus> GetBonuses(WeaponItemData weapon, int level, int minCount, int maxCount, List<AbstractBonus> ignored) =>
        Band().GetRandomBonuses(weapon, level, minCount, maxCount, ignored);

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

    /// <summary>The more perks a weapon has, the better it looks.</summary>
    public int GetWeaponSkinID(int itemID, int countStar)
    {
        var skins = WeaponItemsManager.Instance.OrNone()?.GetItemDataByItemID(itemID)?.skins ?? [];
        for (var grade = countStar; grade >= 0; grade--)
            if (skins.FindAll(skin => skin.grade == grade) is { Count: > 0 } fitting)
                return fitting[Chance.Range(0, fitting.Count)].ID;
        return 0;
    }

    private WeaponRoguelikeLocationData Band() => GetWeaponRoguelikeLocationData(GetCurrentLocationLevel());

    public class WeaponPriceSetting
    {
        public int minPower;
        public int maxPower;
        public int priceOneStar;
        public int priceTwoStar;
        public int priceThreeStar;
    }
}
