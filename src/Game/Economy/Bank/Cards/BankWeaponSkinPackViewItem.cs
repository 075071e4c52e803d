namespace Korvath;

/// <summary>A pack of looks, whose contents can be listed.</summary>
public class BankWeaponSkinPackViewItem : AbstractBankViewItem
{
    public Button infoButton;
    public PackRefundView refundView;

    /// <summary>Which pack it shows.</summary>
    public WeaponSkinPackOfferData? currentData { get; private set; }

    protected override bool IsItemForSale => currentData?.IsInBigSale == true;

    /// <summary>Its own sale counts, too.</summary>
    private bool IsCheaper => IsItemForSale || currentData is { hasSale: true } pack && WeaponSkinPackOffer.Instance.OrNone()?.IsSaleOfferActive(pack.id) == true;

    public void Init(WeaponSkinPackOfferData pack)
    {
        currentData = pack;
        infoButton.Clicked.RemoveAll();
        infoButton.Clicked.Add(() => UIManager.OfferInfoWindow(Localization.Capitals(pack.Title), pack.contents, 0, pack.IsOwned));
        UpdateView();
    }

    public override void UpdateView()
    {
        if (currentData is not { } pack)
            return;
        Show(pack.offerIconSpriteName, Localization.Capitals(pack.Title));
        refundView.Show(pack);
    }

    public override PackDeal GetDeal() => currentData is not { } pack ? default
        : PackDeal.Of(IsCheaper ? pack.saleProductConstant : pack.productConstant, pack.productConstant, IsCheaper ? pack.saleDiscountPercent : 0) with { IsOwned = pack.IsOwned };

    public override void Buy() => currentData?.MakePurchase(IsCheaper);
}
