namespace Korvath;

// What can be done with the thing in the middle.
public partial class WorkshopWindow
{
    private FrameGate _sales;

    /// <summary>The barricades that the player builds, or what makes him stronger already.</summary>
    public static bool IsCurrentItem(AbstractItemData item) => item switch
    {
        PlankItemData => PlankManager.Instance.OrNone()?.IsCurrentPlank(item) == true,
        PlayerUpgradeItemData => item.IsItemPurchased(),
        _ => false,
    };

    /// <summary>He can't carry more of it.</summary>
    public static bool IsMaxCount(AbstractItemData item) => item switch
    {
        MedkitItemData medkit => medkit.GetCount() >= medkit.maxCount,
        ArmorItemData => PlayerHealthController.Instance.OrNone()?.CanAddArmor() != true,
        _ => false,
    };

    public override void UpdateView(bool focused)
    {
        if (Chosen is not { } item)
            return;
        var deal = GetDeal(item);
        var (isCurrent, isUpgrade) = (IsCurrentItem(item), item is PlayerUpgradeItemData);
        buyItem.SetActive(deal.IsOffered);
        buyItem.SetButtonState(focused && deal.CanBuy);
        itemPriceSign.SetActive(!deal.IsFull);
        itemPriceText.Content = deal.IsFull ? MultiLanguages.MAX : AppUtilities.FormatMoneyToString(deal.Price);
        selectItem.SetActive(focused && deal.IsOwned && !isCurrent);
        selectedRoot.SetActive(deal.IsOwned && isCurrent && !isUpgrade);
        purchasedRoot.SetActive(deal.IsOwned && isCurrent && isUpgrade);
        upgradeShopButton.SetActive(deal is { IsLocked: true, IsOwned: false });
        ShowMissingMoney(deal);
    }

    private Deal GetDeal(AbstractItemData item) => new(item.priceItem,
        IsOwned: !item.consumableItem && Owned?.IsItemPurchased(item) == true,
        IsLocked: upgradeData?.IsTooSmallFor(item) == true,
        IsFull: item.consumableItem && IsMaxCount(item));

    private void BuyItem()
    {
        if (Chosen is not { } item || !(item.consumableItem ? AddOne(item) : BuyOnce(item)))
            return;
        ShopReports.Send("workshop_spend", $"item_name: {item.itemName}");
        MainSoundManager.Instance.OrNone()?.PlayUISound(SoundKeys.WORKSHOP_BOUGHT);
        PlayerDataManager.Save();
    }

    private bool AddOne(AbstractItemData item)
    {
        if (GetDeal(item) is not { CanBuy: true } deal || !_sales.Pass())
            return false;
        item.AddCount(1);
        PlayerDataManager.Data.Money -= deal.Price;
        UpdateView();
        Report($"Workshop: Buy Supply {item.itemID}", "Supply");
        return true;
    }

    private bool BuyOnce(AbstractItemData item)
    {
        if (!GetDeal(item).Sell(item))
            return false;
        SelectItem();
        if (item is PlankItemData plank)
            Report($"Workshop: Buy Planks {(int)plank.plankID}", "Planks");
        else if (item is PlayerUpgradeItemData upgrade)
            UniversalEventManager.Instance.OrNone()?.AddEvent($"PlayerUpgrades: {upgrade.analyticsKey}");
        return true;
    }

    /// <summary>From now on he builds these barricades.</summary>
    private void SelectItem()
    {
        if (Chosen is not { } item || Owned?.IsItemPurchased(item) != true)
            return;
        Owned.UseItemByID(item.itemID);
        UpdateView();
        PlayerDataManager.Save();
    }

    private static void Report(string name, string kind)
    {
        UniversalEventManager.Instance.OrNone()?.AddEvent(name);
        UniversalEventManager.Instance.OrNone()?.LogCloudEvent("Workshop_Buy", "Item", kind);
    }
}
