namespace Korvath;

/// <summary>The crooked portal to the levels of the day. Until they are open it tells when they will be. Who has closed its window
/// and hasn't gone away sees what opens it again.</summary>
public class GameModeTrigger : ButtonZoneTrigger
{
    private const int LevelThatOpensIt = 2;

    /// <summary>The cosine between his look and the way into it: from the shooting range he comes at a slant.</summary>
    private const float LeastInterest = 0.35f;

    private readonly SecondStep _secondStep = new();

    public static GameModeTrigger? Instance => SceneInstance<GameModeTrigger>.Get();

    /// <summary>A server may still be asked which levels there are. Nobody is stopped who only passes the portal.</summary>
    public override bool CanNotTriggerEnter() => base.CanNotTriggerEnter()
        || GameplayManager.IsTargetDailyLocationUnlocked() && DailyMissionManager.Instance.OrNone()?.isInitialized != true
        || FP_Controller.Instance.OrNone() is { } player && Vector3.Dot(player.Transform.Forward, Transform.Forward) < LeastInterest;

    public override void OpenWindow()
    {
        base.OpenWindow();
        _guiManager?.OpenGameModeWindow();
        GameModeTutorialZone.Instance.OrNone()?.SetZoneTriggered();
        ReportUse();
    }

    public override void CloseWindow() => _guiManager?.CloseGameModeWindow();

    public void CloseInfoWindow() => EndTelling();

    protected override GameGUIManager.SimpleButtonView ButtonOf(GameGUIManager hud) => hud.takeItemButton;

    protected override void Offer(GameGUIManager hud, bool isOffered) => hud.showTakeItemButton = isOffered;

    protected override void OnStartCustomAction()
    {
        if (PlayerDataManager.Data.Tutorial.GameModePortalTutorialCompleted)
            GameModeTutorialZone.Instance.OrNone()?.SetZoneTriggered();
    }

    protected override void OnTriggerEnterCustomAction()
    {
        if (GameplayManager.IsDailyMissionUnlocked)
            base.OnTriggerEnterCustomAction();
        else if (_tutorialManager?.IsAnyTutorialNow != true)
            OpenInfoWindow();
    }

    protected override Task Introduce() => Introduce(GameModeTutorialZone.Instance, MultiLanguages.FREE_TUTORIAL_GAMEMODE);

    protected override void OnOffered() => OpenWindow();

    protected override void OnUpdate()
    {
        base.OnUpdate();
        if (_secondStep.IsTaken(Transform, inTrigger) && !CanNotTriggerEnter() && GameplayManager.IsDailyMissionUnlocked)
            OpenWindow();
    }

    protected override bool IsShoping() => IsTelling || UIManager.GetActiveWindow("GameModeWindow") is { IsDoomed: false };

    protected override string GetTutorialZoneKey() => "Daily";

    private void OpenInfoWindow()
    {
        var level = LocationManager.Instance.OrNone()?.GetLocationContainer(LocationGroupType.Classic, LevelThatOpensIt);
        var name = Localization.Quoted(Localization.Instance.GetTextByKey(level?.localizationKey) ?? "");
        Tell(TutorialAssistantType.Mechanic, "FREE_TUTORIAL_GAMEMODE_INFO", name, CloseInfoWindow);
    }
}
