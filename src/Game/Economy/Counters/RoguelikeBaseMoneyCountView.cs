namespace Korvath;

/// <summary>All money with which the player can pay in a camp of a run.</summary>
public class RoguelikeBaseMoneyCountView : AbstractMoneyCountView
{
    private const float RiseTime = 2;
    private const float FallTime = 1;

    private static int _currentMoneyCount;

    protected override int CurrentMoneyCount { get => _currentMoneyCount; set => _currentMoneyCount = value; }

    protected override bool GetShowState() => Mission is RoguelikeBaseMission;

    protected override void OnStarted()
    {
        base.OnStarted();
        var money = PlayerLocalDataController.Instance.SharedPlayerMoneyTemp;
        _currentMoneyCount = money.Value;
        money.AddListenerAndRun(this, now => RollTo(now, now > _currentMoneyCount ? RiseTime : FallTime));
    }
}
