namespace Korvath;

/// <summary>The way to the ring, and what it costs to go through.</summary>
public class RoguelikeTutorial_Part1 : FeatureTutorial
{
    protected override string StageEvent => "Tutorial_Roguelike_Part1";

    public override string GetStageEventName() => "Roguelike";

    public override void Cancel()
    {
        base.Cancel();
        RoguelikeTutorialZone.Instance.OrNone()?.ResetTrigger();
    }

    /// <summary>The hall of runs stays open, and the controls come back with its end.</summary>
    public override void Finish()
    {
        base.Finish();
        if (UIManager.IsActiveWindow("RoguelikeModeWindow"))
            _guiManager?.HideGUI(isDead: false);
    }

    protected override void MarkAsCompleted() => Saved.RoguelikeTutorialPart1Completed = true;

    protected override bool HasHappened() => stage == 1 && UIManager.IsActiveWindow("RoguelikeModeWindow");

    protected override bool ShowStage()
    {
        switch (stage)
        {
            case 1:
                Ask("ROGUELIKE_TUTORIAL_PART1_1", TutorialPlaces.RoguelikePortal);
                return LetGo() && ReportAsQuestion(4);
            case 2:
                Say(TutorialAssistantType.Gunsmith, MultiLanguages.ROGUELIKE_TUTORIAL_PART1_2, SoundKeys.TUTORIAL_AREA_SELECT);
                return Hold() && ReportAsQuestion(5);
            default:
                return Sound(SoundKeys.TUTORIAL_AREA_DESELECT) && End();
        }
    }
}
