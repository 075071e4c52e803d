namespace Korvath;

/// <summary>All of one currency with which the player can pay in a camp of a run.</summary>
public abstract class AbstractCampCountView : AbstractMoneyCountView
{
    private const float RiseTime = 2;
    private const float FallTime = 1;

    private double _shownAt = double.NegativeInfinity;

    protected abstract EventValue<int> Purse { get; }

    /// <summary>What the run has brought. The number goes on from there when he arrives, so he sees his savings join it.</summary>
    protected abstract EventValue<int> Gains { get; }

    protected override bool GetShowState() => Mission is RoguelikeBaseMission;

    protected override void OnShow()
    {
        base.OnShow();
        _shownAt = Time.Now;
        CurrentMoneyCount = Gains.Value;
        RollTo(Purse.Value, RiseTime);
    }

    protected override void OnStarted()
    {
        base.OnStarted();
        CurrentMoneyCount = Purse.Value;
        Purse.AddListenerAndRun(this, now => RollTo(now, now > CurrentMoneyCount ? RiseTime : FallTime));
    }

    protected override Tween? RollTo(int money, float seconds) =>
        base.RollTo(money, seconds)?.Delay((float)Math.Max(0, _shownAt + RoguelikeBaseMission.TimeToLook - Time.Now));
}
