namespace Korvath;

// How much there is to fire, and whether it can run out.
public partial class WeaponItemsManager
{
    /// <summary>Ammunition of the first four slots comes out of the save and can run out.</summary>
    public bool IsSemiInfinitAmmo { get; private set; }

    /// <summary>Adds magazines to a weapon, whether it lies in a slot or not.</summary>
    public override void AddItemCount(int itemID, int count)
    {
        if (SlotWeapon(itemID) is { } weapon)
            weapon.AddCount(count);
        else if (GetItemDataByItemID(itemID) is { } data)
            AddToSave(data, count);
    }

    /// <summary>What the shops take for so many grenades if he can't carry them all, else 0. Whoever gives them away pays it in their place.</summary>
    /// <param name="grenade">Their kind.</param>
    /// <param name="count">How many there are.</param>
    /// <param name="before">So many come first.</param>
    public static int WorthOfSurplus(WeaponItemData grenade, int count, int before = 0) =>
        before + count > RoomFor(grenade) ? count * grenade.priceUnit : 0;

    /// <summary>So many more he can carry.</summary>
    public static int RoomFor(WeaponItemData grenade) => Math.Max(0, grenade.maxUnit - PlayerDataManager.Data.Items.GetAllAmmoInPack(grenade.itemID));

    public void UpdateAmmo(int itemID) => SlotWeapon(itemID)?.InitAmmo();

    /// <summary>The weapon in hand has nothing left. Whoever holds a grenade isn't out of ammunition if grenades don't count.</summary>
    public bool IsOutOfAmmo(bool ignoreGrenades)
    {
        foreach (var slot in weaponSlots)
            if (slot.currentWeapon.OrNone() is { GameObject.IsActive: true } weapon && (weapon.GetCount() >= 1 || ignoreGrenades && weapon.weaponData.isThrowingWeapon))
                return false;
        return true;
    }

    /// <summary>In a level of the story ammunition can run out, if the remote values say so.</summary>
    private void ChooseWeaponMode()
    {
        weaponAmmoModeSetter.OrNone()?.UpdateData();
        var isStory = GameplayManager.Instance.OrNone()?.mission is StoryMission or FreeMission;
        SetWeaponMode(isStory && weaponAmmoModeSetter.OrNone()?.IsSemiInfinitAmmo == true);
    }

    /// <summary>At the entry of a level: whether ammunition can run out there. If so, every weapon comes with a full load.</summary>
    public void SetWeaponMode(bool isSemiInfinite)
    {
        if (!isSemiInfinite)
        {
            ResetWeaponMode();
            return;
        }
        IsSemiInfinitAmmo = true;
        foreach (var slot in weaponSlots)
            Load(slot);
    }

    /// <summary>The weapon in this slot gets a full load.</summary>
    public void Load(int shortcutID) => Load(SlotOf(shortcutID));

    /// <summary>Back in the hub nothing runs out, and whoever arrives somewhere has had the time to load.</summary>
    public void ResetWeaponMode()
    {
        IsSemiInfinitAmmo = false;
        foreach (var slot in weaponSlots)
            slot.currentWeapon.OrNone()?.InitAmmo();
    }

    private static void Load(WeaponSlot? slot)
    {
        if (slot?.currentWeapon.OrNone() is not { weaponData: var weapon } carried)
            return;
        var saved = PlayerDataManager.Data.Items;
        saved.SetCurrentAmmoInMag(weapon.itemID, weapon.maxAmmoInMag);
        saved.SetCurrentAmmoInPack(weapon.itemID, weapon.maxAmmoInMag * weapon.maxUnitStart);
        carried.InitAmmo();
    }

    private static void AddToSave(WeaponItemData data, int count)
    {
        var saved = PlayerDataManager.Data.Items;
        var id = data.itemID;
        var total = data.isMeleeWeapon ? 1 : data.maxUnit * data.maxAmmoInMag;
        var reserve = Math.Max(0, saved.GetCurrentAmmoInPack(id));
        var magazine = data.isMeleeWeapon ? 1 : Math.Max(0, saved.GetCurrentAmmoInMag(id));
        if (reserve + magazine >= total)
            return;
        saved.SetItemPurchased(id, saved.IsItemPurchased(id));
        var more = reserve + count * data.maxAmmoInMag;
        var isSingle = data.maxUnit == 1;
        saved.SetCurrentAmmoInMag(id, isSingle ? data.maxAmmoInMag : magazine);
        saved.SetCurrentAmmoInPack(id, isSingle ? 0 : more + magazine > total ? total - data.maxAmmoInMag : more);
    }
}
