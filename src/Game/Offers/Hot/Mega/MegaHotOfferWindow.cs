namespace Korvath;

/// <summary>Shows a pack that is both larger and cheaper.</summary>
public class MegaHotOfferWindow : AbstractMoneyOfferWindow
{
    public Text moneyBonusCountText;

    protected override AbstractOffer? Offer => MegaHotOffer.Instance;

    protected override int Bonus => _currentOfferData?.megaHotOfferBonusMoneyCount ?? 0;

    protected override bool IsCheaper => true;

    protected override bool IsMega => true;

    public void Init(InAppMoneyData pack)
    {
        Show(pack);
        if (UniversalEventManager.Instance is not { } events)
            return;
        events.AddEvent($"Offer: Mega.MoneyPack{pack.id}.Show");
        if (Offer.OrNone() is { } offer && offer.CheckShowTriggerId())
            events.AddEvent($"Offer: Mega.MoneyPack{pack.id}.Show.Trigger{offer.showTriggerId}");
    }

    public override void UpdateView()
    {
        base.UpdateView();
        moneyCountText.Content = AppUtilities.FormatMoneyToString(_currentOfferData?.GetMoneyCountWithBonus() ?? 0);
        moneyBonusCountText.Content = $"+ {AppUtilities.FormatMoneyToString(Bonus)} {MultiLanguages.BONUS}";
    }

    protected override PackDeal GetDeal() => _currentOfferData is not { } pack ? default
        : PackDeal.Of(pack.saleProductConstant, pack.productConstant, pack.saleDiscountPercent);

    protected override void FillSample()
    {
        if (MegaHotOffer.Instance is not { } offer)
            return;
        offer.ActivateOffer();
        if (offer.GetActualMoneyPack() is { } pack)
            Init(pack);
    }
}
