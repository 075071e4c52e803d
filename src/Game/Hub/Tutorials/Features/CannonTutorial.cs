namespace Korvath;

/// <summary>The hall behind the blue door, and the foot on which the cannon will stand.</summary>
public class CannonTutorial : FeatureTutorial
{
    private const int Foot = (int)CannonDetailType.Base;
    private const int StageOfWay = 2;
    private const int LastStage = 6;

    private static CannonBuildManager? Cannon => CannonBuildManager.Instance.OrNone();

    protected override string StageEvent => "Tutorial_Cannon";

    protected override int StageWithoutTarget => StageOfWay;

    public override string GetStageEventName() => "Cannon";

    /// <summary>Once it has come to its end there is nothing more to tell.</summary>
    public override void Start(string? paramName)
    {
        isActiveNow = true;
        BeginStage(stage < LastStage ? 1 : LastStage);
    }

    protected override void MarkAsCompleted() => Saved.CannonTutorialCompleted = true;

    protected override bool HasHappened() => stage switch
    {
        2 => UIManager.IsActiveWindow("CannonDetailsWindow"),
        3 => Cannon?.IsDetailCollected(Foot) == true,
        4 => Cannon?.IsDetailShown(Foot) == true,
        _ => false,
    };

    protected override bool ShowStage()
    {
        switch (stage)
        {
            case 1:
                Say(TutorialAssistantType.Gunsmith, $"{MultiLanguages.CANNON_TUTORIAL_1}\n{MultiLanguages.CANNON_PLAN}", SoundKeys.TUTORIAL_CAR_WHEELS_JINGLE);
                return true;
            case StageOfWay:
                Ask("CANNON_TUTORIAL_3", TutorialPlaces.HangarCommandPost);
                return LetGo() && ReportAsQuestion(1);
            case 3:
                Cannon?.GrantNextPart();
                return PointInWindow(ElementIds.CannonDetailBuyButton, "CANNON_TUTORIAL_4", shade: true) && Hold() && ReportAsQuestion(2);
            case 4:
                return PointInWindow(ElementIds.CannonDetailInstallButton, "CANNON_TUTORIAL_5", shade: true, delay: 1) && Hold();
            case 5:
                _guiManager?.CloseCannonDetailsWindow();
                Say(TutorialAssistantType.Gunsmith, MultiLanguages.CANNON_TUTORIAL_6, SoundKeys.TUTORIAL_WORKSHOP_JINGLE, delay: 1);
                return LetGo() && ReportAsQuestion(3);
            default:
                return End();
        }
    }
}
