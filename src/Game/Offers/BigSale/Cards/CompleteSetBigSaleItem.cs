namespace Korvath;

/// <summary>A set of the bank.</summary>
public class CompleteSetBigSaleItem : AbstractPackBigSaleItem<CompleteSetOfferData>
{
    protected override int MoneyBonus => Pack.BonusMoney;

    protected override PackDeal GetDeal() =>
        PackDeal.Of(Pack.bigSaleProductConstant, Pack.productConstant, AppConfigManager.Instance.OrNone()?.GetDiscount(AppConfigDiscountArrayType.CompletePacks, Pack.id) ?? 0) with { IsOwned = Pack.IsPurchased };

    protected override void BuyItem()
    {
        Pack.MakePurchase();
        Report("CompleteSet", $"CompleteSet{Pack.id}");
    }
}
