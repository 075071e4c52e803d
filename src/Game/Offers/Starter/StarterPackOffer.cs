namespace Korvath;

/// <summary>The set for beginners, in three stages: each is cheaper, brings more and lasts shorter than the one before.</summary>
public partial class StarterPackOffer : AbstractPackOffer
{
    private const int LastStage = 3;
    private const int Over = -1;

    /// <summary>Levels of the story: after the first it comes, after the last it doesn't.</summary>
    private const int FirstLevel = 1;
    private const int LastLevel = 5;

    /// <summary>Arrivals after which the second and the third stage come before the time of the one before is over.</summary>
    private const int ArrivalsToSecond = 2;
    private const int ArrivalsToThird = 3;

    /// <summary>Seconds.</summary>
    private const int RemindBelow = 600;

    /// <summary>One for each stage. They hold the same lasting goods, for buying one marks all as bought.</summary>
    public List<CompleteSetOfferData> offerDataList = [];

    public static StarterPackOffer? Instance => SceneInstance<StarterPackOffer>.Get();

    protected override string TimerKey => "StarterPackTimer";

    protected override string WindowTag => "StarterPackOfferWindow";

    protected override AbstractOfferData? Pack => GetOfferData();

    protected override int ShownDiscount => GetOfferData()?.defaultDiscountPercent ?? 0;

    protected override AbstractOfferButtonContainer? Container => SceneInstance<StarterPackOfferButtonContainer>.Get();

    /// <summary>The player hasn't seen it yet. It won't wait for him: after a few levels it is gone.</summary>
    public bool IsNew => !_playerData.IsStarterPackOfferStageShowed(1);

    /// <summary>The first that isn't over; below 0 if all are.</summary>
    public int GetOfferStage() => FirstStage(static stage => !_playerData.IsStarterPackOfferStageCompleted(stage));

    public CompleteSetOfferData? GetOfferData() => GetOfferData(GetOfferStage());

    public CompleteSetOfferData? GetOfferData(int stage)
    {
        var product = stage switch
        {
            1 => IAPConstantType.CompleteSet_Starter,
            2 => IAPConstantType.CompleteSet_Starter_Sale,
            LastStage => IAPConstantType.CompleteSet_Starter_Mega,
            _ => IAPConstantType.NoProduct,
        };
        return offerDataList.Find(set => set.productConstant == product);
    }

    public bool HasSet(int id) => offerDataList.Exists(set => set.id == id);

    public bool IsStarterPackPurchased() => offerDataList.Exists(static set => set.IsPurchased);

    public override string GetOfferId() => "StarterPackOffer";

    public override int GetPriority() => _playerOfferSettingsData?.starterPackOfferSettings is not { } settings ? 0
        : IsNew ? settings.priority : settings.activatedOfferPriority;

    public override bool IsOfferActive() =>
        GetOfferStage() is not Over and var stage && _playerData.IsStarterPackOfferStageShowed(stage) && !IsStarterPackPurchased();

    /// <summary>The next stage ends this one, nothing else.</summary>
    public override void DeactivateOffer() { }

    public override bool CanActivate()
    {
        if (debugMode)
        {
            EnterDebugStage();
            return true;
        }
        if (offerTimer is null) // what is left of the present stage isn't known yet
            return false;
        var stage = FirstStage(static stage => !_playerData.IsStarterPackOfferStageShowed(stage));
        var isDue = IsDue(stage) && IsForSale;
        if (isDue)
        {
            showTriggerId = stage;
            if (stage < LastStage)
                _playerData.StarterPackOfferBaseEnterCount.ResetValue();
        }
        if (IsStoryDone(LastLevel) && IsOfferActive() && !IsTimerActive()) // the time that he was promised runs on
            OnOfferCompleted();
        return isDue;
    }

    public override void ActivateOffer()
    {
        var stage = FirstStage(static stage => !_playerData.IsStarterPackOfferStageShowed(stage));
        if (stage != Over)
        {
            _playerData.SetStarterPackOfferStageShowed(stage, true);
            if (stage > 1)
                _playerData.SetStarterPackOfferStageCompleted(stage - 1, true);
            SendShowEvent(stage);
        }
        if (GetOfferData() is null)
            Log.Error("Starter pack offer: Offer data is null", this);
        base.ActivateOffer();
    }

    /// <summary>The next stage is due, also since the time of this one is over, and other offers have kept its window away. Before the last level, after which none begins, its button tells of the better price by itself.</summary>
    public void GoOnQuietly()
    {
        if (IsOfferActive() && showTriggerId > GetOfferStage() && IsStoryDone(LastLevel - 1) && IsForSale)
            ActivateOffer();
    }

