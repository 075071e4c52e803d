namespace Korvath;

/// <summary>A pack of looks.</summary>
public class WeaponSkinPackBigSaleItem : AbstractPackBigSaleItem<WeaponSkinPackOfferData>
{
    protected override PackDeal GetDeal() =>
        PackDeal.Of(Pack.saleProductConstant, Pack.productConstant, AppConfigManager.Instance.OrNone()?.GetDiscount(AppConfigDiscountArrayType.WeaponSkinPacks, Pack.id) ?? 0) with { IsOwned = Pack.IsPurchased };

    protected override void BuyItem()
    {
        Pack.MakePurchase(isSale: true);
        Report("WeaponSkinPack", $"WeaponSkinPack{Pack.id}");
    }
}
