namespace Korvath;

/// <summary>The money earned in this level.</summary>
public class BattleMoneyCountView : AbstractMoneyCountView
{
    private static int _currentMoneyCount;

    protected override int CurrentMoneyCount { get => _currentMoneyCount; set => _currentMoneyCount = value; }

    protected override bool GetShowState() => Mission is not (BaseMission or RoguelikeBaseMission) || TutorialManager.isStartTutorialBattle;

    protected override void OnStarted()
    {
        base.OnStarted();
        PlayerLocalDataController.Instance.playerMoneyTemp.AddListenerAndRun(this, money => RollTo(money, money > _currentMoneyCount ? 2 : 1));
    }
}
