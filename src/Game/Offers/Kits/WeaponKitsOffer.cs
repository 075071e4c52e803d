namespace Korvath;

/// <summary>Offers kits of weapons in turn, those that suit the player's level and their neighbours.</summary>
public partial class WeaponKitsOffer : AbstractRecurringOffer
{
    private const string _timerSaveKey = "WeaponKitsTimer";

    /// <summary>All five, by rising rank: a kit's place is its rank, and its number in the store.</summary>
    public List<WeaponKitOfferData> offerDataList = [];

    public static WeaponKitsOffer? Instance => SceneInstance<WeaponKitsOffer>.Get();

    /// <summary>Some kit that is shown is cheaper.</summary>
    public bool sale { get; private set; }

    /// <summary>The player owns a kit of the present turn.</summary>
    public static bool anyActualWeaponKitPurchased => Instance.OrNone()?._anyActualWeaponKitPurchased == true;

    protected override string TimerKey => _timerSaveKey;

    protected override string CulldownKey => "WeaponKitsCulldown";

    protected override string WindowTag => "WeaponKitsOfferWindow";

    protected override AbstractOfferButtonContainer? Container => SceneInstance<WeaponKitsOfferButtonContainer>.Get();

    private static WeaponSetOfferItem Times => _playerOfferSettingsData?.weaponSetOfferSettings ?? new WeaponSetOfferItem();

    public override string GetOfferId() => "WeaponKitsOffer";

    public override int GetPriority() => Times.priority;

    /// <summary>If the next turn has no kit to sell, it is skipped, and nothing is offered at this arrival.</summary>
    public override bool CanActivate()
    {
        if (offerTimer is null || _playerOfferSettingsData is null)
            return false;
        if (!HasKitToSell(stepDelta: 1))
        {
            if (!IsOfferActive())
                SkipTurn();
            return false;
        }
        var isTriggered = _playerData.IsWeaponKitOfferTriggered.Value;
        var isStoryDone = LocationManager.Instance.OrNone()?.IsStoryModeWaves(LocationGroupType.Classic, 1) == false;
        var isFree = !IsCulldownActive() && !IsTimerActive() || _playerData.PreviousShowedWeaponKitOfferID.Value != GetActualWeaponKitID();
        if (_configManager?.CanShowOfferWindowOnSale(OfferType.WeaponKit) != true && !((isTriggered || isStoryDone) && isFree))
            return false;
        if (isTriggered || isStoryDone)
            showTriggerId = isTriggered ? 1 : 2;
        return true;
    }

    public override void ActivateOffer()
    {
        base.ActivateOffer();
        if (GetActualWeaponKit() is not { } kit)
            return;
        var isBigSale = IsBigSaleNow;
        if (isBigSale)
            _playerData.SetBigSaleTimer(_timerSaveKey, true);
        Run(isBigSale ? kit.bigSaleTimerSeconds : GetOfferTime());
        PlayerDataManager.Data.Locations.FreeModeWavesCombo = 0;
        _playerData.IsWeaponKitOfferStoryMode.Value = GameplayManager.Instance.OrNone()?.mission is StoryMission;
        _playerData.PreviousShowedWeaponKitOfferID.Value = GetActualWeaponKitID();
        var turn = _playerData.WeaponKitOfferMainCyleStepId;
        _playerData.ShownWeaponKitTurn.Value = turn.Value = turn.Value >= Cycle.Count ? 1 : turn.Value + 1;
        _playerData.IsWeaponKitOfferTriggered.Value = true;
        _playerData.WeaponKitExtraOfferTriggerStepId.Increase();
    }

    public override void OpenWindow()
    {
        HideOtherUI();
        UIManager.WeaponKitsOfferWindow().OrNone()?.Init(GetActualWeaponKitWrappedList(stepDelta: 0));
        base.OpenWindow();
    }

    public override void OnOfferCompleted()
    {
        base.OnOfferCompleted();
        _playerData.SetBigSaleTimer(_timerSaveKey, false);
        _playerData.IsWeaponKitOfferShowedAgain.Value = false;
    }

    /// <summary>Gives a kit. The caller saves.</summary>
    public void PurchaseWeaponKit(int index, bool firstPurchase)
    {
        if (index < 0 || index >= offerDataList.Count)
            return;
        offerDataList[index].GiveContents(firstPurchase);
        _playerData.SetWeaponKitPurchased(index, true);
        ReportTrigger((WeaponSetType)index);
        if (firstPurchase)
            OnOfferCompleted();
        UpdateShops();
        offerButtonView?.SetSale();
    }

    protected override int GetOfferTime() => sale ? Times.discountOfferTimerSeconds : Times.offerTimerSeconds;

    protected override int GetCulldownTime() => Times.offerCulldownSeconds;

    protected override void OnCreated()
    {
        base.OnCreated();
        PlayerGroupManager.Instance.OrNone()?.onPlayerLoyalityTypeChanged.Add(RestartCycle);
    }

    protected override void OnStarted()
    {
        FollowFights();
        StartRoutine(BeginWhenReady());
    }

    protected override void OnDestroyed()
    {
        PlayerGroupManager.Instance.OrNone()?.onPlayerLoyalityTypeChanged.Remove(RestartCycle);
        LeaveFights();
        base.OnDestroyed();
    }

    protected override void OnOfferCulldownEnded()
    {
        base.OnOfferCulldownEnded();
        ResetTriggers();
    }

    private static void RestartCycle() => _playerData.WeaponKitOfferMainCyleStepId.ResetValue();

    private static void SkipTurn()
    {
        var turn = _playerData.WeaponKitOfferMainCyleStepId;
        turn.Value = turn.Value > Cycle.Count ? 1 : turn.Value + 1;
    }

    private IEnumerator<Wait> BeginWhenReady()
    {
        yield return Wait.Until(CanGiveGoods);
        var isNothingLeft = !HasKitToSell(stepDelta: 0); // the call also sets whether the turn is a sale, which decides how long it lasts
        ResumeTimer();
        if (_playerData.IsBigSaleTimer(_timerSaveKey) && IsTimerActive())
            offerTimer!.SetTimer(GetActualWeaponKit()?.bigSaleTimerSeconds ?? 0, reset: false);
        offerButtonView?.SetSale();
        if (IsTimerActive() && isNothingLeft || _playerData.IsBigSaleTimer(_timerSaveKey) && !IsBigSaleNow)
            OnOfferCompleted();
        CheckPendingRewards();
    }

    private void CheckPendingRewards()
    {
        var changed = false;
        for (var kit = 0; kit < offerDataList.Count; kit++)
        {
            var (isPurchased, isOwed) = (offerDataList[kit].IsPurchased, _playerData.IsWeaponKitOfferRewardPending(kit));
            if (!isPurchased && !isOwed)
                continue;
            PurchaseWeaponKit(kit, firstPurchase: !isPurchased);
            _playerData.SetWeaponKitOfferRewardPending(kit, false);
            changed = true;
        }
        if (changed)
            _ = IAPManager.Keep();
    }

    private void ReportTrigger(WeaponSetType kit)
    {
        var isAgain = _playerData.IsWeaponKitOfferShowedAgain.Value;
        if (isAgain ? CheckShowAgainTriggerId() : CheckShowTriggerId())
            UniversalEventManager.Instance.OrNone()?.AddEvent(
                $"Offer: {kit}Set.{(sale ? "Sale." : "")}{(isAgain ? "ShowAgain" : "Show")}.Trigger{(isAgain ? showAgainTriggerId : showTriggerId)}.ToBuy");
    }
}
