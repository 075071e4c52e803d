using System.Globalization;

namespace Korvath;

/// <summary>A large card of one weapon, with the skin that it wears.</summary>
public class WeaponShopViewItem : AbstractShopViewItem
{
    private const int PercentOfPerk = 10;

    public SelectableImage border = new();

    /// <summary>The frame of what a sale makes cheaper.</summary>
    [SpriteKey] public string bigSaleBorderSpriteName = "";

    public Text nameText;
    public TintedImage icon = new();
    public GameObject powerRoot;
    public Text powerText;

    /// <summary>A skin makes it stronger.</summary>
    public GameObject powerUpSymbol;

    /// <summary>What it will be worth and cost, for who still has to raise the arsenal for it.</summary>
    [Optional] public GameObject prospectRoot;

    [Optional] public Text prospectPowerText;
    [Optional] public Text prospectPriceText;

    /// <summary>What it costs, while no button below tells it.</summary>
    [Optional] public GameObject priceRoot;

    [Optional] public Text priceText;

    [Optional] public GameObject ammoRoot;
    [Optional] public Text currentAmmoCountText;
    [Optional] public GameObject ammoTextDivider;
    [Optional] public Text maxAmmoCountText;

    /// <summary>It lies in a quick slot.</summary>
    [Optional] public GameObject atHandMark;

    private static Inventory? Owned => Inventory.Instance.OrNone();

    public override void UpdateView()
    {
        if (currentItemData is not WeaponItemData weapon)
            return;
        var (isOwned, skin) = (Owned?.IsItemPurchased(weapon) == true, SkinManager.GetDataInUse(weapon));
        if (!isOwned && bigSaleBorderSpriteName.Length > 0 && WeaponShopWindow.GetDiscount(weapon) > 0)
            border.SetSprite(true, bigSaleBorderSpriteName);
        else
            border.SetSprite(_selected);
        nameText.Content = skin.ID == 0 ? weapon.itemName : $"{weapon.itemName}\n{Localization.Quoted(skin.name)}";
        nameText.MaxLines = skin.ID == 0 ? 1 : 2;
        _icon.Show(icon.atlasImage, skin.imageSpriteName);
        icon.SetTint(!isOwned);
        powerText.Content = GetPower(weapon, skin).ToString(CultureInfo.InvariantCulture);
        powerUpSymbol.SetActive(skin.ID != 0);
        ShowPrice(weapon, isOwned, isLocked: shopUpgradeData?.IsTooSmallFor(weapon) == true);
        atHandMark.OrNone()?.SetActive(isOwned && Owned!.IsAtHand(weapon));
        ShowAmmo(weapon, isOwned);
        if (lockView.Exists())
            lockView.UpdateView(weapon, shopUpgradeData);
    }

    protected override void OnStarted() => lockView.OrNone()?.onClick.Add(WeaponShopWindow.OpenUpgrades);

    /// <summary>A skin counts by what it does to the damage, each perk as a tenth.</summary>
    public static int GetPower(WeaponItemData weapon, SkinDataItem skin) => (int)MathF.Round(
        weapon.power * skin.damageMultiplicator + weapon.power * PercentOfPerk / 100f * PlayerDataManager.Data.AbilityWeapons.GetAbilityByWeaponID(weapon.itemID).Count);

    private void ShowPrice(WeaponItemData weapon, bool isOwned, bool isLocked)
    {
        if (!prospectRoot.Exists())
            return;
        prospectRoot.SetActive(!isOwned && isLocked);
        priceRoot.SetActive(!isOwned && !isLocked && !_selected);
        prospectPowerText!.Content = powerText.Content;
        prospectPriceText!.Content = priceText.Content =
            AppUtilities.FormatMoneyToString(WeaponShopWindow.CalcPrice(weapon.priceItem, WeaponShopWindow.GetDiscount(weapon)));
    }

    private void ShowAmmo(WeaponItemData weapon, bool isOwned)
    {
        if (!ammoRoot.Exists())
            return;
        var owned = isOwned && !weapon.isMeleeWeapon ? Owned!.GetItemByItemID(weapon.itemID) as AbstractWeapon : null;
        ammoRoot.SetActive(owned is not null);
        if (owned is null)
            return;
        var isCounted = !weapon.isThrowingWeapon;
        var hasReserve = isCounted && owned.currentAmmoInMag < Magazine.Endless;
        currentAmmoCountText!.Content = isCounted ? AmountText(owned.currentAmmoInMag) : " " + AmountText(owned.GetCount());
        maxAmmoCountText!.Content = hasReserve ? AmountText(owned.currentAmmoInPack) : "";
        ammoTextDivider.OrNone()?.SetActive(hasReserve);
    }

    private static string AmountText(int count) => count >= Magazine.Endless ? "∞" : count.ToString(CultureInfo.InvariantCulture);
}
