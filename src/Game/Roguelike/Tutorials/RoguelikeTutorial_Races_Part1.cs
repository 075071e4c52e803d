namespace Korvath;

/// <summary>Who is first through six places, told in the invitation to the first race.</summary>
public class RoguelikeTutorial_Races_Part1 : ContestTutorial
{
    protected override string StageEvent => "Tutorial_Roguelike_Races";

    protected override string Element => ElementIds.RaceView;

    protected override string Text => MultiLanguages.ROGUELIKE_TUTORIAL_RACES_1;

    public override string GetStageEventName() => "Race";

    protected override void MarkAsCompleted() => Saved.RoguelikeRacesTutorialPart1Completed = Saved.RoguelikeRacesTutorialCompleted = true;
}
