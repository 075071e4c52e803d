namespace Korvath;

// Putting skins on and collecting their pieces.
public partial class SkinManager
{
    /// <summary>Puts a skin on its weapon, also if that lies in a quick slot.</summary>
    public void UseSkin(int weaponIndex, int skinID)
    {
        if (Find(weaponIndex, skinID) is not { } skin)
            return;
        var weapon = skin.weaponItemData;
        foreach (var other in _weaponSkins[weaponIndex].skins)
            Saved.SetWeaponSkinUsed(weapon.itemID, other.ID, other == skin);
        UpdateSkinsData();
        if (WeaponItemsManager.Instance.OrNone() is { } weapons && weapons.GetItemByID(weapon.itemID).Exists())
            weapons.UpdateWeaponsInSlots();
    }

    public void SetSkin(int itemID, int skinID) => UseSkin(GetWeaponIndex(itemID), skinID);

    public void SetDefaultSkin(int itemID) => SetSkin(itemID, 0);

    public void AddCollectDetail(int weaponIndex, int skinID, int count)
    {
        if (Find(weaponIndex, skinID) is not { } skin)
            return;
        var pieces = skin.collectedPiecesCount + count;
        Saved.SetWeaponSkinCollectedDetailsCount(skin.weaponItemData.itemID, skinID, pieces);
        if (pieces >= skin.totalPiecesCount)
        {
            Saved.SetWeaponSkinCollected(skin.weaponItemData.itemID, skinID, true);
            if (skinID > 0)
                UniversalEventManager.Instance.OrNone()?.AddEvent($"Skins: {skin.weaponItemData.itemName}.{skin.name}.Complete");
        }
        UpdateSkinsData();
    }

    public void AddCollectDetailByItemID(int itemID, int skinID, int count) => AddCollectDetail(GetWeaponIndex(itemID), skinID, count);

    public void SetCollectDetailByItemID(int itemID, int skinID, int count)
    {
        if (Find(GetWeaponIndex(itemID), skinID) is not { } skin)
            return;
        Saved.SetWeaponSkinCollectedDetailsCount(itemID, skinID, count);
        Saved.SetWeaponSkinCollected(itemID, skinID, count >= skin.totalPiecesCount);
        UpdateSkinsData();
    }

    /// <summary>Reads all states anew; whoever wrote into the save himself calls it.</summary>
    public void UpdateSkinsData()
    {
        var saved = Saved.ByID();
        foreach (var weapon in _weaponSkins)
            Update(weapon, saved);
        isLoaded = true;
    }

    private static void Update(WeaponSkinItem weapon, Dictionary<(int Weapon, int Skin), SkinSave> saved)
    {
        if (weapon.skins.Count == 0)
            return;
        foreach (var skin in weapon.skins.Skip(1))
        {
            var record = saved.GetValueOrDefault((weapon.weaponData.itemID, skin.ID));
            skin.collectedPiecesCount = Math.Clamp(record?.Details ?? 0, 0, skin.totalPiecesCount);
            skin.isCollected = record?.Collected == true || !skin.exclusive && skin.collectedPiecesCount >= skin.totalPiecesCount;
            skin.isUsed = record?.IsActive == true;
        }
        weapon.skins[0].isCollected = true;
        weapon.skins[0].isUsed = !weapon.skins.Skip(1).Any(static skin => skin.isUsed);
        if (WeaponItemsManager.Instance.OrNone() is not { } weapons)
            return;
        var used = weapon.skins.Last(static skin => skin.isUsed);
        weapons.UpdateDamage(weapon.weaponData, used.data.damageMultiplicator);
        weapons.UpdateMaterial(weapon.weaponData, used.data.material);
    }
}
