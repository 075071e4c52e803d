namespace Korvath;

/// <summary>Offers a pack of money that is larger or cheaper for a while. After some of these all packs come at once.</summary>
public partial class HotOffer : AbstractRecurringOffer
{
    private const string _extraWindowTag = "ExtraHotOfferWindow";

    public MoneyInAppsList inappsDataList;

    /// <summary>The packs of the large form, in their order there.</summary>
    public List<InAppMoneyData> extraOfferInappsList = [];

    private readonly ShortageWatch _shortage;

    public HotOffer() => _shortage = new ShortageWatch(this, () => _isShopOpened);

    public static HotOffer? Instance => SceneInstance<HotOffer>.Get();

    protected override string TimerKey => "HotOfferTimer";

    protected override string CulldownKey => "HotOfferCulldown";

    protected override string WindowTag => "HotOfferWindow";

    protected override AbstractOfferButtonContainer? Container => SceneInstance<HotOfferButtonContainer>.Get();

    private static HotOfferItem Times => _playerOfferSettingsData?.hotOfferSettings ?? new HotOfferItem();

    public override string GetOfferId() => IsExtraHotOffer() ? "ExtraHotOffer" : "HotOffer";

    public override int GetPriority() => Times.priority;

    public override bool CanActivate()
    {
        if (!HasPacks() || IsResting || !IsPastFirstLessons || _configManager?.IsBigSaleNow() == true
            || PlayerDataManager.Data.SessionNumber < Times.offerStartSessionNumber)
            return false;
        showTriggerId = 1;
        return true;
    }

    public override void ActivateOffer()
    {
        base.ActivateOffer();
        if (!IsExtraHotOffer())
        {
            (AreFirstStepsNow ? _playerData.HotOfferFirstStepsStepId : _playerData.HotOfferMainCycleStepId).Increase();
            _playerData.LastHotOfferId.Value = GetPackId();
            _playerData.IsLastHotOfferOnSale.Value = sale;
        }
        Run(GetOfferTime());
    }

    public override void OpenWindow()
    {
        if (IsExtraHotOffer())
            UIManager.ExtraHotOfferWindow().OrNone()?.Init(extraOfferInappsList);
        else if (GetActualMoneyPack() is { } pack)
            UIManager.HotOfferWindow().OrNone()?.Init(pack, sale);
        base.OpenWindow();
    }

    public override void CloseWindow()
    {
        CloseOwn(WindowTag);
        CloseOwn(_extraWindowTag);
    }

    public override void OnOfferCompleted()
    {
        var wasExtra = IsExtraHotOffer();
        base.OnOfferCompleted();
        BankWindow.Instance.OrNone()?.UpdateView();
        _playerData.IsHotOfferShowedAgain.Value = false;
        CountTowardsExtra(wasExtra);
    }

    public override bool CanShowWindowAgain()
    {
        if (!IsOfferActive() || _playerData.IsHotOfferShowedAgain.Value)
            return false;
        var trigger = _shortage.FindTrigger();
        if (trigger == ShortageWatch.None)
            return false;
        showAgainTriggerId = trigger;
        return true;
    }

    public override void ShowWindowAgain()
    {
        _playerData.IsHotOfferShowedAgain.Value = true;
        OpenWindow();
    }

    /// <summary>A pack of this offer has been bought and given.</summary>
    public void OnPackPurchased(InAppMoneyData pack)
    {
        if (UniversalEventManager.Instance is { } events)
        {
            events.AddEvent(IsExtraHotOffer() ? $"Offer: Extra.MoneyPack{pack.id}.Show.Buy.Success" : $"Hot: MoneyPack{pack.id}.Buy.Success");
            var form = $"Offer: {(sale ? "Sale" : "Bonus")}.MoneyPack{pack.id}";
            var isAgain = _playerData.IsHotOfferShowedAgain.Value;
            if (isAgain ? CheckShowAgainTriggerId() : CheckShowTriggerId())
                events.AddEvent(form + (isAgain ? $".ShowAgain.Trigger{showAgainTriggerId}.ToBuy" : $".Show.Trigger{showTriggerId}.ToBuy"));
            events.AddEvent($"{form}.{(BankWindow.Instance.Exists() ? "Hot" : "Window")}.Buy.Success");
        }
        SendBuyAnalytics(isValid: true);
        if (IsOfferActive()) // its time may have run out while the store asked
            OnOfferCompleted();
    }

    protected override int GetOfferTime() => sale || IsExtraHotOffer() ? Times.discountOfferTimerSeconds : Times.bonusOfferTimerSeconds;

    protected override int GetCulldownTime() => Times.offerCulldownSeconds;

    protected override void InitTimer()
    {
        ResumeTimer();
        if (!offerTimer!.IsTimerActivated)
            return;
        if (!_playerData.IsLastHotOfferOnSale.IsValueStored())
        {
            GetPackId(); // earlier versions didn't store whether it is a sale; this finds it out from the player's place in the cycle
            _playerData.IsLastHotOfferOnSale.Value = sale;
        }
        sale = _playerData.IsLastHotOfferOnSale.Value; // a sale runs for another time than a bonus
        offerTimer.SetTimer(GetOfferTime(), reset: false);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        _shortage.Begin();
        PlayerGroupManager.Instance.OrNone()?.onPlayerLoyalityTypeChanged.Add(RestartCycles);
    }

    protected override void OnDestroyed()
    {
        _shortage.End();
        PlayerGroupManager.Instance.OrNone()?.onPlayerLoyalityTypeChanged.Remove(RestartCycles);
        base.OnDestroyed();
    }

    protected override void OnPlayerBaseEntered()
    {
        base.OnPlayerBaseEntered();
        _shortage.OnPlayerBaseEntered();
    }
}
