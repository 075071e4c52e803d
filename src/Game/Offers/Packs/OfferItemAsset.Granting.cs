namespace Korvath;

// What the player gets, and what he is paid for what he has already.
public partial class OfferItemAsset
{
    private const int PriceOfLevel = 5000;

    private static SaveData Saved => PlayerDataManager.Data;

    private static Inventory? Owned => Inventory.Instance.OrNone();

    /// <summary>What is delivered once more to somebody with an account pays nothing for what he has: he could have it delivered again and again.</summary>
    private static bool IsCompensated => IAPManager.Instance.OrNone()?.purchaseByUser == true || !AuthorizationManager.IsAuthorization;

    /// <summary>Gives the item, or money in its place; saving is the caller's. A look that he has is put on again.</summary>
    public void BuyItem()
    {
        var refund = GetRefund();
        if (IsGrenade() || IsCompensated)
            Saved.Money += refund;
        if (IsWeaponSkin() || !IsOwnedForGood() && refund == 0)
            Give();
    }

    private void Give()
    {
        switch (type)
        {
            case OfferItemType.Weapon:
                GiveWeapon();
                break;
            case OfferItemType.Currency or OfferItemType.MoneyForAds:
                Saved.Money += GetCount();
                break;
            case OfferItemType.Medkit:
                RewardItemAsset.AddMedkits(count);
                break;
            case OfferItemType.Level:
                LocationManager.Instance.OrNone()?.BuyLevelForFree(LocationGroupType.Classic, levelSerialNumber);
                break;
            case OfferItemType.Plank:
                PlankManager.Instance.OrNone()?.BuyPlank((int)plankType);
                break;
            case OfferItemType.WeaponSkin:
                GiveSkin();
                break;
            case OfferItemType.Portal:
                Saved.Portals += count;
                break;
            case OfferItemType.Detail:
                Saved.Details += count;
                break;
            case OfferItemType.AmmoClip:
                if (FindWeapon() is { } weapon)
                    Owned!.AddItemCount(weapon.itemID, count);
                break;
        }
    }

    /// <summary>The player has it already. Always true for goods that are counted, so that a pack which is delivered once more brings only lasting things that were lost.</summary>
    public bool HasItem() => type switch
    {
        OfferItemType.Weapon => FindWeapon() is { } weapon && Owned!.IsItemPurchased(weapon),
        OfferItemType.Level => LocationManager.Instance.OrNone()?.GetLocationGroupData(LocationGroupType.Classic)?.locationsList.ElementAtOrDefault(levelSerialNumber)?.isOpened == true,
        OfferItemType.Plank => PlankManager.Instance.OrNone()?.HasPlank((int)plankType) == true,
        OfferItemType.WeaponSkin => FindSkinnedWeapon() is { } weapon && Saved.Skins.IsWeaponSkinCollected(weapon.itemID, skinId),
        _ => true,
    };

    /// <summary>The money that comes for what the player has already or can't carry, as much as the shops take for it; else 0.</summary>
    /// <param name="before">So many of the same come first.</param>
    public int GetRefund(int before = 0)
    {
        if (IsGrenade())
            return FindWeapon() is { } grenade ? WeaponItemsManager.WorthOfSurplus(grenade, count, before) : 0;
        return !IsOwnedForGood() ? 0 : type switch
        {
            OfferItemType.Weapon => FindWeapon()!.priceItem,
            OfferItemType.WeaponSkin => FindSkin()?.price ?? 0,
            OfferItemType.Level => PriceOfLevel,
            _ => PlankManager.Instance.OrNone()?.GetPlankPrice((int)plankType) ?? 0,
        };
    }

    /// <summary>None for what is no skin.</summary>
    public Skin? FindSkin() => IsWeaponSkin() ? SkinManager.Instance.OrNone()?.GetSkinByWeaponType(weaponType, skinId) : null;

    /// <summary>The game has what it names.</summary>
    public bool IsKnown() => !HasWeaponType() || FindWeapon() is not null && (!IsWeaponSkin() || FindSkin() is not null);

    private bool IsOwnedForGood() => type is OfferItemType.Weapon or OfferItemType.WeaponSkin or OfferItemType.Level or OfferItemType.Plank && !IsGrenade() && HasItem();

    /// <summary>It goes into its slot unless something better lies there.</summary>
    private void GiveWeapon()
    {
        if (FindWeapon() is not { } weapon)
            return;
        var carried = Owned!.GetCarriedWeapon(weapon.availableShortcut);
        Owned.AddItem(weapon);
        if (IsGrenade())
            Owned.AddItemCount(weapon.itemID, count);
        if (replaceActiveItem || IsGrenade() || carried is null || SkinManager.IsStronger(weapon, carried))
            Owned.SetItemToShortcut(weapon.availableShortcut, weapon.itemID, purchased: true);
        if (replaceActiveItem || carried is null || IsGrenade() && WeaponItemsManager.Instance.OrNone()?.currentWeaponItem.Exists() == true)
            RewardItemAsset.ApplyWeapon(weapon);
        if (IAPManager.Instance.OrNone()?.purchaseSourceType is { } source and not PurchaseSourceType.None)
            ShopReports.Send("weapon_bought", $"weapon_name: {weapon.itemName}", $"source: {source}");
    }

    private void GiveSkin()
    {
        if (FindSkinnedWeapon() is not { } weapon)
            return;
        Saved.Skins.SetWeaponSkinCollected(weapon.itemID, skinId, true);
        SkinManager.Instance!.UpdateSkinsData();
        if (applySkinAfterPurchase)
            SkinManager.Instance.SetSkin(weapon.itemID, skinId);
    }

    /// <summary>The weapon that it is, or for which it is; none, after a line in the log, if the game doesn't know it.</summary>
    public WeaponItemData? FindWeapon() => NamedWeapon.Find(weaponType);

    private WeaponItemData? FindSkinnedWeapon() => NamedWeapon.FindSkinned(weaponType, skinId);
}
