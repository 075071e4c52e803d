namespace Korvath;

/// <summary>A pack of the bank.</summary>
public abstract class InAppAbstractData : DataAsset
{
    public int id;

    public IAPConstantType productConstant;
    public bool hasSale;
    public IAPConstantType saleProductConstant;
    public int saleDiscountPercent;

    [TextKey] public string localizationKey = "";
    [SpriteKey] public string productIconSpriteName = "";

    /// <summary>It costs a video, not money.</summary>
    public bool isAdvertisementPurchase;

    /// <summary>Seconds until such a pack can be taken again.</summary>
    public int adVipCulldownSeconds = 3600;

    /// <summary>Where it is kept when it was taken last.</summary>
    public string timerKey = "";

    // What its card says about its worth.
    public bool hasProfit;
    public InappProfitType profitType;
    public int profitPercent;
    public string profitLabelText = "";
    public bool isUpperText;

    /// <summary>What it brings, in the player's language.</summary>
    public virtual string Title => Localization.Instance.GetTextByKey(localizationKey) ?? "";

    /// <summary>Below 1 it can be taken.</summary>
    public float SecondsLeft => ButtonItemCGWithTimer.GetOffsetTimer(timerKey, adVipCulldownSeconds);

    /// <summary>The big sale makes it cheaper now.</summary>
    public bool IsInBigSale => hasSale && AppConfigManager.Instance.OrNone() is { } sales && sales.IsBigSaleNow() && sales.IsItemInSale(AppConfigDiscountArrayType.Bank, id);

    /// <summary>It was never bought on this device.</summary>
    public bool IsFirstPurchase => !PlayerLocalDataController.Instance.IsItemPurchased(FirstPurchaseKey);

    private string FirstPurchaseKey => productConstant + "_firstPurchase";

    public bool IsSoldAs(IAPConstantType product) =>
        product != IAPConstantType.NoProduct && (product == productConstant || hasSale && product == saleProductConstant);

    /// <summary>A pack that costs nothing is given at once, another one as soon as it is paid.</summary>
    public void MakePurchase(bool isSale)
    {
        if (isAdvertisementPurchase)
            Take();
        else
            IAPManager.Instance.OrNone()?.Buy(GetProduct(isSale));
    }

    /// <summary>It is paid: gives what it holds. The caller saves.</summary>
    public virtual void CompletePurchase(OfferPromise? promise)
    {
        OnMoneyPurchase();
        PlayerLocalDataController.Instance.SetItemPurchased(FirstPurchaseKey, true);
        GameGUIManager.Instance.OrNone()?.UpdateShops();
        Report(asOffer: promise is not null);
    }

    protected IAPConstantType GetProduct(bool isSale) => isSale && hasSale ? saleProductConstant : productConstant;

    protected abstract void OnAdvertisementPurchase();

    protected abstract void OnMoneyPurchase();

    /// <summary>As the reports call this kind of pack.</summary>
    protected abstract string KindForStatistics { get; }

    /// <summary>As they call this one.</summary>
    protected virtual string NameForStatistics => $"{KindForStatistics}{id}";

    /// <summary>The pause begins with the press, and is on the disk together with what the pack has brought.</summary>
    private void Take()
    {
        if (SecondsLeft >= 1)
            return;
        ButtonItemCGWithTimer.SetTimerDate(timerKey);
        OnAdvertisementPurchase();
        _ = IAPManager.Keep();
        GameGUIManager.Instance.OrNone()?.UpdateShops();
    }

    protected virtual void Report(bool asOffer)
    {
        if (UniversalEventManager.Instance is not { } events)
            return;
        var form = asOffer ? "Discount.Buy.Success" : "Buy.Success";
        events.AddEvent($"{GetWindowName()}: {NameForStatistics}.{form}");
        events.AddEvent($"{KindForStatistics}: {NameForStatistics}.{form}");
        events.AddEvent($"{KindForStatistics}: AllPacks.{form}");
        events.AddEvent("IAPManagerSuccessful");
    }

    /// <summary>Where the player buys, for the reports.</summary>
    public static string GetWindowName()
    {
        if (Host.Current.Scenes.Active.Name == PlayerDataManager.MenuScene)
            return "Menu";
        foreach (var (window, word) in Windows)
            if (UIManager.IsActiveWindow(window))
                return word;
        return "";
    }

    private static readonly (string Window, string Word)[] Windows =
    [
        ("BigSaleWindow", "BigSale"), ("BankWindow", "Bank"), ("WeaponShopWindow", "Arsenal"),
        ("WorkshopWindow", "Workshop"), ("FastShopWindow", "FastBuy"), ("LevelMapWindow", "LevelMap"),
    ];
}

public enum InappProfitType
{
    Percent = 0,
    Label = 1,
}
