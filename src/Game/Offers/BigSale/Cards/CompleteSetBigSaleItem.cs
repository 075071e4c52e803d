namespace Korvath;

/// <summary>A set of the bank.</summary>
public class CompleteSetBigSaleItem : AbstractBigSaleItem
{
    private CompleteSetOfferData _set = null!; // each card gets one at once

    protected override string SpriteName => _set.offerIconSpriteName;

    protected override string Title => Localization.Capitals(_set.Title);

    public void Init(CompleteSetOfferData set)
    {
        _set = set;
        UpdateView();
    }

    protected override PackDeal GetDeal() =>
        PackDeal.Of(_set.bigSaleProductConstant, _set.productConstant, AppConfigManager.Instance.OrNone()?.GetDiscount(AppConfigDiscountArrayType.CompletePacks, _set.id) ?? 0) with { IsOwned = _set.IsPurchased };

    protected override void BuyItem()
    {
        _set.MakePurchase();
        Report("CompleteSet", $"CompleteSet{_set.id}");
    }

    protected override void ShowContents() => UIManager.OfferInfoWindow(Title, _set.contents, 0);
}
