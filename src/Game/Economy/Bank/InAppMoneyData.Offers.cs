namespace Korvath;

// A pack that is bought as an offer brings more.
public partial class InAppMoneyData
{
    /// <summary>How it lies on the table of a window of its own.</summary>
    [SpriteKey] public string offerIconSpriteName = "";

    public int hotOfferBonusMoneyCount;
    public int megaHotOfferBonusMoneyCount;

    /// <param name="bonus">What the offer adds.</param>
    /// <param name="isSale">For its lower price.</param>
    /// <param name="isMega">It is the mega hot offer, otherwise the hot one.</param>
    public void BuyAsOffer(int bonus, bool isSale, bool isMega = false)
    {
        var product = GetProduct(isSale);
        IAPManager.Instance.OrNone()?.Buy(product, new OfferPromise { product = product, money = bonus, isMega = isMega });
    }

    public override void CompletePurchase(OfferPromise? promise)
    {
        if (promise is not null)
            Add(promise.money);
        base.CompletePurchase(promise);
        if (promise is null)
            return;
        if (promise.isMega)
            MegaHotOffer.Instance.OrNone()?.OnPackPurchased(this);
        else
            HotOffer.Instance.OrNone()?.OnPackPurchased(this);
        BankWindow.Instance.OrNone()?.ReloadItems();
    }
}
