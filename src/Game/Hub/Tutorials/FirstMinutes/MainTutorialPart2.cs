using System.Globalization;

namespace Korvath;

/// <summary>The first level: countdown, planks, a checkpoint, and the way home. Who leaves before, or falls, begins again in the next level,
/// but hears nothing twice.</summary>
public class MainTutorialPart2 : AbstractTutorial
{
    /// <summary>Its stages in their order. Code and content name them; records hold the numbers.</summary>
    public static class Stage
    {
        public const int Countdown = 1;
        public const int FirstWave = 2;
        public const int TalkOfPlanks = 3;
        public const int WayToPlanks = 4;
        public const int Nails = 5;
        public const int NextWave = 6;
        public const int Checkpoint = 7;
        public const int LastWave = 8;
        public const int WayHome = 9;
        public const int End = 10;
    }

    private const int Wheels = (int)CarDetailType.Wheels;

    /// <summary>Seconds after which the tutorial goes on to the next wave without planks, too.</summary>
    private const float TimeForPlanks = 45;

    /// <summary>Seconds for which he is held at the first doorway, unless he nails. For longer it would look as if the game hung.</summary>
    private const float TimeForFirstNail = 2.5f;

    private static readonly Dictionary<int, int> Steps = new() { [Stage.Countdown] = 39, [Stage.TalkOfPlanks] = 40, [Stage.Checkpoint] = 41, [Stage.End] = 42 };

    private double _preparingSince;
    private double _heldUntil;
    private bool _isFreed;

    private static StoryMission? Mission => _gameManager?.mission.OrNone() as StoryMission;

    private bool HasHeardThis => PlayerLocalDataController.Instance.FirstLevelTalk.Value >= stage;

    public override string GetStageEventName() => "Main";

    public override bool OnProcessState()
    {
        if (AbstractCutsceneController.isCutsceneNow || !ProcessStage())
            return true;
        if (Steps.TryGetValue(stage, out var step))
        {
            SendStageAnalytics(step);
            PlayerLocalDataController.Instance.FirstLevelTalk.Value = stage;
        }
        PlayerDataManager.Save();
        if (stage > Stage.WayHome)
            Finish();
        return false;
    }

    public override void UpdateState()
    {
        base.UpdateState();
        if (stage != Stage.Nails || !IsStageShown)
            return;
        if (!_isFreed)
            HoldAtDoorway();
        else if (!PlankPlace.all.Exists(static place => place.IsOffered))
            BeginStage(Stage.WayToPlanks);
    }

    public override void Finish()
    {
        Saved.MainTutorialPart2Completed = true;
        base.Finish();
    }

    /// <summary>The barn has more than one side, and who sees the mark through its wall looks for a door there.</summary>
    protected override bool LeadsAroundCorners => stage == Stage.WayToPlanks;

    protected override bool HasHappened() => stage switch
    {
        Stage.Countdown => Mission is { isWaveActive: true },
        Stage.FirstWave => _gameManager?.levelResultData.battleWavesPassed > 0,
        Stage.TalkOfPlanks => Mission is { isWaveActive: true },
        Stage.WayToPlanks or Stage.Nails => PlankPlace.all.Exists(static place => place.IsBoardedUp) || Time.Now - _preparingSince > TimeForPlanks,
        Stage.NextWave or Stage.Checkpoint or Stage.LastWave => Mission is { HasWonCheckpoint: true },
        _ => false,
    };

