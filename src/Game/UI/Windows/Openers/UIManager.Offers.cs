namespace Korvath;

public partial class UIManager
{
    public static WeaponKitsOfferWindow? WeaponKitsOfferWindow() => Open<WeaponKitsOfferWindow>();
    public static StarterPackOfferWindow? StarterPackOfferWindow() => Open<StarterPackOfferWindow>();
    public static LevelOfferWindow? LevelOfferWindow() => Open<LevelOfferWindow>();
    public static AdOfferWindow? MedkitOfferWindow() => Open<AdOfferWindow>();
    public static AdOfferWindow? PortalOfferWindow() => Open<AdOfferWindow>();
    public static WeaponSkinPackOfferWindow? WeaponSkinPackOfferWindow() => Open<WeaponSkinPackOfferWindow>();
    public static HotOfferWindow? HotOfferWindow() => Open<HotOfferWindow>();
    public static AdOfferWindow? GrenadeOfferWindow() => Open<AdOfferWindow>();
    public static AdOfferWindow? MoneyOfferWindow() => Open<AdOfferWindow>();
    public static MegaHotOfferWindow? MegaHotOfferWindow() => Open<MegaHotOfferWindow>();
    public static ExtraHotOfferWindow? ExtraHotOfferWindow() => Open<ExtraHotOfferWindow>();
    public static SuperPackOfferWindow? SuperPackOfferWindow() => Open<SuperPackOfferWindow>();
    public static BigSaleWindow? BigSaleWindow() => Open<BigSaleWindow>();

    /// <summary>What is in a pack.</summary>
    public static OfferInfoWindow? OfferInfoWindow(string header, IReadOnlyList<OfferItemAsset> items, int moneyBonus, bool isBought = false)
    {
        var window = OpenInfo();
        window.OrNone()?.Init(header, items, moneyBonus, isBought);
        return window;
    }

    /// <summary>What a reward brings.</summary>
    public static OfferInfoWindow? OfferInfoWindow(string header, IReadOnlyList<RewardItemAsset> items)
    {
        var window = OpenInfo();
        window.OrNone()?.Init(header, items);
        return window;
    }

    /// <summary>Thanks for a purchase that has brought this.</summary>
    public static PurchaseWindow? PurchaseWindow(IReadOnlyList<OfferInfoLine> goods)
    {
        var window = OpenAnother<PurchaseWindow>();
        window.OrNone()?.Show(goods);
        return window;
    }

    public static PracticeStoreWindow? PracticeStoreWindow() => Open<PracticeStoreWindow>();
    public static TelevisionWindow? TelevisionWindow() => Open<TelevisionWindow>();
    public static AbstractDialog? PersonalDataUsageDialog() => Open();

    /// <summary>One at a time: the bank may open over it, and tell of another pack.</summary>
    private static OfferInfoWindow? OpenInfo()
    {
        CloseWindow(nameof(OfferInfoWindow));
        return Open<OfferInfoWindow>(nameof(OfferInfoWindow));
    }
}