    public override void OpenWindow()
    {
        if (GetOfferData() is not { } set)
            return;
        HideOtherUI();
        UIManager.StarterPackOfferWindow().OrNone()?.Init(set);
        base.OpenWindow();
    }

    public override void CloseWindow()
    {
        base.CloseWindow();
        _tutorialManager?.NextStage<MainTutorialPart2>(MainTutorialPart2.Stage.WayHome);
    }

    public override void OnOfferCompleted()
    {
        CloseWindow();
        if (GetOfferStage() == LastStage)
            for (var stage = 1; stage <= LastStage; stage++)
                _playerData.SetStarterPackOfferStageCompleted(stage, true);
        StopTimer();
        offerButtonView?.SetOffer(null);
        _playerData.IsStarterPackOfferShowedAgain.Value = false;
    }

    public override bool CanShowWindowAgain()
    {
        if (_isShopOpened || !IsOfferActive() || _playerData.IsStarterPackOfferShowedAgain.Value
            || !_playerData.IsStarterPackOfferStageShowed(LastStage) || offerTimer is { timerSeconds: >= RemindBelow })
            return false;
        showAgainTriggerId = 1;
        return true;
    }

    public override void ShowWindowAgain()
    {
        _playerData.IsStarterPackOfferShowedAgain.Value = true;
        OpenWindow();
    }

    /// <summary>Gives a stage's set. The caller saves.</summary>
    public void PurchaseSet(int id, bool firstPurchase)
    {
        var isOffered = IsOfferActive(); // no more once he has it
        offerDataList.Find(set => set.id == id)?.CompletePurchase(firstPurchase);
        if (isOffered)
            SendBuySuccessEvent();
        foreach (var set in offerDataList)
            _playerData.SetCompleteSetPurchased(set.id, true);
        if (firstPurchase)
            OnOfferCompleted();
        UpdateShops();
    }

    /// <summary>Does nothing: <see cref="CompleteSetOffer"/> looks after these sets, too.</summary>
    public override void CheckPendingRewards() { }

    protected override void OnPlayerBaseEntered()
    {
        base.OnPlayerBaseEntered();
        _playerData.StarterPackOfferBaseEnterCount.Increase();
    }

    private static int FirstStage(Predicate<int> fits)
    {
        for (var stage = 1; stage <= LastStage; stage++)
            if (fits(stage))
                return stage;
        return Over;
    }

    private bool IsForSale => !IsStarterPackPurchased() && !IsStoryDone(LastLevel) && _configManager?.CanShowOfferWindowOnSale(OfferType.CompleteSet) == true;

    private static bool IsStoryDone(int level) => LocationManager.Instance.OrNone()?.IsStoryModeWaves(LocationGroupType.Classic, level) == false;

    private bool IsDue(int stage) => stage switch
    {
        1 => IsStoryDone(FirstLevel),
        2 => HasWaited(ArrivalsToSecond),
        LastStage => HasWaited(ArrivalsToThird),
        _ => false,
    };

    private bool HasWaited(int arrivals) => _playerData.StarterPackOfferBaseEnterCount.Value >= arrivals || !IsTimerActive();

    private static void SendShowEvent(int stage)
    {
        UniversalEventManager.Instance.OrNone()?.AddEvent($"Offer: StarterPack.Show.Stage{stage}");
        UniversalEventManager.Instance.OrNone()?.LogCloudEvent("Offer_StarterPack_Open", "Stage", $"{stage}");
    }

    private void SendBuySuccessEvent()
    {
        if (UniversalEventManager.Instance is not { } events)
            return;
        var isInBank = BankWindow.Instance.Exists();
        events.AddEvent($"Offer: StarterPack.Stage{GetOfferStage()}.{(isInBank ? "Hot" : "Window")}.Buy.Success");
        events.LogCloudEvent("Offer_StarterPack_Buy", "Window", isInBank ? "Bank" : "Offer");
        if (_playerData.IsStarterPackOfferShowedAgain.Value && CheckShowAgainTriggerId())
            events.AddEvent("AdsOffer: StarterPack.ShowAgain.Trigger.ToBuy");
        else if (!_playerData.IsStarterPackOfferShowedAgain.Value && CheckShowTriggerId())
            events.AddEvent("AdsOffer: StarterPack.Show.Trigger.ToBuy");
    }
}
