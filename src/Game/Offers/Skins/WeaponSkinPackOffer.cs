namespace Korvath;

/// <summary>Holds the packs of looks, gives what of them is owed or was lost, and starts their sales. It is no offer itself.</summary>
public class WeaponSkinPackOffer : Component
{
    private const float Breath = 1;
    private const float _maxTime = 0.5f;

    public List<WeaponSkinPackOfferData> offerDataList = [];
    public List<SkinPackSale_Offer> saleOffers = [];

    /// <summary>The big sale ends the sales of these packs, since it has prices of its own.</summary>
    public bool completeSaleOffersOnBigSale;

    private Routine? _openWindowCor;
    private Pace _checks;

    public static WeaponSkinPackOffer? Instance => SceneInstance<WeaponSkinPackOffer>.Get();

    private static PlayerLocalDataController Store => PlayerLocalDataController.Instance;

    /// <summary>The one whose sale runs, for the front of the bank.</summary>
    public WeaponSkinPackOfferData? GetHotItem() => saleOffers.Find(static sale => sale.IsOfferActive())?.offerData;

    public bool IsSaleOfferActive(int id) => FindSale(id)?.IsOfferActive() == true;

    public SkinPackSale_Offer? FindSale(int id) => saleOffers.Find(sale => sale.offerData?.id == id);

    public WeaponSkinPackOfferData? FindPackOf(WeaponItemType weapon, int skin) =>
        offerDataList.Find(pack => pack.HasSkin(weapon, skin));

    /// <summary>Gives a pack. The caller saves.</summary>
    public void PurchasePack(int id, bool isSale, bool firstPurchase)
    {
        if (isSale && FindSale(id) is { } sale)
        {
            sale.SendBuyAnalytics(firstPurchase);
            sale.PurchaseSet(firstPurchase);
        }
        else
            offerDataList.Find(pack => pack.id == id)?.CompletePurchase(firstPurchase);
    }

    public void CheckPendingRewards()
    {
        var changed = false;
        foreach (var pack in offerDataList)
        {
            var isOwed = !pack.IsPurchased && Store.IsWeaponSkinPackOfferRewardPending(pack.id);
            if (!isOwed && !pack.IsPurchased)
                continue;
            PurchasePack(pack.id, isSale: false, firstPurchase: isOwed);
            Store.SetWeaponSkinPackOfferRewardPending(pack.id, false);
            changed = true;
        }
        if (changed)
            _ = IAPManager.Keep();
    }

    /// <summary>Begins the sale of a pack as soon as the player is free for it, which may be at another start. Only the last call counts.</summary>
    public void ActivateSaleOffer(int packNumber)
    {
        Store.DueSkinPackSale.Value = packNumber;
        StopRoutine(_openWindowCor);
        _openWindowCor = StartRoutine(BeginSale(packNumber));
    }

    /// <summary>Ends the sales that run.</summary>
    public void CompleteOffers()
    {
        foreach (var sale in saleOffers)
            if (sale.IsOfferActive())
                sale.DeactivateOffer();
    }

    protected override void OnStarted()
    {
        StartRoutine(CheckWhenReady());
        if (Store.DueSkinPackSale.Value is > 0 and var due)
            ActivateSaleOffer(due);
    }

    protected override void OnUpdate()
    {
        if (completeSaleOffersOnBigSale && _checks.IsDue(_maxTime) && AppConfigManager.Instance.OrNone()?.IsBigSaleNow() == true)
            CompleteOffers();
    }

    private IEnumerator<Wait> CheckWhenReady()
    {
        yield return Wait.Until(AbstractOffer.CanGiveGoods);
        CheckPendingRewards();
    }

    private IEnumerator<Wait> BeginSale(int packNumber)
    {
        do
            yield return Wait.Seconds(Breath);
        while (!FreeMoment.IsPlayerFree || !MainOffersManager.IsOfferWelcome);
        Store.DueSkinPackSale.ResetValue();
        if (saleOffers.Find(sale => sale.skinPackNumber == packNumber) is not { } chosen)
            yield break;
        foreach (var sale in saleOffers)
            if (sale.IsTimerActive())
                sale.OnOfferCompleted();
        if (!chosen.CanActivate())
            yield break;
        chosen.ActivateOffer();
        chosen.OpenWindow();
        UniversalEventManager.Instance.OrNone()?.AddEvent($"Offer: SkinPack{packNumber}.Show");
        UniversalEventManager.Instance.OrNone()?.LogCloudEvent("Offer_SkinPack_Open");
    }
}
