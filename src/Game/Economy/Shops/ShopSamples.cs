namespace Korvath;

/// <summary>What the shops' windows show when they are looked at by themselves.</summary>
internal static class ShopSamples
{
    private const int Money = 12450;

    public static void GiveMoney() => PlayerDataManager.Data.Money = Money;

    public static WeaponItemData GiveWeapon(WeaponItemType type)
    {
        var weapon = Resources.Asset<WeaponItemData>(type.ToString())!;
        Inventory.Instance.OrNone()?.AddItem(weapon);
        return weapon;
    }
}
