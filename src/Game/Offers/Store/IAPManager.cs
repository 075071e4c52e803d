using System.Globalization;
using Services.Store;

namespace Korvath;

/// <summary>Buys at the store for the player, and gives him what was paid. It outlives the scenes, for a purchase may too.</summary>
public partial class IAPManager : Component
{
    public MoneyInAppsList moneyInappsDataList;
    public PortalInAppsList portalInappsDataList;
    public StoreCatalogue catalogue;

    /// <summary>What an offer adds to what the store was asked for last.</summary>
    private OfferPromise? _promise;

    public static IAPManager? Instance => SceneInstance<IAPManager>.Get();

    /// <summary>Something can be bought, and its price is known.</summary>
    public static bool IsSelling => OutsideServices.Store.IsReady && InternetChecker.internetOn;

    public int PromisedMoney => _promise?.money ?? 0;

    public PurchaseSourceType purchaseSourceType { get; private set; }

    /// <summary>What is given now was bought just now by the player; otherwise it comes from an earlier start, or from no store at all.</summary>
    public bool purchaseByUser { get; private set; }

    private static PlayerLocalDataController Store => PlayerLocalDataController.Instance;

    /// <summary>Empty while it isn't known.</summary>
    public string GetProductPrice(IAPConstantType type) => PriceOf(type)?.Text ?? "";

    /// <summary>What a product would have cost before a discount, written as prices like to be; empty while it isn't known.</summary>
    public string GetOldPrice(IAPConstantType type, int discountPercent)
    {
        if (PriceOf(type) is not { } price || discountPercent >= 100)
            return "";
        var old = (double)price.Amount / (1 - Math.Max(1, discountPercent) / 100.0);
        var whole = old.ToString("0", CultureInfo.InvariantCulture);
        return whole.Length <= 2
            ? $"{whole}.99  {price.Currency}"
            : $"{Math.Ceiling(old).ToString("0", CultureInfo.InvariantCulture)[..^1]}9 {price.Currency}";
    }

    public void SetPurchaseSource(PurchaseSourceType source) => purchaseSourceType = source;

    public void ResetPurchaseSource() => purchaseSourceType = PurchaseSourceType.None;

    /// <summary>The store asks the player; what he has paid comes by itself.</summary>
    /// <param name="type">What he wants.</param>
    /// <param name="promise">What an offer adds to it.</param>
    public void Buy(IAPConstantType type, OfferPromise? promise = null)
    {
        if (!IsSelling)
        {
            UIManager.NoInternetAlert();
            return;
        }
        if (catalogue.Find(type) is not { } product || IsOwned(type) || OutsideServices.Store.IsAsking)
            return;
        promise?.Note();
        _promise = promise;
        OutsideServices.Store.Buy(product.id);
    }

    protected override void OnStarted()
    {
        OutsideServices.Store.Delivered += OnDelivered;
        OutsideServices.Store.NotBought += OnNotBought;
        OutsideServices.Store.Opened += OnOpened;
        OutsideServices.Store.Open();
    }

    protected override void OnDestroyed()
    {
        OutsideServices.Store.Delivered -= OnDelivered;
        OutsideServices.Store.NotBought -= OnNotBought;
        OutsideServices.Store.Opened -= OnOpened;
    }

    private ProductPrice? PriceOf(IAPConstantType type) =>
        IsSelling && catalogue.Find(type) is { } product ? OutsideServices.Store.PriceOf(product.id) : null;

    private void OnOpened(IReadOnlyCollection<string> owed) =>
        OfferPromise.KeepThoseOf([.. owed.Select(catalogue.Find).OfType<StoreCatalogue.StoreItem>().Select(static product => product.type)]);

    /// <summary>The promise goes with it, or the next ordinary purchase would be taken for that of an offer.</summary>
    private void OnNotBought(string product, Refusal reason)
    {
        if (_promise is not null && catalogue.Find(product) is { } refused)
            OfferPromise.Take(refused.type);
        ResetPurchaseSource();
        if (reason == Refusal.Refused)
            UIManager.OneButtonDialog(Localization.Capitals(MultiLanguages.PURCHASE), MultiLanguages.PRACTICE_REFUSED, MultiLanguages.OK, singleWindow: true);
    }
}