    /// <summary>False while something that it shows isn't there.</summary>
    private bool ProcessStage()
    {
        switch (stage)
        {
            case Stage.Countdown:
                UniversalAdManager.Instance.OrNone()?.InitAds();
                if (HasHeardThis)
                    return NextStage(stage);
                var seconds = (Mission?.currentCountdownTimerValue ?? 0).ToString(CultureInfo.InvariantCulture);
                return SayAbout(ElementIds.BattleTimerMessage, TutorialAssistantType.Gunsmith,
                    Localization.Instance.GetTextByKey("TUTORIAL_PART2_1", "{x}", seconds) ?? "", "TUTORIAL_OTHER_JINGLE") && Hold();
            case Stage.TalkOfPlanks:
                (_preparingSince, _isFreed) = (Time.Now, false);
                _guiManager?.ShowMainHUDCanvas();
                if (HasHeardThis)
                    return NextStage(stage);
                Say(TutorialAssistantType.Mechanic, MultiLanguages.PLANKS_TUTORIAL_1, "TUTORIAL_MAIN_GO_GET_GUN_JINGLE", delay: 3);
                return true;
            case Stage.WayToPlanks:
                Mission?.HideZombieCount(); // there are none to count
                Ask("PLANKS_TUTORIAL_2", TutorialPlaces.TutorialDoorTrigger);
                return LetGo();
            case Stage.Nails:
                return PointAtNails();
            case Stage.NextWave:
                LetGo();
                if (Mission is { isWaveActive: false } mission)
                    CallNextWave(mission);
                return true;
            case Stage.Checkpoint when HasHeardThis:
                return NextStage(stage);
            case Stage.Checkpoint:
                return SayAbout(ElementIds.BattleWaveCounters, TutorialAssistantType.Gunsmith, MultiLanguages.TUTORIAL_PART2_2, "TUTORIAL_OTHER_JINGLE") && Hold();
            case Stage.WayHome:
                _gameManager?.OpenDoor();
                _gameManager?.HideIndicatorDoor(); // one mark is enough
                Ask("TUTORIAL_PART2_3", TutorialPlaces.BaseDoor);
                Mission?.KillCountDownCoroutine();
                _guiManager?.battleParamsView.OrNone()?.Hide();
                return LetGo();
            case > Stage.WayHome:
                GiveGearsForWheels();
                ComeHome();
                return true;
            default:
                return LetGo();
        }
    }

    /// <summary>The fight goes on meanwhile. He is held the first time only, later he has his hands free.</summary>
    private bool PointAtNails()
    {
        if (CanvasObject.GetRectTransform(ElementIds.NailButton) is not { } nails)
            return false;
        Show(new TutorialWindow.TutorialWindowParams
        {
            assistantType = TutorialAssistantType.None,
            targetElement = nails,
            maskType = UIMaskSystem.MaskType.Circle,
            screenTouchArea = _isFreed ? ScreenTouchArea.None : ScreenTouchArea.TargetObject,
            useArrow = true,
            needDisableControl = !_isFreed,
            pause = false,
        }, hideGUI: false, delay: 0);
        _heldUntil = Time.Now + TimeForFirstNail;
        return _isFreed ? LetGo() : Hold();
    }

    /// <summary>Turns him to the doorway, which he can't do while held: he may have come along the wall.</summary>
    private void HoldAtDoorway()
    {
        if (FP_CameraLook.Instance.OrNone() is { } eyes && PlankPlace.all.Find(static place => place.IsOffered) is { } doorway)
            eyes.TurnTowards(doorway.SightFrom(eyes.PlayerHead.Position));
        if (_guiManager?.nailButton.button.OrNone()?.isPressed == true)
            _heldUntil = Time.Now + TimeForFirstNail;
        if (Time.Now <= _heldUntil)
            return;
        _isFreed = true;
        BeginStage(Stage.Nails);
    }

    /// <summary>A level that is won has none: the way home follows.</summary>
    private void CallNextWave(StoryMission mission)
    {
        if (LocationManager.Instance.OrNone()?.isStoryModeWavesNow == true)
            mission.CountAfterLesson();
        else
            BeginStage(Stage.WayHome);
    }

    /// <summary>The next part of the time machine must not wait for luck. What the level gave may still lie in the result.</summary>
    private static void GiveGearsForWheels()
    {
        if (Saved.CarTutorialCompleted || CarBuildManager.Instance.OrNone() is not { } car)
            return;
        PlayerDataManager.Data.ProgressCar.Add(new CarSave(Wheels, 0, false, false));
        car.InitDetailsData();
        var owned = PlayerDataManager.Data.Details + (_gameManager?.levelResultData.battleDetailCollected ?? 0);
        _gameManager?.AddLoot(Math.Max(0, car.GetNeedDetails(CarDetailType.Wheels) - owned));
    }

    private static void ComeHome()
    {
        if (_guiManager is not { } hud)
            return;
        hud.battleParamsView.OrNone()?.Hide();
        hud.ShowPortals();
        HubWelcome.Instance.OrNone()?.ShowWindows();
        if (PlayerHealthController.Instance.OrNone()?.isDead == true)
            return;
        hud.ShowInventory();
        hud.ShowMoney();
    }
}
