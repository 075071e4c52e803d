namespace Korvath;

/// <summary>The weapon of a card in one of its skins. Saved runs can name what the game no longer has: then it is the first skin, or no weapon.</summary>
internal readonly record struct ShownWeapon(WeaponItemData Data, SkinDataItem Skin)
{
    public static ShownWeapon? Find(int weaponID, int skinID)
    {
        if (Inventory.Instance.OrNone()?.GetItemDataByItemID(weaponID) is not WeaponItemData { skins.Count: > 0 } weapon)
        {
            Log.Once(LogLevel.Warning, $"There is no weapon {weaponID} to show.");
            return null;
        }
        if (weapon.skins.Find(skin => skin.ID == skinID) is { } found)
            return new ShownWeapon(weapon, found);
        Log.Once(LogLevel.Warning, $"There is no skin {skinID} of '{weapon.name}' to show; its first one is seen.");
        return new ShownWeapon(weapon, weapon.skins[0]);
    }
}
