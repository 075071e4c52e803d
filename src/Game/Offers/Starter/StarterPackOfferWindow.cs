namespace Korvath;

/// <summary>Shows the set of the present stage. The first time that a stage is seen, it comes out of the one before.</summary>
public partial class StarterPackOfferWindow : AbstractPackOfferWindow
{
    /// <summary>Money beside the goods.</summary>
    public GameObject bonusRoot;
    public Text bonusText;

    private CompleteSetOfferData? _currentOfferData;

    /// <summary>The stage for which the window was opened.</summary>
    private int _offerStage;

    public override OfferType OfferType => OfferType.CompleteSet;

    protected override AbstractOffer? Offer => StarterPackOffer.Instance;

    protected override AbstractOfferData? Pack => _currentOfferData;

    protected override int MoneyBonus => _currentOfferData?.BonusMoney ?? 0;

    /// <summary>While the stage changes, each set shows its whole time.</summary>
    protected override int SecondsLeft => _isOfferAnimationPlaying ? _currentOfferData!.timerSeconds : base.SecondsLeft;

    private static UniversalEventManager? Events => UniversalEventManager.Instance.OrNone();

    private static PlayerLocalDataController Store => PlayerLocalDataController.Instance;

    public void Init(CompleteSetOfferData set)
    {
        _offerStage = StarterPackOffer.Instance.OrNone()?.GetOfferStage() ?? 1;
        Show(set);
        if (NeedPlayAnimation(_offerStage))
            StartRoutine(ChangeStage());
        StartSound();
        SendTriggerEvent();
        Offer.OrNone()?.SendOpenWindowAnalytics();
    }

    public override void UpdateView()
    {
        base.UpdateView();
        bonusRoot.SetActive(MoneyBonus > 0);
        bonusText.Content = $"+ {AppUtilities.FormatMoneyToString(MoneyBonus)}";
    }

    protected override PackDeal GetDeal() => _currentOfferData is not { } set ? default
        : PackDeal.Marked(set.productConstant, set.productConstant, set.defaultDiscountPercent) with { IsOwned = set.IsPurchased };

    protected override void Buy()
    {
        if (_isOfferAnimationPlaying) // a key reaches the button, on which the former price still stands
            return;
        IAPManager.Instance.OrNone()?.Buy(_currentOfferData!.productConstant);
        Events?.AddEvent($"Offer: StarterPack.Stage{_offerStage}.Window.Buy.ButtonClick");
    }

    /// <summary>He has one of the weapons already.</summary>
    protected override void FillSample()
    {
        if (StarterPackOffer.Instance is not { } offer)
            return;
        ShopSamples.GiveWeapon(WeaponItemType.Trench_SMG);
        offer.ActivateOffer();
        if (offer.GetOfferData() is { } set)
            Init(set);
    }

    private void Show(CompleteSetOfferData set)
    {
        _currentOfferData = set;
        offerText.Content = Localization.Capitals(set.Title);
        UpdateView();
    }

    private void SendTriggerEvent()
    {
        if (StarterPackOffer.Instance is not { } offer)
            return;
        var isAgain = Store.IsStarterPackOfferShowedAgain.Value;
        if (isAgain ? offer.CheckShowAgainTriggerId() : offer.CheckShowTriggerId())
            Events?.AddEvent(isAgain ? "Offer: StarterPack.ShowAgain.Trigger" : "Offer: StarterPack.Show.Trigger");
    }
}
