namespace Korvath;

// How much stronger a pack makes the player than what he carries.
public abstract partial class AbstractOffer
{
    private const int Slots = 8;

    /// <summary>A pack that makes the player stronger by less gets no window for it.</summary>
    private const int LeastGain = 100;

    private static Inventory? _inventory => Inventory.Instance.OrNone();

    /// <summary>Of the weapon in each quick slot, as its skin makes it; slot 0 has none.</summary>
    public static int[] GetPowerInSlots()
    {
        var powers = new int[Slots];
        for (var slot = 1; slot < Slots; slot++)
            if (_inventory?.GetItemDataByItemID(_inventory.GetItemIDByShortcutID(slot)) is WeaponItemData weapon)
                powers[slot] = SkinManager.PowerOf(weapon);
        return powers;
    }

    public static List<OfferWeaponParams> GetOfferItemsParams(AbstractOfferData pack)
    {
        var weapons = new List<OfferWeaponParams>();
        foreach (var item in pack.contents)
            if (item.IsWeapon() && !item.IsGrenade() && _inventory?.itemsDataList.weaponsDataList.GetItemsByType(item.weaponType) is { } weapon)
                weapons.Add(new OfferWeaponParams(weapon.availableShortcut, (int)(weapon.power * GetSkinMultiplier(pack, weapon))));
        return weapons;
    }

    /// <summary>Two weapons for one slot both count against what lies there.</summary>
    public static int GetKitPowerDifference(AbstractOfferData pack)
    {
        var carried = GetPowerInSlots();
        return GetOfferItemsParams(pack).Sum(weapon => weapon.power - carried[weapon.shortcutID]) + pack.bonusPower;
    }

    public static bool IsWeaponKitActual(AbstractOfferData pack) => GetKitPowerDifference(pack) >= LeastGain;

    private static float GetSkinMultiplier(AbstractOfferData pack, WeaponItemData weapon) =>
        pack.contents.Find(item => item.IsWeaponSkin() && item.weaponType == weapon.type) is { } skin
            ? SkinManager.Instance.OrNone()?.GetSkinByItemID(weapon.itemID, skin.skinId)?.data.damageMultiplicator ?? 1
            : 1;

    /// <summary>A weapon of a pack: where it goes, and its power in the pack's skin.</summary>
    public readonly record struct OfferWeaponParams(int shortcutID, int power);
}
