namespace Korvath;

/// <summary>The wheels of the time machine: bought and installed by the player's own hand, with gears that he has by then.</summary>
public class CarTutorial : FeatureTutorial
{
    /// <summary>Its stages in their order. Code and content name them; records hold the numbers.</summary>
    public static class Stage
    {
        public const int Talk = 1;
        public const int WayToMachine = 2;
        public const int Buy = 3;
        public const int Install = 4;
    }

    private const int Wheels = (int)CarDetailType.Wheels;

    private static CarBuildManager? Car => CarBuildManager.Instance.OrNone();

    protected override string StageEvent => "Tutorial_Wheels";

    protected override int StageWithoutTarget => Stage.WayToMachine;

    public override string GetStageEventName() => "Wheels";

    /// <summary>The task has told him enough: it is over when he comes home from elsewhere.</summary>
    public override void OnPlayerMoved()
    {
        if (stage < Stage.WayToMachine)
            Cancel();
        else if (GameplayManager.IsPlayerOnBase())
            Finish();
        else
            EndTask();
    }

    public override void Finish()
    {
        Report(3);
        base.Finish();
        _guiManager?.CloseCarDetailsWindow();
    }

    protected override void MarkAsCompleted() => Saved.CarTutorialCompleted = true;

    protected override bool HasHappened() => stage switch
    {
        Stage.WayToMachine => UIManager.IsActiveWindow("CarDetailsWindow"),
        Stage.Buy => Car?.IsDetailCollected(Wheels) == true,
        Stage.Install => Car?.IsDetailShown(Wheels) == true,
        _ => false,
    };

    protected override bool ShowStage()
    {
        switch (stage)
        {
            case Stage.Talk:
                Say(TutorialAssistantType.Mechanic, MultiLanguages.CAR_TUTORIAL_1, SoundKeys.TUTORIAL_CAR_WHEELS_JINGLE, delay: 1);
                return Report(1);
            case Stage.WayToMachine:
                Ask("CAR_TUTORIAL_2", TutorialPlaces.TimeMachine);
                return LetGo();
            case Stage.Buy:
                Car?.GrantNextPart();
                return PointInWindow(ElementIds.CarDetailBuyButton, "CAR_TUTORIAL_3", shade: true) && Hold() && Report(2);
            case Stage.Install:
                return PointInWindow(ElementIds.CarDetailInstallButton, "CAR_TUTORIAL_4", shade: true, delay: 1) && Hold();
            default:
                return End();
        }
    }
}
