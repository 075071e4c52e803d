namespace Korvath;

/// <summary>The gears found in this level.</summary>
public class BattleDetailsCountView : AbstractDetailsCountView
{
    protected override bool GetShowState() => Mission is not (BaseMission or RoguelikeMission) || TutorialManager.isStartTutorialBattle;

    protected override void OnStarted() => PlayerLocalDataController.Instance.playerLootTemp.AddListenerAndRun(this, SetCountText);
}
