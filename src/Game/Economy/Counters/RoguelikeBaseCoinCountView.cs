namespace Korvath;

/// <summary>All coins with which the player can pay in a camp of a run.</summary>
public class RoguelikeBaseCoinCountView : AbstractMoneyCountView
{
    private const float RiseTime = 2;
    private const float FallTime = 1;

    private static int _currentMoneyCount;

    protected override int CurrentMoneyCount { get => _currentMoneyCount; set => _currentMoneyCount = value; }

    protected override bool GetShowState() => Mission is RoguelikeBaseMission;

    protected override void OnStarted()
    {
        base.OnStarted();
        var coins = PlayerLocalDataController.Instance.SharedPlayerCoinTemp;
        _currentMoneyCount = coins.Value;
        coins.AddListenerAndRun(this, now => RollTo(now, now > _currentMoneyCount ? RiseTime : FallTime));
    }
}
