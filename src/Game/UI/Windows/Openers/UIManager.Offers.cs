namespace Korvath;

public partial class UIManager
{
    public static AbstractDialog? WeaponKitsOfferWindow() => Open();
    public static AbstractDialog? StarterPackOfferWindow() => Open();
    public static LevelOfferWindow? LevelOfferWindow() => Open<LevelOfferWindow>();
    public static AdOfferWindow? MedkitOfferWindow() => Open<AdOfferWindow>();
    public static AdOfferWindow? PortalOfferWindow() => Open<AdOfferWindow>();
    public static AbstractDialog? WeaponSkinPackOfferWindow() => Open();
    public static AbstractDialog? HotOfferWindow() => Open();
    public static AdOfferWindow? GrenadeOfferWindow() => Open<AdOfferWindow>();
    public static AdOfferWindow? MoneyOfferWindow() => Open<AdOfferWindow>();
    public static AbstractDialog? MegaHotOfferWindow() => Open();
    public static AbstractDialog? ExtraHotOfferWindow() => Open();
    public static AbstractDialog? SuperPackOfferWindow() => Open();
    /// <summary>What is in a pack.</summary>
    public static OfferInfoWindow? OfferInfoWindow(string header, IReadOnlyList<OfferItemAsset> items, int moneyBonus)
    {
        var window = Open<OfferInfoWindow>();
        window.OrNone()?.Init(header, items, moneyBonus);
        return window;
    }

    /// <summary>What a reward brings.</summary>
    public static OfferInfoWindow? OfferInfoWindow(string header, IReadOnlyList<RewardItemAsset> items)
    {
        var window = Open<OfferInfoWindow>();
        window.OrNone()?.Init(header, items);
        return window;
    }

    public static PracticeStoreWindow? PracticeStoreWindow() => Open<PracticeStoreWindow>();
    public static TelevisionWindow? TelevisionWindow() => Open<TelevisionWindow>();
    public static AbstractDialog? PersonalDataUsageDialog() => Open();
}
