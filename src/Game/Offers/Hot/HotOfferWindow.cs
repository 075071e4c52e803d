namespace Korvath;

/// <summary>Shows the hot pack: more money for its price, or its price crossed out.</summary>
public class HotOfferWindow : AbstractMoneyOfferWindow
{
    /// <summary>Says how the money comes about: the large number has the bonus in it.</summary>
    public GameObject bonusRoot;
    public Text bonusText;

    private bool _sale;

    protected override AbstractOffer? Offer => HotOffer.Instance;

    protected override int Bonus => _sale ? 0 : _currentOfferData?.hotOfferBonusMoneyCount ?? 0;

    protected override bool IsCheaper => _sale;

    public void Init(InAppMoneyData pack, bool isSale)
    {
        _sale = isSale;
        Show(pack);
        SendShowEvents(pack);
    }

    public override void UpdateView()
    {
        base.UpdateView();
        var money = _currentOfferData?.GetMoneyCountWithBonus() ?? 0;
        moneyCountText.Content = AppUtilities.FormatMoneyToString(money + Bonus);
        bonusRoot.SetActive(Bonus > 0);
        bonusText.Content = $"{AppUtilities.FormatMoneyToString(money)} + {AppUtilities.FormatMoneyToString(Bonus)} {MultiLanguages.BONUS}";
    }

    protected override PackDeal GetDeal() => _currentOfferData is not { } pack ? default
        : _sale ? PackDeal.Of(pack.saleProductConstant, pack.productConstant, pack.saleDiscountPercent)
        : PackDeal.Of(pack.productConstant, pack.productConstant, 0);

    protected override void FillSample()
    {
        if (HotOffer.Instance is not { } offer)
            return;
        offer.ActivateOffer();
        if (offer.GetActualMoneyPack() is { } pack)
            Init(pack, offer.sale);
    }

    private void SendShowEvents(InAppMoneyData pack)
    {
        if (UniversalEventManager.Instance is not { } events)
            return;
        var form = $"Offer: {(_sale ? "Sale" : "Bonus")}.MoneyPack{pack.id}";
        events.AddEvent($"{form}.Show");
        var isAgain = PlayerLocalDataController.Instance.IsHotOfferShowedAgain.Value;
        if (HotOffer.Instance is { } offer && (isAgain ? offer.CheckShowAgainTriggerId() : offer.CheckShowTriggerId()))
            events.AddEvent(form + (isAgain ? $".ShowAgain.Trigger{offer.showAgainTriggerId}" : $".Show.Trigger{offer.showTriggerId}"));
    }
}
