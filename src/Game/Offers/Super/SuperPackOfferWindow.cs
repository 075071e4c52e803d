namespace Korvath;

/// <summary>Shows the largest pack.</summary>
public class SuperPackOfferWindow : AbstractPackOfferWindow
{
    private SuperPackOfferData? _offerData;

    public override OfferType OfferType => OfferType.SuperPack;

    protected override AbstractOffer? Offer => SuperPackOffer.Instance;

    protected override AbstractOfferData? Pack => _offerData;

    public void Init(SuperPackOfferData pack)
    {
        _offerData = pack;
        offerText.Content = Localization.Capitals(pack.Title);
        UpdateView();
        StartSound();
        Offer.OrNone()?.SendOpenWindowAnalytics();
    }

    /// <summary>A sale marks the old price alone: the pack costs what it always does.</summary>
    protected override PackDeal GetDeal() => _offerData is not { } pack ? default
        : PackDeal.Marked(pack.productConstant, pack.hasSale ? pack.saleProductConstant : pack.productConstant, pack.hasSale ? pack.saleDiscountPercent : pack.defaultDiscountPercent)
            with { IsOwned = pack.IsPurchased };

    protected override void Buy()
    {
        IAPManager.Instance.OrNone()?.Buy(IAPConstantType.SuperPack);
        UniversalEventManager.Instance.OrNone()?.AddEvent("Offer: SuperPack.Buy.ButtonClick");
    }

    protected override void ShowContents()
    {
        base.ShowContents();
        UniversalEventManager.Instance.OrNone()?.AddEvent("Offer: SuperPack.OpenInfo");
    }

    protected override (string Name, string Count) Describe(OfferItemAsset item) => item.type switch
    {
        OfferItemType.Detail => ($"{item.GetCount()}", ""),
        OfferItemType.AmmoClip => (MultiLanguages.AMMO, $"{(item.FindWeapon()?.maxAmmoInMag ?? 0) * item.GetCount()}"),
        _ => base.Describe(item),
    };

    protected override void FillSample()
    {
        if (SuperPackOffer.Instance is not { offerData: { } pack } offer)
            return;
        offer.ActivateOffer();
        Init(pack);
    }
}
