namespace Korvath;

/// <summary>What the player had in hand in the hub. It gives way to what a run gives him, and comes back at its end.</summary>
internal static class HandsOfHome
{
    /// <summary>The quick slots that a run takes over; the blade and the medkits stay where they are.</summary>
    private static readonly int[] TakenSlots = [7, 5, 4, 3, 2, 1];

    /// <summary>By quick slot. Empty outside a run.</summary>
    private static readonly Dictionary<int, WeaponItemData> _weapons = [];

    private static readonly List<(int Weapon, int Skin)> _skins = [];

    /// <summary>The slot of the weapon that he held.</summary>
    private static int _selected;

    public static IEnumerable<WeaponItemData> Weapons => _weapons.Values;

    private static SaveData Saved => PlayerDataManager.Data;
    private static WeaponItemsManager? Hands => WeaponItemsManager.Instance.OrNone();
    private static SkinManager? Skins => SkinManager.Instance.OrNone();

    /// <summary>Lays all of it aside. Harmless if that has happened.</summary>
    public static void Empty()
    {
        if (_weapons.Count > 0)
            return;
        for (var slot = 0; slot <= Items.SharedSlot; slot++)
            if (Hands?.GetItemDataByItemID(Saved.Items.GetItemFromSlot(slot)) is { } weapon)
                _weapons[slot] = weapon;
        _selected = Hands?.selectedShortcutID ?? 0;
        foreach (var slot in TakenSlots)
            Saved.Items.SetItemToSlot(slot, ItemSave.None, purchased: false);
        _skins.AddRange(Saved.Skins.GetWeaponsSkinUsed().Select(static skin => (skin.WeaponID, skin.SkinID)));
        Hands?.SetNoWeaponsAnimatorController();
        Hands?.UpdateWeaponsInSlots();
    }

    /// <summary>Gives all of it back. Harmless if that has happened.</summary>
    public static void Restore()
    {
        if (_weapons.Count == 0)
            return;
        foreach (var slot in TakenSlots)
            Saved.Items.SetItemToSlot(slot, _weapons.TryGetValue(slot, out var weapon) ? weapon.itemID : ItemSave.None, purchased: weapon is not null);
        RestoreSkins();
        Hands?.SelectSlot(_selected);
        foreach (var weapon in _weapons.Values)
            Hands?.UpdateAmmo(weapon.itemID); // a weapon that he also held in the run is the same object, and still counts the run's cartridges
        _weapons.Clear();
    }

    public static void Forget()
    {
        _weapons.Clear();
        _skins.Clear();
    }

    /// <summary>Weapons of the run may have worn skins that he doesn't own.</summary>
    private static void RestoreSkins()
    {
        foreach (var worn in Saved.Skins.GetWeaponsSkinUsed().Where(static worn => !_skins.Exists(own => own.Weapon == worn.WeaponID)))
            Skins?.SetDefaultSkin(worn.WeaponID);
        foreach (var (weapon, skin) in _skins)
            Skins?.SetSkin(weapon, skin);
        _skins.Clear();
    }
}
