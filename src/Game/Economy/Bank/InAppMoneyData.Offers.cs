using Korvath.Storage;

namespace Korvath;

// A pack that is bought as an offer brings more.
public partial class InAppMoneyData
{
    /// <summary>How it lies on the table of a window of its own.</summary>
    public string offerIconSpriteName = "";

    public int hotOfferBonusMoneyCount;
    public int megaHotOfferBonusMoneyCount;

    protected override bool IsOfferPurchase => Store.IsHotOfferPurchasePending.Value || Store.IsMegaHotOfferPurchasePending.Value;

    private static PlayerLocalDataController Store => PlayerLocalDataController.Instance;

    /// <summary>What the offer adds is noted: the pack may arrive when the offer is over, or at the next start.</summary>
    /// <param name="offer">The mark of the offer as which it is bought.</param>
    /// <param name="bonus">What the offer adds.</param>
    /// <param name="isSale">For its lower price.</param>
    public void BuyAsOffer(StoredBool offer, int bonus, bool isSale)
    {
        offer.Value = true;
        Store.PromisedMoney.Value = bonus;
        MakePurchase(isSale);
    }

    public override void CompletePurchase()
    {
        base.CompletePurchase();
        if (!IsOfferPurchase)
            return;
        var isHot = Store.IsHotOfferPurchasePending.Value;
        Store.IsHotOfferPurchasePending.Value = Store.IsMegaHotOfferPurchasePending.Value = false;
        Store.PromisedMoney.Value = 0;
        if (isHot)
            HotOffer.Instance.OrNone()?.OnPackPurchased(this);
        else
            MegaHotOffer.Instance.OrNone()?.OnPackPurchased(this);
        BankWindow.Instance.OrNone()?.ReloadItems();
    }
}
