namespace Korvath;

/// <summary>Cartridges for one of the carried guns, in percent of all with which a run would give it out.</summary>
public class RoguelikeAmmoLootData : RoguelikeAbstractLootData
{
    private const int LastSlot = 5;

    /// <summary>So often in a row for one gun, then another one gets its turn.</summary>
    private const int LongestStreak = 3;

    /// <summary>The guns that got the last boxes, as long as it was the same one.</summary>
    private static readonly List<int> lastWeaponID = [];

    /// <summary>Guns that get another share.</summary>
    public List<AmmoOnWeapon> _ammoOnWeapons = [];

    public override bool IsWanted => WeaponItemsManager.Instance.OrNone() is not { } weapons || FindGuns(weapons).Exists(CanTakeMuch);

    public override void OnUse(AbstractGroupPumping? pumping)
    {
        base.OnUse(pumping);
        if (WeaponItemsManager.Instance.OrNone() is not { } weapons || Choose(weapons) is not { } weapon
            || RoguelikeManager.Items[weapon.itemID] is not Weapon carried)
            return;
        var added = carried.AddAmmoInPack(CountFor(weapon, pumping), refillMagazine: false);
        weapons.UpdateAmmo(weapon.itemID);
        HudMessages.ShowAmmo(weapon, added);
    }

    private int CountFor(WeaponItemData weapon, AbstractGroupPumping? pumping = null)
    {
        var share = (_ammoOnWeapons.Find(row => row.weapon.itemID == weapon.itemID)?.value ?? value) + (pumping?.GetValuePercent() ?? 0);
        return Math.Max(1, (int)(share * (weapon.maxAmmoInMag * weapon.maxUnitStartRogulike) / 100));
    }

    private bool CanTakeMuch(WeaponItemData weapon) => RoomFor(weapon) * 2 >= CountFor(weapon);

    private static int RoomFor(WeaponItemData weapon) => (RoguelikeManager.Items[weapon.itemID] as Weapon)?.RoomForAmmo ?? 0;

    private static List<WeaponItemData> FindGuns(WeaponItemsManager weapons) =>
        [.. Enumerable.Range(0, LastSlot + 1).Select(weapons.GetWeaponFromSlot).OfType<WeaponItemData>()
            .Where(static weapon => weapon.category is not (WeaponItemCategory.Melee or WeaponItemCategory.Other))];

    /// <summary>One that can take much of it, if there is any, else one that isn't full.</summary>
    private WeaponItemData? Choose(WeaponItemsManager weapons)
    {
        var guns = FindGuns(weapons);
        if (guns.Exists(CanTakeMuch))
            guns.RemoveAll(weapon => !CanTakeMuch(weapon));
        else if (guns.Exists(static weapon => RoomFor(weapon) > 0))
            guns.RemoveAll(static weapon => RoomFor(weapon) <= 0);
        if (guns.Count == 0)
            return null;
        var chosen = guns[Chance.Range(0, guns.Count)];
        if (lastWeaponID.Count >= LongestStreak && guns.Count > 1)
        {
            guns.Remove(chosen);
            chosen = guns[Chance.Range(0, guns.Count)];
        }
        if (!lastWeaponID.Contains(chosen.itemID))
            lastWeaponID.Clear();
        lastWeaponID.Add(chosen.itemID);
        return chosen;
    }

    public class AmmoOnWeapon
    {
        public WeaponItemData weapon;
        public int value;
    }
}
