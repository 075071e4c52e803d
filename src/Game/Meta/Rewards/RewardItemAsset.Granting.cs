namespace Korvath;

// What the player gets, and what a duplicate is worth.
public partial class RewardItemAsset
{
    /// <summary>Whoever has as many gets money in place of more.</summary>
    private const int ManyPortals = 100;

    private static SaveData Saved => PlayerDataManager.Data;

    private static Inventory? Owned => Inventory.Instance.OrNone();

    private static IEnumerable<AbstractItemData> HealthItems => Owned?.itemsDataList.hpDataList.items ?? [];

    /// <summary>Gives the reward and answers 0, or gives nothing and answers the money that a duplicate, or what he can't carry, is worth. That money is the
    /// caller's to pay, and so is saving. Without <paramref name="awardPlayer"/> it only answers and changes nothing.</summary>
    public int AwardPlayerOrGetMoneyCompensation(bool awardPlayer, int countForAd)
    {
        if (IsGrenade() && FindWeapon() is { } grenade && WeaponItemsManager.WorthOfSurplus(grenade, count) is > 0 and var worth)
            return worth;
        if (IsDuplicate())
            return compensationMoneyCount;
        if (awardPlayer)
            Give(count + countForAd);
        return 0;
    }

    /// <summary>A prize that comes once has come.</summary>
    public bool IsRewardClaimed() => Saved.ClaimedLuckyWheelRewards.HasItem(name);

    public void SaveRewardClaimed()
    {
        Saved.ClaimedLuckyWheelRewards.Add(name);
        PlayerDataManager.Save();
    }

    /// <summary>Puts a weapon into the player's hands.</summary>
    public static void ApplyWeapon(WeaponItemData itemData)
    {
        Owned?.UseItemByID(itemData.itemID);
        WeaponItemsManager.Instance.OrNone()?.UpdateWeaponsInSlots();
        ShortcutManager.Instance.OrNone()?.SetActiveWeapon(itemData);
    }

    /// <summary>There is one kind of them.</summary>
    public static void AddMedkits(int amount)
    {
        if (HealthItems.OfType<MedkitItemData>().FirstOrDefault() is { } medkit)
            Owned!.AddItemCount(medkit.itemID, amount);
        else
            Log.Error($"MEDKIT DATA OF TYPE={MedkitItemType.First_Aid_Kit} IS NULL");
    }

    /// <summary>Where he will find a new weapon, and what makes room for it; nothing for anything else. Ask before it is given.</summary>
    public string TellPlace() => IsNewWeapon() ? OfferInfoLine.TellPlace(GoesInHand(), Owned!.GetCarriedWeapon(FindWeapon()!.availableShortcut)) : "";

    /// <summary>Whoever wins a weapon wants to hold it, unless he carries a better one.</summary>
    private bool GoesInHand() => replaceActiveItem || IsNewWeapon() && FindWeapon() is { } weapon
        && (Owned!.GetCarriedWeapon(weapon.availableShortcut) is not { } carried || SkinManager.IsStronger(weapon, carried));

    private bool IsNewWeapon() => type == RewardItemType.Weapon && FindWeapon() is { } weapon && !Owned!.IsItemPurchased(weapon);

    private bool IsDuplicate() => type switch
    {
        RewardItemType.Weapon => !IsGrenade() && FindWeapon() is { } weapon && Owned!.IsItemPurchased(weapon),
        RewardItemType.WeaponSkin => FindSkinnedWeapon() is { } weapon && Saved.Skins.IsWeaponSkinCollected(weapon.itemID, skinId),
        RewardItemType.Plank => PlankManager.Instance.OrNone()?.HasPlank((int)plankType) == true,
        RewardItemType.Portal => Saved.Portals >= ManyPortals,
        _ => false,
    };

    private void Give(int amount)
    {
        switch (type)
        {
            case RewardItemType.Weapon:
                GiveWeapon();
                break;
            case RewardItemType.Armor:
                PutOnArmor();
                break;
            case RewardItemType.Plank:
                PlankManager.Instance.OrNone()?.BuyPlank((int)plankType);
                break;
            default:
                if (amount > 0)
                    GiveCounted(amount);
                break;
        }
    }

    private void GiveCounted(int amount)
    {
        switch (type)
        {
            case RewardItemType.Currency:
                GameplayManager.Instance.OrNone()?.AddMoney(amount);
                break;
            case RewardItemType.Detail:
                Saved.Details += amount;
                break;
            case RewardItemType.Medkit:
                AddMedkits(amount);
                break;
            case RewardItemType.WeaponSkin:
                if (FindSkinnedWeapon() is { } weapon)
                    SkinManager.Instance!.AddCollectDetailByItemID(weapon.itemID, skinId, amount);
                break;
            case RewardItemType.Portal:
                Saved.Portals += amount;
                break;
            case RewardItemType.Ticket:
                Saved.RoguelikeData.Tickets += amount;
                break;
        }
    }

    private void GiveWeapon()
    {
        if (FindWeapon() is not { } weapon)
            return;
        var goesInHand = GoesInHand();
        Owned!.AddItem(weapon);
        if (IsGrenade() && count > 0)
            Owned.AddItemCount(weapon.itemID, count);
        if (goesInHand && (weapon.isMeleeWeapon || weapon.isThrowingWeapon) && !replaceActiveItem)
            WeaponItemsManager.Instance.OrNone()?.SetWeaponWithoutTake(weapon.itemID); // nobody begins the next fight without his gun
        else if (goesInHand)
            ApplyWeapon(weapon);
    }

    /// <summary>One kit, whatever the amount.</summary>
    private void PutOnArmor()
    {
        if (HealthItems.OfType<ArmorItemData>().FirstOrDefault() is { } armor)
            armor.AddCount(1);
        else
            Log.Error($"ARMOR DATA OF TYPE={armorType} IS NULL");
    }

    private WeaponItemData? FindWeapon() => NamedWeapon.Find(weaponType);

    private WeaponItemData? FindSkinnedWeapon() => NamedWeapon.FindSkinned(weaponType, skinId);
}
