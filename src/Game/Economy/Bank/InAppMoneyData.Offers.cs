namespace Korvath;

// A pack that is bought as an offer brings more.
public partial class InAppMoneyData
{
    /// <summary>How it lies on the table of a window of its own.</summary>
    [SpriteKey] public string offerIconSpriteName = "";

    public int hotOfferBonusMoneyCount;
    public int megaHotOfferBonusMoneyCount;

    /// <summary>What a hot offer adds while it runs.</summary>
    public int HotBonus => Heat.Bonus;

    /// <summary>A hot offer or the big sale makes it cheaper now.</summary>
    public bool IsCheaper => IsInBigSale || Heat.IsSale;

    /// <summary>What the hot offers make of this pack now: one of them, all at once, or the mega pack. Wherever it is sold then, it is as hot.</summary>
    private (int Bonus, bool IsSale, bool IsMega) Heat
    {
        get
        {
            if (isAdvertisementPurchase)
                return default;
            if (MegaHotOffer.Instance.OrNone() is { } mega && mega.IsOfferActivated() && mega.GetActualMoneyPack() == this)
                return (megaHotOfferBonusMoneyCount, true, true);
            return HotOffer.Instance.OrNone() is { } hot && hot.IsOfferActivated() ? (hot.HasBonus(this) ? hotOfferBonusMoneyCount : 0, hot.IsOnSale(this), false) : default;
        }
    }

    /// <summary>What <see cref="MakePurchase()"/> asks for it now.</summary>
    public PackDeal GetDeal() => IsCheaper ? PackDeal.Of(saleProductConstant, productConstant, saleDiscountPercent) : PackDeal.Of(productConstant, productConstant, 0);

    /// <summary>For the price, and with the bonus, that it has now. A free one is taken.</summary>
    public void MakePurchase()
    {
        var (bonus, isSale, isMega) = Heat;
        if (bonus > 0 || isSale)
            BuyAsOffer(bonus, IsCheaper, isMega);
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
