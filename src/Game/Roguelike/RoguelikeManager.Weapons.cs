namespace Korvath;

// What the player has in his hands: that of the hub gives way to that of the run, and comes back at its end.
public partial class RoguelikeManager
{
    private const int GrenadeSkin = 0;

    /// <summary>The quick slots that a run takes over; the blade and the medkits stay where they are.</summary>
    private static readonly int[] TakenSlots = [7, 5, 4, 3, 2, 1];

    /// <summary>What lay in the quick slots, by slot. Empty outside a run.</summary>
    private static readonly Dictionary<int, WeaponItemData> previousWeapons = [];

    private static readonly List<PreviousSkin> previousSkins = [];

    private static WeaponItemsManager? Hands => WeaponItemsManager.Instance.OrNone();

    private static SkinManager? Skins => SkinManager.Instance.OrNone();

    /// <summary>Arms the player for the place in which he begins or goes on.</summary>
    public static void StartWeapon()
    {
        RemoveWeapons();
        if (Items.Data.Exists(static item => item is Weapon))
            TakeUpRunWeapons();
        else
            TakeOverHubWeapons();
    }

    /// <summary>Makes a weapon of the run and puts it into the player's hands.</summary>
    public static void SetWeapon(WeaponItemData weapon, List<AbstractBonus> perks, int skinID) => TakeInHand(MakeWeapon(weapon, perks, skinID));

    /// <summary>A weapon as good as the place of the run.</summary>
    public static Weapon MakeWeapon(WeaponItemData weapon, List<AbstractBonus> perks, int skinID)
    {
        var magazine = WithPercent(weapon.maxAmmoInMag, perks.OfType<AmmoMaxInMagIncreaseBonus>().FirstOrDefault());
        var spare = WithPercent(Math.Max(0, weapon.maxUnitStartRogulike - 1), perks.OfType<AmmoMaxInPackIncreaseBonus>().FirstOrDefault());
        var made = new Weapon(weapon.itemID, WeaponRoguelikeSetting.GetWeaponLevel(weapon), magazine, magazine * spare, weapon.availableShortcut, skinID);
        made.Ability.Add(perks);
        return made;
    }

    /// <summary>Takes a weapon that he has found.</summary>
    public static void SetWeapon(Weapon found)
    {
        TakeInHand(found);
        onSetWeapon.Raise();
    }

    /// <summary>Adds grenades. Who is throwing one ends that first.</summary>
    public static void SetGrenade(WeaponItemData grenade, int count) => Instance?.StartRoutine(GiveGrenades(grenade, count));

    /// <summary>When one kind has run out, the one before it comes into the hand, if any of it is left.</summary>
    public static void TakeOtherGrenade(WeaponItemData thrown)
    {
        if (BonusData.GetBonus<GrenadeBonus>()?.GetPreviousGrenade(thrown.itemID) is { } other && other != thrown
            && Items.GetAmmoInMag(other.itemID) + Items.GetAmmoInPack(other.itemID) > 0)
            SetGrenade(other, 0);
    }

    /// <summary>Gives back what he had in the hub. Harmless if that has happened.</summary>
    private static void ResetWeapon()
    {
        if (previousWeapons.Count == 0)
            return;
        foreach (var slot in TakenSlots)
            Saved.Items.SetItemToSlot(slot, previousWeapons.TryGetValue(slot, out var weapon) ? weapon.itemID : ItemSave.None, purchased: weapon is not null);
        ResetSkin();
        Hands?.UpdateWeaponsInSlots();
        foreach (var weapon in previousWeapons.Values)
            Hands?.UpdateAmmo(weapon.itemID); // one that he held in the run too is the same, and knows only the run's cartridges
        previousWeapons.Clear();
    }

    /// <summary>Weapons of the run may have worn skins that he doesn't own.</summary>
    private static void ResetSkin()
    {
        foreach (var worn in Saved.Skins.GetWeaponsSkinUsed())
            Skins?.SetDefaultSkin(worn.WeaponID);
        foreach (var skin in previousSkins)
            Skins?.SetSkin(skin.idWeapon, skin.skin);
        previousSkins.Clear();
    }

    private static void RemoveWeapons()
    {
        if (previousWeapons.Count > 0)
            return;
        for (var slot = 0; slot <= Items.SharedSlot; slot++)
            if (Hands?.GetItemDataByItemID(Saved.Items.GetItemFromSlot(slot)) is { } weapon)
                previousWeapons[slot] = weapon;
        foreach (var slot in TakenSlots)
            Saved.Items.SetItemToSlot(slot, ItemSave.None, purchased: false);
        previousSkins.AddRange(Saved.Skins.GetWeaponsSkinUsed().Select(static skin => new PreviousSkin(skin.WeaponID, skin.SkinID)));
        Hands?.SetNoWeaponsAnimatorController();
        Hands?.UpdateWeaponsInSlots();
    }

    /// <summary>Each weapon comes along with its perks and its skin. The one of the lowest slot ends in the hands.</summary>
    private static void TakeOverHubWeapons()
    {
        foreach (var weapon in previousWeapons.Values.OrderByDescending(static weapon => weapon.availableShortcut))
            if (weapon.category != WeaponItemCategory.Other)
                SetWeapon(weapon, Saved.AbilityWeapons.GetAbilityByWeaponID(weapon.itemID).Data, Saved.Skins.GetWeaponSkinUsed(weapon.itemID));
    }

    private static void TakeUpRunWeapons()
    {
        foreach (var weapon in Items.Data.OfType<Weapon>().Where(static weapon => weapon.Slot >= 0).ToArray())
        {
            Skins?.SetSkin(weapon.ID, weapon.Skin);
            Hands?.SetWeaponWithoutTake(weapon.ID);
        }
        if (Inventory.Instance.OrNone()?.GetItemIDByShortcutID(1) is > 0 and var first)
            Hands?.SetDailyWeapon(first);
    }

    private static void TakeInHand(Weapon weapon)
    {
        Items.Add(weapon);
        Skins?.SetSkin(weapon.ID, weapon.Skin);
        Hands?.SetDailyWeapon(weapon.ID);
        Hands?.UpdateWeaponsParams();
    }

    private static IEnumerator<Wait> GiveGrenades(WeaponItemData grenade, int count)
    {
        yield return Wait.Until(static () => Hands?.GetCurrentWeaponItem() is not ThrowingWeapon { IsThrowing: true });
        Items.SetAmmoInPack(grenade.itemID, grenade.availableShortcut, count + Items.GetAmmoInPack(grenade.itemID));
        Skins?.SetSkin(grenade.itemID, GrenadeSkin);
        if (Hands?.GetCurrentWeaponItem()?.weaponData.availableShortcut == grenade.availableShortcut)
            Hands.SetDailyWeapon(grenade.itemID);
        else
            Hands?.SetWeaponWithoutTake(grenade.itemID);
        Hands?.UpdateAmmo(grenade.itemID);
    }

    private static int WithPercent(int value, AbstractBonus? perk) => value + (int)(value / 100f * (perk?.value ?? 0));

    private sealed record PreviousSkin(int idWeapon, int skin);
}
