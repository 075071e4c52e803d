namespace Korvath;

/// <summary>Cartridges for the weapon in hand, or for one of those that carry their own.</summary>
public class AmmoLoot : AbstractLoot
{
    private const int LastSlotWithAmmo = 3;
    private const int LastSlotInRun = 5;

    /// <summary>So many percent of a weapon's first reserve.</summary>
    public int value = 50;

    private static Records.Items Saved => PlayerDataManager.Data.Items;

    protected override void OnTriggerAction()
    {
        if (WeaponItemsManager.Instance.OrNone() is not { } weapons)
            return;
        var candidates = FindWeapons(weapons);
        while (candidates.Count > 0)
        {
            var weapon = candidates[Chance.Range(0, candidates.Count)];
            if (Refill(weapon))
                return;
            candidates.Remove(weapon);
        }
    }

    private List<WeaponItemData> FindWeapons(WeaponItemsManager weapons)
    {
        if (_gameManager?.mission.OrNone() is RoguelikeMission)
            return InSlots(weapons, LastSlotInRun).FindAll(static weapon => weapon.category is not (WeaponItemCategory.Melee or WeaponItemCategory.Other));
        if (weapons.GetCurrentWeaponItem()?.weaponData is not { } held)
            return [];
        return held.availableShortcut <= LastSlotWithAmmo ? [held] : InSlots(weapons, LastSlotWithAmmo);
    }

    private static List<WeaponItemData> InSlots(WeaponItemsManager weapons, int last) =>
        [.. Enumerable.Range(0, last + 1).Select(weapons.GetWeaponFromSlot).OfType<WeaponItemData>()];

    /// <summary>False for a weapon that can't take any more.</summary>
    private bool Refill(WeaponItemData weapon)
    {
        var reserve = Saved.GetCurrentAmmoInPack(weapon.itemID);
        var amount = (int)(weapon.maxAmmoInMag * weapon.maxUnitStart / 100f * value);
        var filled = Math.Min(Math.Max(reserve + amount, 1), weapon.maxAmmoInMag * (weapon.maxUnit - 1));
        var added = filled - reserve;
        if (added <= 0)
            return false;
        HudMessages.ShowAmmo(weapon, added);
        Saved.SetCurrentAmmoInPack(weapon.itemID, filled);
        return true;
    }
}
