namespace Korvath;

/// <summary>The first prize of the pass, which the player takes himself.</summary>
public class BattlePassTutorial : FeatureTutorial
{
    protected override string StageEvent => "Tutorial_BattlePass";

    protected override int StageWithoutTarget => 1;

    public override string GetStageEventName() => "BattlePass";

    /// <summary>The next level is offered to him another time: now he looks at his prize.</summary>
    public override void Finish()
    {
        Report(3);
        base.Finish();
        PlayerLocalDataController.Instance.IsBattlePassOfferDue.Value = true;
    }

    protected override void MarkAsCompleted() => Saved.BattlePassTutorialCompleted = true;

    protected override bool HasHappened() => stage == 1 && UIManager.IsActiveWindow("BattlePassRewardWindow");

    protected override bool ShowStage()
    {
        switch (stage)
        {
            case 1 when !UIManager.IsActiveWindow("BattlePassMainWindow"):
                Cancel();
                return true;
            case 1:
                return PointInWindow(ElementIds.BattlePassMain_ClaimButton, "BP_TUTORIAL_1") && Hold() && Report(1);
            case 2:
                return PointInWindow(ElementIds.BattlePassReward_ClaimButton) && Hold() && Report(2);
            default:
                return End();
        }
    }
}
