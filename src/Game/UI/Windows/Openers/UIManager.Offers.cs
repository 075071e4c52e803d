namespace Korvath;

public partial class UIManager
{
    public static AbstractDialog? WeaponKitsOfferWindow() => Open();
    public static AbstractDialog? StarterPackOfferWindow() => Open();
    public static AbstractDialog? LevelOfferWindow() => Open();
    public static AbstractDialog? MedkitOfferWindow() => Open();
    public static AbstractDialog? PortalOfferWindow() => Open();
    public static AbstractDialog? WeaponSkinPackOfferWindow() => Open();
    public static AbstractDialog? HotOfferWindow() => Open();
    public static AbstractDialog? GrenadeOfferWindow() => Open();
    public static AbstractDialog? MoneyOfferWindow() => Open();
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
