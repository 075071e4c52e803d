namespace Korvath;

/// <summary>The coins earned in this location of a run.</summary>
public class BattleRCoinCountView : AbstractMoneyCountView
{
    private static int _currentMoneyCount;

    protected override int CurrentMoneyCount { get => _currentMoneyCount; set => _currentMoneyCount = value; }

    protected override bool GetShowState() => Mission is RoguelikeMission and not RoguelikeBaseMission || !GameplayManager.Instance.Exists();

    protected override void OnStarted()
    {
        base.OnStarted();
        PlayerLocalDataController.Instance.rCoinTemp.AddListenerAndRun(this, coins => RollTo(coins, 0.5f));
    }
}
