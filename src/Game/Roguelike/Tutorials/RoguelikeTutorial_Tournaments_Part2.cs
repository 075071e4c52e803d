namespace Korvath;

/// <summary>What the places are worth, told before the board of the first tournament.</summary>
public class RoguelikeTutorial_Tournaments_Part2 : ContestTutorial
{
    protected override string StageEvent => "Tutorial_Roguelike_Tournaments";

    protected override string Element => ElementIds.LeaderboardView;

    protected override string Text => MultiLanguages.ROGUELIKE_TUTORIAL_TOURNAMENTS_3;

    /// <summary>The second is the run between the two parts.</summary>
    protected override int FirstStep => 3;

    public override string GetStageEventName() => "Tournament";

    /// <summary>The hall goes on with what comes next.</summary>
    public override void Finish()
    {
        PlayerLocalDataController.Instance.RoguelikeTutorialEnterCount.ResetValue();
        base.Finish();
        if (RoguelikeModeWindow.Instance.OrNone() is not { } hall)
            return;
        hall.UpdateAction();
        ReportInRun(4);
    }

    protected override void MarkAsCompleted() => Saved.RoguelikeTournamentsTutorialPart2Completed = true;
}
