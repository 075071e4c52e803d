namespace Korvath;

/// <summary>What a weapon and its skins cost, and which level the arsenal needs for it, follow from its power unless its file says otherwise.</summary>
internal static class WeaponPrices
{
    private const double PriceOfFirst = 400;
    private const double PowerOfFirst = 100;
    private const double Growth = 2.4;
    private const double Heavy = 1.2;
    private const double Melee = 0.6;

    /// <summary>From which power on a weapon waits for the arsenal's first, second, … level.</summary>
    private static readonly int[] PowerOfLevel = [200, 270, 360, 450, 600];

    public static void Complete(WeaponItemData weapon)
    {
        if (weapon.priceItem == 0)
            weapon.priceItem = PriceOf(weapon);
        if (!weapon.hasShopLevelLock)
        {
            weapon.shopLevelLock = PowerOfLevel.Count(power => power <= weapon.power);
            weapon.hasShopLevelLock = weapon.shopLevelLock > 0;
        }
        foreach (var skin in weapon.skins)
            if (skin is { price: 0, exclusive: false })
                skin.price = PriceOf(skin, weapon.priceItem);
    }

    private static int PriceOf(WeaponItemData weapon) => WithTwoDigits(PriceOfFirst * Math.Pow(weapon.power / PowerOfFirst, Growth) * weapon.category switch
    {
        WeaponItemCategory.Heavy => Heavy,
        WeaponItemCategory.Melee => Melee,
        _ => 1,
    });

    private static int PriceOf(SkinDataItem skin, int weaponPrice) => skin.grade switch
    {
        1 => Math.Max(600, weaponPrice / 2),
        2 => Math.Max(1200, weaponPrice),
        _ => 0,
    };

    private static int WithTwoDigits(double price)
    {
        if (price < 1)
            return 0;
        var step = Math.Pow(10, Math.Floor(Math.Log10(price)) - 1);
        return (int)(Math.Round(price / step) * step);
    }
}
