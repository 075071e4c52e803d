namespace Korvath;

/// <summary>All of one currency with which the player can pay in a camp of a run.</summary>
public abstract class AbstractCampCountView : AbstractMoneyCountView
{
    private const float RiseTime = 2;
    private const float FallTime = 1;

    protected abstract EventValue<int> Purse { get; }

    protected override bool GetShowState() => Mission is RoguelikeBaseMission;

    protected override void OnStarted()
    {
        base.OnStarted();
        CurrentMoneyCount = Purse.Value;
        Purse.AddListenerAndRun(this, now => RollTo(now, now > CurrentMoneyCount ? RiseTime : FallTime));
    }
}
