namespace Korvath;

/// <summary>Shows a pack of looks while it is on sale.</summary>
public class WeaponSkinPackOfferWindow : AbstractPackOfferWindow
{
    /// <summary>The light behind the pack's picture.</summary>
    public Image headerSub;
    public List<OfferStageItem> offerStageParams = [];

    public Text headerLine1Text;

    private WeaponSkinPackOfferData? _offerData;

    public override OfferType OfferType => OfferType.SkinPack;

    protected override AbstractOffer? Offer => _offerData is { } pack ? WeaponSkinPackOffer.Instance.OrNone()?.FindSale(pack.id) : null;

    protected override AbstractOfferData? Pack => _offerData;

    private int PackNumber => (Offer as SkinPackSale_Offer)?.skinPackNumber ?? 0;

    public void Init(WeaponSkinPackOfferData pack)
    {
        _offerData = pack;
        headerLine1Text.Content = MultiLanguages.SKIN_PACK;
        offerText.Content = Localization.Quoted(Localization.Capitals(pack.Name));
        if (offerStageParams.FindLast(item => item.stage == PackNumber) is { } look)
            headerSub.Colour = look.colour;
        UpdateView();
        StartSound();
        Offer.OrNone()?.SendOpenWindowAnalytics();
    }

    protected override PackDeal GetDeal() => _offerData is not { } pack ? default
        : PackDeal.Of(pack.saleProductConstant, pack.productConstant, pack.saleDiscountPercent) with { IsOwned = pack.IsPurchased };

    protected override void Buy()
    {
        _offerData!.MakePurchase(isSale: true);
        UniversalEventManager.Instance.OrNone()?.AddEvent($"Offer: SkinPack{PackNumber}.Window.Buy.ButtonClick");
    }

    protected override void FillSample()
    {
        if (WeaponSkinPackOffer.Instance is not { saleOffers: { Count: > 0 } sales } || sales[0].offerData is not { } pack)
            return;
        sales[0].ActivateOffer();
        Init(pack);
    }

    /// <summary>What the window looks like for one of the packs.</summary>
    public class OfferStageItem
    {
        public int stage;
        public Vector4 colour;
    }
}
