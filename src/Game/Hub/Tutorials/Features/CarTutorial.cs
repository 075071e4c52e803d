namespace Korvath;

/// <summary>The wheels of the time machine: bought and installed by the player's own hand, with gears that he has by then.</summary>
public class CarTutorial : FeatureTutorial
{
    private const int Wheels = (int)CarDetailType.Wheels;
    private const int StageOfWay = 2;

    private static CarBuildManager? Car => CarBuildManager.Instance.OrNone();

    protected override string StageEvent => "Tutorial_Wheels";

    protected override int StageWithoutTarget => StageOfWay;

    public override string GetStageEventName() => "Wheels";

    /// <summary>The task has told him enough: it is over when he comes home from elsewhere.</summary>
    public override void OnPlayerMoved()
    {
        if (stage < StageOfWay)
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
        2 => UIManager.IsActiveWindow("CarDetailsWindow"),
        3 => Car?.IsDetailCollected(Wheels) == true,
        4 => Car?.IsDetailShown(Wheels) == true,
        _ => false,
    };

    protected override bool ShowStage()
    {
        switch (stage)
        {
            case 1:
                Say(TutorialAssistantType.Mechanic, MultiLanguages.CAR_TUTORIAL_1, SoundKeys.TUTORIAL_CAR_WHEELS_JINGLE, delay: 1);
                return Report(1);
            case StageOfWay:
                Ask("CAR_TUTORIAL_2", TutorialPlaces.TimeMachine);
                return LetGo();
            case 3:
                Car?.GrantNextPart();
                return PointInWindow(ElementIds.CarDetailBuyButton, "CAR_TUTORIAL_3", shade: true) && Hold() && Report(2);
            case 4:
                return PointInWindow(ElementIds.CarDetailInstallButton, "CAR_TUTORIAL_4", shade: true, delay: 1) && Hold();
            default:
                return End();
        }
    }
}
