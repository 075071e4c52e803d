namespace Korvath;

/// <summary>Shows the kits of one turn, one at a time, with a tab for each rank.</summary>
public class WeaponKitsOfferWindow : AbstractPackOfferWindow
{
    public WeaponKitButtonsManager tabs;

    /// <summary>Of the shown rank.</summary>
    public Image badge;

    /// <summary>Tells that it is the big sale.</summary>
    public GameObject bigSaleRoot;

    private List<WrappedWeaponKitOfferData> _kits = [];
    private WrappedWeaponKitOfferData _shown;

    public override OfferType OfferType => OfferType.WeaponKit;

    protected override AbstractOffer? Offer => WeaponKitsOffer.Instance;

    protected override AbstractOfferData? Pack => _shown.data;

    /// <summary>During the big sale its end counts.</summary>
    protected override int SecondsLeft => IsBigSaleNow ? AppConfigManager.Instance!.SecondsOfSale : base.SecondsLeft;

    private static bool IsBigSaleNow => AppConfigManager.Instance.OrNone()?.IsBigSaleNow() == true;

    private bool IsCheaper => _shown.hasDiscount || IsBigSaleNow;

    private static UniversalEventManager? Events => UniversalEventManager.Instance.OrNone();

    private static PlayerLocalDataController Store => PlayerLocalDataController.Instance;

    private string Rank => $"{_shown.data?.setType}Set";

    /// <summary>Opens at the first kit that the player doesn't have.</summary>
    public void Init(List<WrappedWeaponKitOfferData> kits)
    {
        if (kits.Count == 0)
        {
            Log.Error("WeaponKitsOfferWindow: there is no kit to show", this);
            Offer.OrNone()?.CloseWindow();
            return;
        }
        var first = kits.FindIndex(static kit => !kit.data.IsPurchased);
        Init(kits, kits[Math.Max(0, first)].data.setType);
        Offer.OrNone()?.SendOpenWindowAnalytics();
    }

    public void Init(List<WrappedWeaponKitOfferData> kits, WeaponSetType openIndex)
    {
        _kits = kits;
        var hasTabs = kits.Count(static kit => !kit.data.IsPurchased) > 1;
        tabs.Show(rank => hasTabs && kits.Exists(kit => kit.data.setType == rank));
        ShowKit(openIndex);
        SendShowEvents();
        StartSound();
    }

    public void ShowKit(WeaponSetType rank)
    {
        if (_kits.Find(kit => kit.data.setType == rank) is not { data: { } kit } found)
            return;
        _shown = found;
        offerText.Content = Localization.Capitals(kit.Title);
        badge.SpriteName = $"offers/rank_{(int)rank}";
        tabs.SelectButton((int)rank);
        UpdateView();
    }

    public override void UpdateView()
    {
        bigSaleRoot.SetActive(IsBigSaleNow);
        base.UpdateView();
    }

    protected override string Write(int seconds) => IsBigSaleNow ? AppUtilities.GetTimeOfSale(seconds) : base.Write(seconds);

    protected override PackDeal GetDeal()
    {
        if (_shown.data is not { } kit)
            return default;
        var product = IsCheaper ? kit.saleProductConstant : kit.productConstant;
        return PackDeal.Marked(product, product, IsCheaper ? kit.saleDiscountPercent : kit.defaultDiscountPercent) with { IsOwned = kit.IsPurchased };
    }

    protected override void Buy()
    {
        IAPManager.Instance.OrNone()?.Buy(IsCheaper ? _shown.data.saleProductConstant : _shown.data.productConstant);
        Events?.AddEvent("Offer: AllSets.Buy.ButtonClick");
        Events?.AddEvent($"Offer: {(_shown.hasDiscount ? "Sale." : "")}{Rank}.Buy.ButtonClick");
    }

    protected override void ShowContents()
    {
        base.ShowContents();
        Events?.AddEvent("Offer: AllSets.OpenInfo");
        Events?.AddEvent($"Offer: {Rank}.OpenInfo");
    }

    protected override (string Name, string Count) Describe(OfferItemAsset item) =>
        item.IsCurrency() ? (MultiLanguages.MONEY, CountOf(item)) : base.Describe(item);

    protected override void FillSample()
    {
        if (WeaponKitsOffer.Instance is not { } offer)
            return;
        offer.ActivateOffer();
        Init(offer.offerDataList.ConvertAll(static kit => new WrappedWeaponKitOfferData(kit, hasDiscount: true)));
    }

    private void SendShowEvents()
    {
        Events?.AddEvent("Offer: AllSets.Show");
        Events?.AddEvent($"Offer: {string.Concat(_kits.Select(static kit => $"{(kit.hasDiscount ? "Sale." : "")}{kit.data.setType}Set."))}Show");
        var isAgain = Store.IsWeaponKitOfferShowedAgain.Value;
        if (Offer.OrNone() is { } offer && (isAgain ? offer.CheckShowAgainTriggerId() : offer.CheckShowTriggerId()))
            Events?.AddEvent($"Offer: {string.Concat(_kits.Select(static kit => $"{kit.data.setType}Set.{(kit.hasDiscount ? "Sale." : "")}"))}"
                + (isAgain ? $"ShowAgain.Trigger{offer.showAgainTriggerId}" : $"Show.Trigger{offer.showTriggerId}"));
    }
}
