namespace Korvath;

// A pack that is bought as an offer brings more.
public partial class InAppMoneyData
{
    /// <summary>How it lies on the table of a window of its own.</summary>
    [SpriteKey] public string offerIconSpriteName = "";

    public int hotOfferBonusMoneyCount;
    public int megaHotOfferBonusMoneyCount;

    /// <summary>The hot offer, while it is for this pack. Wherever it is sold then, it is as hot.</summary>
    private HotOffer? Hot => HotOffer.Instance.OrNone() is { } offer && offer.IsOfferActivated() && !offer.IsExtraHotOffer() && offer.GetActualMoneyPack() == this ? offer : null;

    /// <summary>What that adds.</summary>
    public int HotBonus => Hot is { sale: false } ? hotOfferBonusMoneyCount : 0;

    /// <summary>The hot offer or the big sale makes it cheaper now.</summary>
    public bool IsCheaper => IsInBigSale || Hot is { sale: true };

    /// <summary>For the price, and with the bonus, that it has now. A free one is taken.</summary>
    public void MakePurchase()
    {
        if (Hot is { } hot)
            BuyAsOffer(HotBonus, hot.sale);
        else
            MakePurchase(IsInBigSale);
    }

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
