namespace Korvath;

/// <summary>Finds the weapon that a reward or a pack names; none, after a line in the log, if the game doesn't know it.</summary>
internal static class NamedWeapon
{
    public static WeaponItemData? Find(WeaponItemType type)
    {
        var weapon = Inventory.Instance.OrNone()?.itemsDataList.weaponsDataList.GetItemsByType(type);
        if (weapon is null)
            Log.Once(LogLevel.Error, $"ITEM DATA OF TYPE={type} IS NULL");
        return weapon;
    }

    /// <summary>The one that the skin is for.</summary>
    public static WeaponItemData? FindSkinned(WeaponItemType type, int skinId)
    {
        var weapon = SkinManager.Instance.OrNone()?.weaponSkins.FirstOrDefault(item => item.weaponData.type == type)?.weaponData;
        if (weapon is null)
            Log.Once(LogLevel.Error, $"SKIN DATA OF WEAPON={type}SKIN_ID={skinId} IS NOT EXISTS");
        return weapon;
    }
}
