namespace Korvath;

/// <summary>Gives something after each film that the player watches, for a while. Which film he has come to outlasts restarts.</summary>
public abstract class AbstractAdOffer : AbstractRecurringOffer
{
    /// <summary>The pause between two films is one for all offers.</summary>
    public const string DelayKey = "AdOffer";
    public const int DelaySeconds = 9;

    protected const int NoTrigger = -1;

    public AdOfferData offerData;

    /// <summary>Films of the present round that he has seen.</summary>
    public int WatchedFilms => WatchCount.Value;

    public bool IsEverythingClaimed => WatchedFilms >= offerData.GetMaxViewsCount();

    /// <summary>How much the player has of what it gives.</summary>
    public abstract int Owned { get; }

    protected abstract Storage.StoredInt WatchCount { get; }

    /// <summary>Whether the offer has reminded the player of itself; none for an offer that never does.</summary>
    protected virtual Storage.StoredBool? ShowedAgain => null;

    protected abstract OfferType Type { get; }

    protected abstract AdOfferItem? Settings { get; }

    /// <summary>He has learned what such offers are; before that no other kind comes.</summary>
    protected static bool IsMoneyOfferTriggered => _playerData.IsMoneyOfferShowedEver.Value;

    /// <summary>He has come home so often that he may have one without any reason.</summary>
    protected static bool IsReserveTrigger =>
        _playerOfferSettingsData is { } settings && _playerData.AdOfferBaseEnterCount.Value >= settings.adReserveTriggerBaseEnterCount;

    protected override string WindowTag => $"{GetOfferId()}Window";

    protected override string TimerKey => $"{GetOfferId()}Timer";

    protected override string CulldownKey => $"{GetOfferId()}Culldown";

    private bool IsAtRest => offerTimer is { timerSeconds: < 1, culldownSeconds: < 1 };

    public override bool CanActivate()
    {
        var isFree = IsAtRest && Settings is not null && HasRewards() && _tutorialManager?.IsAnyTutorialNow != true && _configManager?.CanShowOfferWindowOnSale(Type) != false;
        showTriggerId = isFree ? FindTrigger() : NoTrigger;
        return CheckShowTriggerId();
    }

    public override bool CanShowWindowAgain()
    {
        showAgainTriggerId = IsOfferActive() && ShowedAgain is { Value: false } ? FindTriggerAgain() : NoTrigger;
        return CheckShowAgainTriggerId();
    }

    public override void ShowWindowAgain()
    {
        if (ShowedAgain is not { } showed)
            return;
        showed.Value = true;
        OpenWindow();
    }

    public override void ActivateOffer()
    {
        base.ActivateOffer();
        offerTimer!.SetTimer(GetOfferTime(), reset: true);
        AdOffersManager.Instance.OrNone()?.ResetBaseEnterCount();
    }

    public override void OpenWindow()
    {
        HideOtherUI();
        CreateWindow().OrNone()?.Init(this);
        base.OpenWindow();
    }

    public override int GetPriority() => Settings?.priority ?? 0;

    public override void OnOfferCompleted()
    {
        DeactivateOffer();
        WatchCount.Value = 0;
        if (ShowedAgain is { } showed)
            showed.Value = false;
    }

    /// <summary>The films that he has seen count on when the offer comes again.</summary>
    public override void DeactivateOffer() => base.OnOfferCompleted();

    /// <summary>A film was watched to its end. Whatever becomes of the window, film, gift and pause reach the disk together.</summary>
    public void ClaimReward()
    {
        WatchCount.Increase();
        offerData.GetReward(WatchedFilms)?.BuyItem();
        ButtonItemCGWithTimer.SetTimerDate(DelayKey);
        _ = PlayerDataManager.SaveAtOnce();
    }

    /// <summary>Which reason to begin holds now, or none.</summary>
    protected abstract int FindTrigger();

    protected virtual int FindTriggerAgain() => NoTrigger;

    protected abstract AdOfferWindow? CreateWindow();

    /// <summary>The program may have ended between the last film and the end of its round.</summary>
    protected override void InitTimer()
    {
        ResumeTimer();
        if (IsEverythingClaimed && IsTimerActive())
            OnOfferCompleted();
    }

    protected override int GetOfferTime() => Settings?.offerTimerSeconds ?? 0;

    protected override int GetCulldownTime() => Settings?.offerCulldownSeconds ?? 0;

    private bool HasRewards()
    {
        if (offerData.rewardsList.Count == 0)
            Log.Once(LogLevel.Error, $"{GetOfferId()} has no rewards, so it never begins");
        return offerData.rewardsList.Count > 0;
    }
}
