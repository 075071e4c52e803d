namespace Korvath;

/// <summary>What a weapon is in a run follows from what it is in the hub, unless its file says otherwise: as many cartridges as do the same harm,
/// and levels that each add what the first one has.</summary>
internal static class RunValues
{
    private const float Harm = 3000;
    private const int FewestMagazines = 3;
    private const int MostMagazines = 8;
    private const int UpgradePrice = 10;
    private const int ReforgePrice = 5;

    public static void Complete(WeaponItemData weapon)
    {
        weapon.basePower = Or(weapon.basePower, weapon.power);
        weapon.increaseBasePower = Or(weapon.increaseBasePower, weapon.power);
        weapon.baseDamage = Or(weapon.baseDamage, weapon.damage);
        if (weapon.maxUnitStartRogulike == 0 && !weapon.isMeleeWeapon)
            weapon.maxUnitStartRogulike = Math.Clamp((int)MathF.Round(Harm / HarmOfMagazine(weapon)), FewestMagazines, MostMagazines);
        for (var level = weapon.price.Count + 1; level <= weapon.maxLevel; level++)
            weapon.price.Add(new WeaponPrice(level) { priceUpgrades = UpgradePrice * level, priceShuffle = ReforgePrice });
    }

    private static float Or(float written, float otherwise) => written > 0 ? written : otherwise;

    private static float HarmOfMagazine(WeaponItemData weapon) =>
        Math.Max(1, weapon.damage * Math.Max(1, weapon.maxAmmoInMag) * Math.Max(1, weapon.pellets));
}
