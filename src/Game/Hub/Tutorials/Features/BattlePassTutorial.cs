namespace Korvath;

/// <summary>The first prize of the pass, which the player takes himself.</summary>
public class BattlePassTutorial : FeatureTutorial
{
    /// <summary>Its stages in their order. Code and content name them; records hold the numbers.</summary>
    public static class Stage
    {
        public const int OpenPrize = 1;
        public const int TakePrize = 2;
    }

    protected override string StageEvent => "Tutorial_BattlePass";

    protected override int StageWithoutTarget => Stage.OpenPrize;

    public override string GetStageEventName() => "BattlePass";

    /// <summary>The next level is offered to him another time: now he looks at his prize.</summary>
    public override void Finish()
    {
        Report(3);
        base.Finish();
        PlayerLocalDataController.Instance.IsBattlePassOfferDue.Value = true;
    }

    protected override void MarkAsCompleted() => Saved.BattlePassTutorialCompleted = true;

    protected override bool HasHappened() => stage == Stage.OpenPrize && UIManager.IsActiveWindow("BattlePassRewardWindow");

    protected override bool ShowStage()
    {
        switch (stage)
        {
            case Stage.OpenPrize when !UIManager.IsActiveWindow("BattlePassMainWindow"):
                Cancel();
                return true;
            case Stage.OpenPrize:
                return PointInWindow(ElementIds.BattlePassMain_ClaimButton, "BP_TUTORIAL_1") && Hold() && Report(1);
            case Stage.TakePrize:
                return PointInWindow(ElementIds.BattlePassReward_ClaimButton) && Hold() && Report(2);
            default:
                return End();
        }
    }
}
