namespace Korvath;

/// <summary>All weapons of the game.</summary>
public class WeaponsDataList : AbstractDataList
{
    public List<WeaponItemData> GetItemsByCategory(WeaponItemCategory category) =>
        items.OfType<WeaponItemData>().Where(weapon => weapon.category == category).ToList();

    /// <summary>The first weapon of a model, or none.</summary>
    public WeaponItemData? GetItemsByType(WeaponItemType type)
    {
        foreach (var item in items)
            if (item is WeaponItemData weapon && weapon.type == type)
                return weapon;
        return null;
    }

    public WeaponItemData? GetItemsByID(int itemID)
    {
        foreach (var item in items)
            if (item is WeaponItemData weapon && weapon.itemID == itemID)
                return weapon;
        return null;
    }
}
