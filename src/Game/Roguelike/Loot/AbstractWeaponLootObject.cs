namespace Korvath;

/// <summary>A weapon that lies in a place of a run.</summary>
public abstract partial class AbstractWeaponLootObject : RoguelikeLoot
{
    public WeaponItemData? WeaponData { get; protected set; }

    public Weapon? Weapon { get; protected set; }

    /// <summary>One grenade of this kind.</summary>
    public void InitGrenade(WeaponItemType type)
    {
        Init(null, null);
        WeaponData = WeaponItemsManager.Instance.OrNone()?.weaponDataList.GetItemsByType(type);
        Weapon = WeaponData is { } grenade ? new Weapon(grenade.itemID, 1, ammoInMag: 1, slot: grenade.availableShortcut) : null;
    }
}
