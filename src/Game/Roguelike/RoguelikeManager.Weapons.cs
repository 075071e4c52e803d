namespace Korvath;

// What the player has in his hands during a run.
public partial class RoguelikeManager
{
    private const int GrenadeSkin = 0;
    private const float DropDistance = 2;

    private static WeaponItemsManager? Hands => WeaponItemsManager.Instance.OrNone();

    private static SkinManager? Skins => SkinManager.Instance.OrNone();

    /// <summary>Arms the player for the place in which he begins or goes on.</summary>
    public static void StartWeapon()
    {
        HandsOfHome.Empty();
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
        var (loaded, reserve) = weapon.isMinigunWeapon ? (magazine * (1 + spare), 0) : (magazine, magazine * spare);
        var made = new Weapon(weapon.itemID, WeaponRoguelikeSetting.GetWeaponLevel(weapon), loaded, reserve, weapon.availableShortcut, skinID);
        made.Ability.Add(perks);
        return made;
    }

    /// <summary>Takes a weapon that he has found.</summary>
    public static void SetWeapon(Weapon found)
    {
        TakeInHand(found);
        onSetWeapon.Raise();
    }

    /// <summary>Spare: by a press he takes what lies there and gives the other for it. Gives him a weapon without perks; the one of its slot is left behind him.</summary>
    public static void UpdateWeapon(WeaponItemData weapon)
    {
        if (Items.GetWeaponBySlot(weapon.availableShortcut) is { } old)
            Drop(old);
        SetWeapon(weapon, [], 0);
    }

    /// <summary>Adds grenades as far as he can carry them, and tells how many that were. Who is throwing one ends that first.</summary>
    public static void SetGrenade(WeaponItemData grenade, int count, Action<int>? onAdded = null) => Instance?.StartRoutine(GiveGrenades(grenade, count, onAdded));

    /// <summary>When one kind has run out, the best of the others comes into the hand, if he has any.</summary>
    public static void TakeOtherGrenade(WeaponItemData thrown)
    {
        if (BestGrenade() is { } other && other != thrown)
            SetGrenade(other, 0);
    }

    /// <summary>How many of other kinds wait behind the one in the quick slot.</summary>
    public static int CountOtherGrenades(WeaponItemData present)
    {
        var count = 0;
        if (IsRoguelikeNow)
            foreach (var item in Items.Data)
                if (item is Weapon other && other.Slot == present.availableShortcut && other.ID != present.itemID)
                    count += other.AmmoInMag + other.AmmoInPack;
        return count;
    }

    /// <summary>The best kind of which something is left. Only one lies in the quick slot.</summary>
    private static WeaponItemData? BestGrenade() =>
        BonusData.GetBonus<GrenadeBonus>()?.GetBestGrenade(static kind => CountGrenades(kind) > 0);

    private static int CountGrenades(WeaponItemData kind) => Items.GetAmmoInMag(kind.itemID) + Items.GetAmmoInPack(kind.itemID);

    /// <summary>Each weapon comes along with its perks and its skin. The one of the lowest slot ends in the hands.</summary>
    private static void TakeOverHubWeapons()
    {
        foreach (var weapon in HandsOfHome.Weapons.OrderByDescending(static weapon => weapon.availableShortcut))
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
        if (BestGrenade() is { } grenade)
            Hands?.SetWeaponWithoutTake(grenade.itemID);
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

    private static void Drop(Weapon weapon)
    {
        if (PlayerHealthController.Instance.OrNone()?.Transform is not { } player
            || PoolManager.Spawn(WeaponRoguelikeSetting.weaponLootPrefabName, player.Position - player.Forward * DropDistance - Vector3.UnitY, Quaternion.Identity) is not AbstractWeaponLootObject left)
            return;
        left.SetMagnet(false);
        left.InitDefaultWeapon(weapon);
    }

    private static IEnumerator<Wait> GiveGrenades(WeaponItemData grenade, int count, Action<int>? onAdded)
    {
        yield return Wait.Until(static () => Hands?.GetCurrentWeaponItem() is not ThrowingWeapon { IsThrowing: true });
        if (!IsRoguelikeNow)
            yield break;
        var before = CountGrenades(grenade);
        Items.SetAmmoInPack(grenade.itemID, grenade.availableShortcut, count + Items.GetAmmoInPack(grenade.itemID));
        Skins?.SetSkin(grenade.itemID, GrenadeSkin);
        if (Hands?.GetCurrentWeaponItem()?.weaponData.availableShortcut == grenade.availableShortcut)
            Hands.SetDailyWeapon(grenade.itemID);
        else
            Hands?.SetWeaponWithoutTake(grenade.itemID);
        Hands?.UpdateAmmo(grenade.itemID); // leaves out what he can't carry
        onAdded?.Invoke(CountGrenades(grenade) - before);
    }

    private static int WithPercent(int value, AbstractBonus? perk) => value + (int)(value / 100f * (perk?.value ?? 0));
}
