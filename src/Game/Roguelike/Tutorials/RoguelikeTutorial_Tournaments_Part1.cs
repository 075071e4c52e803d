namespace Korvath;

/// <summary>How one gets points, told in the invitation to the first tournament.</summary>
public class RoguelikeTutorial_Tournaments_Part1 : ContestTutorial
{
    protected override string StageEvent => "Tutorial_Roguelike_Tournaments";

    protected override string Element => ElementIds.ConfirmationTournament;

    protected override string Text => MultiLanguages.ROGUELIKE_TUTORIAL_TOURNAMENTS_2;

    /// <summary>He has understood, and is on his way to the first points.</summary>
    public static void ReportRun() => new RoguelikeTutorial_Tournaments_Part1().ReportInRun(2);

    public override string GetStageEventName() => "Tournament";

    protected override void MarkAsCompleted() => Saved.RoguelikeTournamentsTutorialPart1Completed = true;
}
