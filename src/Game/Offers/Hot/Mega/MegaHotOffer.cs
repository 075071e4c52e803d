namespace Korvath;

/// <summary>Makes a pack of money both larger and cheaper for those who haven't bought any, between two hot offers.</summary>
public class MegaHotOffer : AbstractRecurringOffer
{
    /// <summary>The offer comes only once a story level above this one is open.</summary>
    private const int LevelBefore = 5;

    public MegaHotOfferData offerData;

    public static MegaHotOffer? Instance => SceneInstance<MegaHotOffer>.Get();

    protected override string TimerKey => "MegaHotOfferTimer";

    protected override string CulldownKey => "MegaHotOfferCulldown";

    protected override string WindowTag => "MegaHotOfferWindow";

    protected override AbstractOfferButtonContainer? Container => SceneInstance<MegaHotOfferButtonContainer>.Get();

    private static MegaHotOfferItem Times => _playerOfferSettingsData?.megaHotOfferSettings ?? new MegaHotOfferItem();

    public InAppMoneyData? GetActualMoneyPack() => offerData.GetActualMoneyPack(_playerData.LastHotOfferId.Value);

    public int GetOfferMoneyBonus() => GetActualMoneyPack()?.megaHotOfferBonusMoneyCount ?? 0;

    public override string GetOfferId() => "MegaHotOffer";

    public override int GetPriority() => Times.priority;

    public override bool CanActivate()
    {
        if (!IsPastFirstLessons || !IsActualPlayerGroupTrigger() || !IsLocationOpenedTrigger() || _playerData.LastHotOfferId.Value <= 0
            || HotOffer.Instance.OrNone()?.IsOfferActive() == true || IsResting || _configManager?.IsBigSaleNow() == true || GetActualMoneyPack() is null)
            return false;
        showTriggerId = 1;
        return true;
    }

    public override void ActivateOffer()
    {
        base.ActivateOffer();
        Run(GetOfferTime());
    }

    public override void OpenWindow()
    {
        if (GetActualMoneyPack() is { } pack)
            UIManager.MegaHotOfferWindow().OrNone()?.Init(pack);
        base.OpenWindow();
    }

    public override void OnOfferCompleted()
    {
        base.OnOfferCompleted();
        BankWindow.Instance.OrNone()?.UpdateView();
    }

    /// <summary>Its pack has been bought and given.</summary>
    public void OnPackPurchased(InAppMoneyData pack)
    {
        UniversalEventManager.Instance.OrNone()?.AddEvent($"Offer: Mega.MoneyPack{pack.id}.Buy.Success");
        if (CheckShowTriggerId())
            UniversalEventManager.Instance.OrNone()?.AddEvent($"Offer: Mega.MoneyPack{pack.id}.Show.Trigger{showTriggerId}.ToBuy");
        SendBuyAnalytics(isValid: true);
        if (IsOfferActive())
            OnOfferCompleted();
    }

    protected override int GetOfferTime() => Times.offerTimerSeconds;

    protected override int GetCulldownTime() => Times.offerCulldownSeconds;

    protected override void InitTimer() => ResumeTimer();

    private static bool IsActualPlayerGroupTrigger() => PlayerGroupManager.Instance.OrNone()?.playerLoyalityType < PlayerLoyalityType.Paying;

    private static bool IsLocationOpenedTrigger() => LocationManager.Instance.OrNone()?.GetSerialNumberOfLastOpenedLevel() > LevelBefore;
}
