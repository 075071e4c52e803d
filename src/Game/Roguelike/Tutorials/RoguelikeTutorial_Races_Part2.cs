namespace Korvath;

/// <summary>Spare: the first part says all, so nothing begins it. The same once more, for races that introduce themselves in two parts.</summary>
public class RoguelikeTutorial_Races_Part2 : ContestTutorial
{
    protected override string StageEvent => "Tutorial_Roguelike_Races";

    protected override string Element => ElementIds.RaceView;

    protected override string Text => MultiLanguages.ROGUELIKE_TUTORIAL_RACES_1;

    public override string GetStageEventName() => "Race";

    protected override void MarkAsCompleted() => Saved.RoguelikeRacesTutorialCompleted = true;
}
