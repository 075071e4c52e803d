namespace Korvath;

/// <summary>The same once more, for races that introduce themselves in two parts. Nothing begins it: the first part says all.</summary>
public class RoguelikeTutorial_Races_Part2 : ContestTutorial
{
    protected override string StageEvent => "Tutorial_Roguelike_Races";

    protected override string Element => ElementIds.RaceView;

    protected override string Text => MultiLanguages.ROGUELIKE_TUTORIAL_RACES_1;

    public override string GetStageEventName() => "Race";

    public override void Finish()
    {
        base.Finish();
        if (!RoguelikeModeWindow.Instance.Exists())
            return;
        _guiManager?.HideGUI(isDead: false);
        _guiManager?.HideHUD();
    }

    protected override void MarkAsCompleted() => Saved.RoguelikeRacesTutorialCompleted = true;
}
