using System.Globalization;

namespace Korvath;

// What can be done with the weapon in the middle.
public partial class WeaponShopWindow
{
    private FrameGate _ammoSales;

    private static AppConfigManager? Sales => AppConfigManager.Instance.OrNone();

    private static bool IsSaleNow => Sales?.IsBigSaleNow() == true;

    /// <summary>What is left of a price.</summary>
    public static int CalcPrice(int priceItem, int discountPercent) => (int)((100L - discountPercent) * priceItem / 100);

    /// <summary>In percent; 0 outside a sale.</summary>
    public static int GetDiscount(WeaponItemData weapon) => IsSaleNow ? Sales!.GetDiscount(AppConfigDiscountArrayType.Arsenal, weapon.itemID) : 0;

    public override void UpdateView(bool focused)
    {
        if (Chosen is not { } weapon)
            return;
        selectedItemID = weapon.itemID;
        var (deal, isAtHand) = (GetDeal(weapon), Owned?.IsAtHand(weapon) == true);
        ShowPrice(weapon, deal, focused);
        ShowAmmo(weapon, deal.IsOwned && isAtHand, focused);
        selectWeapon.SetActive(deal.IsOwned && focused && !isAtHand);
        selectedRoot.SetActive(deal.IsOwned && isAtHand);
        upgradeShopButton.SetActive(deal is { IsLocked: true, IsOwned: false });
        showSkins.SetActive(weapon.HasSkins);
        ShowMissingMoney(deal);
        var skins = SkinManager.Instance.OrNone();
        var isSkinComplete = skins?.HasSkinCompletedNotifications(weapon.itemID) == true;
        skinCompletedNotification.SetActive(isSkinComplete);
        skinPartCollectedNotification.SetActive(!isSkinComplete && skins?.HasSkinPartCollectedNotifications(weapon.itemID) == true);
    }

    private Deal GetDeal(WeaponItemData weapon) =>
        new(CalcPrice(weapon.priceItem, GetDiscount(weapon)), Owned?.IsItemPurchased(weapon) == true, upgradeData?.IsTooSmallFor(weapon) == true) { FullPrice = weapon.priceItem };

    private void ShowPrice(WeaponItemData weapon, Deal deal, bool focused)
    {
        var discount = GetDiscount(weapon);
        buyWeapon.SetActive(deal.IsOffered && discount == 0);
        buyWeapon.SetButtonState(focused && deal.CanBuy);
        weaponPriceText.Content = AppUtilities.FormatMoneyToString(deal.FullPrice);
        foreach (var text in saleAmountTexts)
        {
            text.GameObject.SetActive(weapon.isThrowingWeapon);
            text.Content = "+ " + (weapon.maxAmmoInMag * weapon.maxUnitStart).ToString(CultureInfo.InvariantCulture);
        }

        bigSaleRoot.SetActive(IsSaleNow);
        bigSaleShield.SetActive(deal.IsOffered && discount > 0);
        bigSaleBuyWeapon.SetActive(deal.IsOffered && discount > 0);
        bigSaleBuyWeapon.SetButtonState(focused && deal.CanBuy);
        bigSaleOldPriceText.Content = weaponPriceText.Content;
        bigSalePriceText.Content = AppUtilities.FormatMoneyToString(deal.Price);
        bigSaleDiscountText.Content = string.Create(CultureInfo.InvariantCulture, $"-{discount}%");
    }

    /// <summary>Magazines are sold for what lies in a quick slot and can run out.</summary>
    private void ShowAmmo(WeaponItemData weapon, bool isAtHand, bool focused)
    {
        var isSold = isAtHand && !weapon.isMeleeWeapon && !weapon.IsInfiniteAmmo();
        buyAmmo.SetActive(isSold);
        if (!isSold)
            return;
        var deal = GetAmmoDeal(weapon);
        buyAmmo.SetButtonState(focused && deal.CanBuy);
        ammoPriceSign.SetActive(!deal.IsFull);
        ammoPriceText.Content = deal.IsFull ? MultiLanguages.MAX : AppUtilities.FormatMoneyToString(deal.Price);
        addAmmoCountText.Content = deal.IsFull ? "" : "+ " + weapon.maxAmmoInMag.ToString(CultureInfo.InvariantCulture);
    }

    private static Deal GetAmmoDeal(WeaponItemData weapon) => new(weapon.priceUnit, IsOwned: false, IsLocked: false, IsFull: ShortOfAmmo(weapon) is null);

    /// <summary>The player's weapon, if another magazine fits in.</summary>
    private static AbstractWeapon? ShortOfAmmo(WeaponItemData weapon) =>
        Owned?.GetItemByItemID(weapon.itemID) is AbstractWeapon owned && owned.currentAmmoInMag + owned.currentAmmoInPack < owned.maxAmmoInPack ? owned : null;

    /// <summary>The sale may be over since the last look: nobody pays more than he reads.</summary>
    private void BuyInSale()
    {
        if (Chosen is { } weapon && GetDiscount(weapon) > 0)
            BuyWeapon();
        else
            UpdateView();
    }

    private void BuyWeapon()
    {
        if (Chosen is { } weapon && GetDeal(weapon).Sell(weapon))
        {
            if (weapon.category != WeaponItemCategory.Other)
                NoteForRuns(weapon);
            TakeWeapon();
            UniversalEventManager.Instance.OrNone()?.LogCloudEvent("Arsenal_Buy", "Item", weapon.itemName);
            ShopReports.Send("arsenal_spend", "item: Weapon", $"weapon_name: {weapon.itemName}");
            ShopReports.Send("weapon_bought", $"weapon_name: {weapon.itemName}", "source: Arsenal");
        }
        Tutorials?.NextStage<MainTutorial>(MainTutorial.Stage.BuyPistol);
        Tutorials?.NextStage<MainTutorial>(MainTutorial.Stage.BuyAmmo);
    }

    /// <summary>Runs give new weapons first, and begin with the weakest that was bought.</summary>
    private static void NoteForRuns(WeaponItemData weapon)
    {
        var store = PlayerLocalDataController.Instance;
        store.WeaponPurchased.Value = true;
        store.SetPurchasedWeaponOnRoguelike(weapon.itemID);
        var weakest = store.WeaponPurchasedMinID;
        if (weakest.Value < 1 || Owned?.GetItemDataByItemID(weakest.Value) is WeaponItemData known && weapon.power < known.power)
            weakest.Value = weapon.itemID;
    }

    private void BuyAmmo()
    {
        if (Chosen is { } weapon && GetAmmoDeal(weapon).CanBuy && ShortOfAmmo(weapon) is { } owned && _ammoSales.Pass())
        {
            owned.AddMag(1);
            PlayerDataManager.Data.Money -= weapon.priceUnit;
            PlayerDataManager.Save();
            MainSoundManager.Instance.OrNone()?.PlayUISound(SoundKeys.ADD_AMMO);
            Tutorials?.NextStage<MainTutorial>(MainTutorial.Stage.BuyAmmo);
            ShopReports.Send("arsenal_spend", "item: Ammo", $"weapon_name: {weapon.itemName}");
        }
        UpdateView();
    }

    private void TakeWeapon()
    {
        if (Chosen is not { } weapon || Owned?.IsItemPurchased(weapon) != true)
            return;
        RewardItemAsset.ApplyWeapon(weapon);
        MainSoundManager.Instance.OrNone()?.PlayUISound(SoundKeys.WEAPON_TAKEN);
        UpdateView();
        PlayerDataManager.Save();
    }
}
