namespace Korvath;

/// <summary>A set, whose contents can be listed.</summary>
public class BankCompleteSetViewItem : AbstractBankViewItem
{
    public Button infoButton;
    public AlphaGroup bonusCG;
    public Text bonusText;
    public PackRefundView refundView;

    private CompleteSetOfferData? currentData;

    protected override bool IsItemForSale => currentData?.IsInBigSale == true;

    public void Init(CompleteSetOfferData set)
    {
        currentData = set;
        infoButton.Clicked.RemoveAll();
        infoButton.Clicked.Add(() => UIManager.OfferInfoWindow(Localization.Capitals(set.Title), set.contents, set.BonusMoney, set.IsOwned));
        UpdateView();
    }

    public override void UpdateView()
    {
        if (currentData is not { } set)
            return;
        Show(set.offerIconSpriteName, Localization.Capitals(set.Title));
        refundView.Show(set);
        bonusCG.Alpha = set.hasBonusMoney ? 1 : 0;
        bonusText.Content = $"+ {AppUtilities.FormatMoneyToString(set.bonusMoneyCount)}";
    }

    public override PackDeal GetDeal()
    {
        if (currentData is not { } set)
            return default;
        var deal = IsItemForSale ? PackDeal.Of(set.bigSaleProductConstant, set.productConstant, set.saleDiscountPercent)
            : PackDeal.Of(set.productConstant, set.productConstant, 0);
        if (!IsItemForSale && set.hasDefaultDiscount)
            deal = deal with { OldPrice = set.GetOldPriceString(), Discount = set.defaultDiscountPercent };
        return deal with { IsOwned = set.IsOwned };
    }

    public override void Buy() => currentData?.MakePurchase();
}
