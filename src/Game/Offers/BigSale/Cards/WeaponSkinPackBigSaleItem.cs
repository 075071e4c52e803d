namespace Korvath;

/// <summary>A pack of looks.</summary>
public class WeaponSkinPackBigSaleItem : AbstractBigSaleItem
{
    private WeaponSkinPackOfferData _pack = null!; // each card gets one at once

    protected override string SpriteName => _pack.offerIconSpriteName;

    protected override string Title => Localization.Capitals(_pack.Title);

    public void Init(WeaponSkinPackOfferData pack)
    {
        _pack = pack;
        UpdateView();
    }

    protected override PackDeal GetDeal() =>
        PackDeal.Of(_pack.saleProductConstant, _pack.productConstant, AppConfigManager.Instance.OrNone()?.GetDiscount(AppConfigDiscountArrayType.WeaponSkinPacks, _pack.id) ?? 0) with { IsOwned = _pack.IsPurchased };

    protected override void BuyItem()
    {
        _pack.MakePurchase(isSale: true);
        Report("WeaponSkinPack", $"WeaponSkinPack{_pack.id}");
    }

    protected override void ShowContents() => UIManager.OfferInfoWindow(Title, _pack.contents, 0);
}
