using Korvath.Storage;

namespace Korvath;

// A pack that is bought as an offer brings more.
public partial class InAppMoneyData
{
    /// <summary>How it lies on the table of a window of its own.</summary>
    public string offerIconSpriteName = "";

    public int hotOfferBonusMoneyCount;
    public int megaHotOfferBonusMoneyCount;

    private static PlayerLocalDataController Store => PlayerLocalDataController.Instance;

    /// <summary>What the offer adds is noted: the pack may arrive when the offer is over, or at the next start.</summary>
    /// <param name="offer">The mark of the offer as which it is bought.</param>
    /// <param name="bonus">What the offer adds.</param>
    /// <param name="isSale">For its lower price.</param>
    public void BuyAsOffer(StoredBool offer, int bonus, bool isSale)
    {
        var product = GetProduct(isSale);
        IAPManager.Instance.OrNone()?.Buy(product, () =>
        {
            offer.Value = true;
            Store.PromisedProduct.Value = (int)product;
            Store.PromisedMoney.Value = bonus;
        });
    }

    public override void CompletePurchase(bool asOffer)
    {
        if (asOffer)
            Add(Store.PromisedMoney.Value);
        base.CompletePurchase(asOffer);
        if (!asOffer)
            return;
        var isHot = Store.IsHotOfferPurchasePending.Value;
        IAPManager.DropPromise();
        if (isHot)
            HotOffer.Instance.OrNone()?.OnPackPurchased(this);
        else
            MegaHotOffer.Instance.OrNone()?.OnPackPurchased(this);
        BankWindow.Instance.OrNone()?.ReloadItems();
    }
}
