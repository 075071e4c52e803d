namespace Korvath;

/// <summary>The way to the ring, and what it costs to go through.</summary>
public class RoguelikeTutorial_Part1 : FeatureTutorial
{
    /// <summary>Its stages in their order. Code and content name them; records hold the numbers.</summary>
    public static class Stage
    {
        public const int WayToRing = 1;
        public const int Price = 2;
    }

    protected override string StageEvent => "Tutorial_Roguelike_Part1";

    public override bool LetsLeave => stage == Stage.WayToRing;

    public override string GetStageEventName() => "Roguelike";

    public override void Cancel()
    {
        base.Cancel();
        RoguelikeTutorialZone.Instance.OrNone()?.ResetTrigger();
    }

    protected override void MarkAsCompleted() => Saved.RoguelikeTutorialPart1Completed = true;

    protected override bool HasHappened() => stage == Stage.WayToRing && UIManager.IsActiveWindow("RoguelikeModeWindow");

    protected override bool ShowStage()
    {
        switch (stage)
        {
            case Stage.WayToRing:
                Ask("ROGUELIKE_TUTORIAL_PART1_1", TutorialPlaces.RoguelikePortal);
                return LetGo() && ReportAsQuestion(4);
            case Stage.Price:
                Say(TutorialAssistantType.Gunsmith, MultiLanguages.ROGUELIKE_TUTORIAL_PART1_2, SoundKeys.TUTORIAL_AREA_SELECT);
                return Hold() && ReportAsQuestion(5);
            default:
                return Sound(SoundKeys.TUTORIAL_AREA_DESELECT) && End();
        }
    }
}
