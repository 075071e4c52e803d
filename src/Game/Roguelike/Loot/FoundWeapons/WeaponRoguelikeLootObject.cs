namespace Korvath;

/// <summary>A weapon of a run, with perks that were drawn for it.</summary>
public partial class WeaponRoguelikeLootObject : AbstractWeaponLootObject
{
    private const int MostPerks = 3;

    /// <summary>Up to this place the first weapons that a player finds have one perk, as they are explained to him.</summary>
    private const int LastExplained = 2;

    private AbstractItem? _weaponInHands;

    private static RoguelikeMission? Mission => GameplayManager.Instance.OrNone()?.mission.OrNone() as RoguelikeMission;

    public override void Init(RoguelikeAbstractLootData? loot, AbstractGroupPumping? pumping)
    {
        if (loot is null)
            base.Init(loot, pumping);
        else
            Init(loot, pumping, null, 0, MostPerks, null);
    }

    /// <summary>None of the ignored weapons and perks, and so many perks at least and at most.
    /// The group of a chest or box limits them: one more than the levels bought.</summary>
    public virtual void Init(RoguelikeAbstractLootData loot, AbstractGroupPumping? pumping, List<WeaponItemData>? ignoreWeapons, int minCount, int maxCount, List<AbstractBonus>? ignoreBonuses)
    {
        base.Init(loot, pumping);
        if (RoguelikeManager.Mission is { Number: <= LastExplained } && !TutorialManager.isRoguelikeMinibaseTutorialCompleted)
            minCount = maxCount = 1;
        if (pumping is { pumpings: [var first, ..] })
            maxCount = first.CurrentLevelPumping + 1;
        if (loot is RoguelikeGrenadeLootData grenades && grenades.GetWeapon() is { } grenade)
            ShowGrenades(grenade, (int)(grenades.value + (pumping?.GetValue() ?? 0)));
        else if (loot is RoguelikeWeaponLootData kind && kind.GetWeapon(ignoreWeapons ?? []) is { } weapon)
            Show(kind, weapon, minCount, maxCount, ignoreBonuses ?? []);
        else
            Despawn(); // nobody is to stand before an empty light
    }

    /// <summary>A weapon as it comes, without perks.</summary>
    public void InitDefaultWeapon(WeaponItemData weapon)
    {
        if (weapon.isThrowingWeapon)
            InitGrenade(weapon.type);
        else
            InitDefaultWeapon(RoguelikeManager.MakeWeapon(weapon, [], 0));
    }

    public override void ClickButtonUse()
    {
        if (Mission is { IsWaveEnded: true } && RoguelikeManager.Mission is { Number: 1 } && !TutorialManager.isRoguelikePortalsTutorialCompleted)
            return;
        _weaponInHands = Inventory.Instance.OrNone()?.GetItemByShortcutID(Weapon!.Slot).OrNone();
        if (Carried is not { } ours)
            TakeWeapon();
        else if (UIManager.SelectionWeaponWindow(Weapon!, _skinID, ours, SkinOf(ours)) is { } window)
            window.OnTake += TakeWeapon;
    }

    /// <summary>What the player gives for it stays where it lay.</summary>
    public void TakeWeapon()
    {
        if (!isActive || !RoguelikeManager.IsRoguelikeNow || Weapon is not { } found)
            return;
        if (Carried is { } old)
        {
            var skin = SkinOf(old);
            if (old.ID == found.ID)
            {
                // The one he leaves stays empty, or he could load by changing to and fro
                found.SetAmmoInMag(Math.Max(old.AmmoInMag, found.AmmoInMag));
                found.SetAmmoInPack(Math.Max(old.AmmoInPack, found.AmmoInPack));
                old.SetAmmoInMag(0);
                old.SetAmmoInPack(0);
            }
            RoguelikeManager.SetWeapon(found);
            Init(old, skin);
        }
        else
        {
            RoguelikeManager.SetWeapon(found);
            Despawn();
            if (Mission is RoguelikeBaseMission)
                RoguelikeManager.SaveProgress(); // the window that compares two weapons saves, too, but it doesn't open for an empty slot
        }
        (Mission as RoguelikeBaseMission)?.UpdateWeapons();
    }

    private Weapon? Carried => _weaponInHands.OrNone() is { } item ? RoguelikeManager.Items[item.itemData.itemID] as Weapon : null;

    private static int SkinOf(Weapon weapon) => PlayerDataManager.Data.Skins.GetWeaponSkinUsed(weapon.ID);

    private void Show(RoguelikeWeaponLootData kind, WeaponItemData weapon, int minCount, int maxCount, List<AbstractBonus> ignored)
    {
        var perks = kind.GetBonuses(weapon, RoguelikeManager.WeaponRoguelikeSetting.GetWeaponLevel(weapon), minCount, maxCount, ignored);
        var found = RoguelikeManager.MakeWeapon(weapon, perks, kind.GetWeaponSkinID(weapon.itemID, perks.Count));
        Init(found, found.Skin);
    }
}
