namespace Korvath;

// The time of a round, on the trusted clock.
public partial class BattlePassManager
{
    private const string TimerKey = "BattlePassTimer";
    private const string CulldownKey = "BattlePassCulldown";

    public OfferTimer actionTimer { get; private set; } = new();

    public bool IsActive() => actionTimer.timerSeconds > 0;

    /// <summary>Nothing on the ladder waits for the player any more.</summary>
    public bool IsAllRewardsClaimed()
    {
        foreach (var item in config.items)
            if (item.level > 0 && (item.free.HasPreview && !Saved.IsFreeRewardClaimed(item.level) || item.premium.HasPreview && !Saved.IsPremiumRewardClaimed(item.level)))
                return false;
        return true;
    }

    private bool IsComplete => IsMaxLevel() && IsAllRewardsClaimed();

    private void BeginSeason()
    {
        actionTimer = new OfferTimer(TimerKey, CulldownKey, OnTimerEnded, OnCulldownEnded);
        if (actionTimer.IsTimerActivated || !IsComplete)
            actionTimer.SetTimer(config.timerSeconds, reset: !actionTimer.IsTimerActivated);
    }

    private void OnTimerEnded()
    {
        if (config.isFakeTimer && !IsComplete)
        {
            actionTimer.SetTimer(config.timerSeconds, reset: true);
            return;
        }
        actionTimer.ClearTimer();
        actionTimer.ClearCulldown();
        if (UIManager.IsActiveWindow("BattlePassMainWindow"))
            GameGUIManager.Instance.OrNone()?.CloseBattlePassMainWindow();
        if (UIManager.IsActiveWindow("BattlePassResultWindow"))
            GameGUIManager.Instance.OrNone()?.CloseBattlePassResultWindow();
    }

    private static void OnCulldownEnded() { }
}
