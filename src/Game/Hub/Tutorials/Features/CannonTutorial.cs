namespace Korvath;

/// <summary>The hall behind the blue door, and the foot on which the cannon will stand.</summary>
public class CannonTutorial : FeatureTutorial
{
    /// <summary>Its stages in their order. Code and content name them; records hold the numbers.</summary>
    public static class Stage
    {
        public const int Talk = 1;
        public const int WayToCannon = 2;
        public const int Buy = 3;
        public const int Install = 4;
        public const int Thanks = 5;
        public const int End = 6;
    }

    private const int Foot = (int)CannonDetailType.Base;

    private static CannonBuildManager? Cannon => CannonBuildManager.Instance.OrNone();

    protected override string StageEvent => "Tutorial_Cannon";

    protected override int StageWithoutTarget => Stage.WayToCannon;

    /// <summary>He has turned to the map, and the hint would lie over that.</summary>
    protected override bool HasLostTarget => base.HasLostTarget || stage == Stage.Buy && LevelMapWindow.Instance.Exists();

    /// <summary>His gears may be meant for the time machine.</summary>
    public override bool LetsLeave => stage is Stage.WayToCannon or Stage.Buy;

    public override string GetStageEventName() => "Cannon";

    /// <summary>Once it has come to its end there is nothing more to tell.</summary>
    public override void Start(string? paramName)
    {
        isActiveNow = true;
        BeginStage(stage < Stage.End ? Stage.Talk : Stage.End);
    }

    /// <summary>Who goes elsewhere has other plans, and other places wait for the end of this. The cannon's door speaks of it again.</summary>
    public override void OnPlaceEntered(AbstractZoneTrigger place)
    {
        if (stage != Stage.WayToCannon || place is HangarDoorTrigger)
            return;
        Cancel();
        CannonTutorialZone.Instance.OrNone()?.SetZoneTriggered();
        _guiManager?.ShowOfferButtons();
    }

    public override void Finish()
    {
        base.Finish();
        CannonDetailsTrigger.Instance.OrNone()?.GoOn();
    }

    protected override void MarkAsCompleted() => Saved.CannonTutorialCompleted = true;

    protected override bool HasHappened() => stage switch
    {
        Stage.WayToCannon => UIManager.IsActiveWindow("CannonDetailsWindow") && !LevelMapWindow.Instance.Exists(),
        Stage.Buy => Cannon?.IsDetailCollected(Foot) == true,
        Stage.Install => Cannon?.IsDetailShown(Foot) == true,
        _ => false,
    };

    protected override bool ShowStage()
    {
        switch (stage)
        {
            case Stage.Talk:
                Say(TutorialAssistantType.Gunsmith, $"{MultiLanguages.CANNON_TUTORIAL_1}\n{MultiLanguages.CANNON_PLAN}", SoundKeys.TUTORIAL_CAR_WHEELS_JINGLE);
                return true;
            case Stage.WayToCannon:
                Ask("CANNON_TUTORIAL_3", TutorialPlaces.HangarCommandPost);
                return LetGo() && ReportAsQuestion(1);
            case Stage.Buy:
                Cannon?.GrantNextPart();
                // It costs all his gears, for which he may have other plans.
                return PointInWindow(ElementIds.CannonDetailBuyButton, "CANNON_TUTORIAL_4", isFree: true) && LetGo() && ReportAsQuestion(2);
            case Stage.Install:
                return PointInWindow(ElementIds.CannonDetailInstallButton, "CANNON_TUTORIAL_5", shade: true, delay: 1) && Hold();
            case Stage.Thanks:
                _guiManager?.CloseCannonDetailsWindow();
                Say(TutorialAssistantType.Gunsmith, MultiLanguages.CANNON_TUTORIAL_6, SoundKeys.TUTORIAL_WORKSHOP_JINGLE, delay: 1);
                return LetGo() && ReportAsQuestion(3);
            default:
                return End();
        }
    }
}
