namespace Korvath;

/// <summary>What windows show when they are looked at by themselves: long names and as many perks as a weapon can have.</summary>
internal static class WeaponSamples
{
    public static Weapon Found => Make(WeaponItemType.Heavy_Sniper_Rifle, level: 5, skin: 2, "AntiBoss", "DoubleShot", "LastCartridge");

    public static Weapon Carried => Make(WeaponItemType.Short_Assault_Rifle, level: 3, skin: 0, "Damage");

    private static Weapon Make(WeaponItemType type, int level, int skin, params ReadOnlySpan<string> perks)
    {
        var weapon = new Weapon(Resources.Asset<WeaponItemData>(type.ToString())!.itemID, level, skin: skin);
        foreach (var perk in perks)
            weapon.Ability.Add(Resources.Asset<AbstractBonus>("weapon/" + perk)!);
        return weapon;
    }
}
