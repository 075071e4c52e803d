namespace Korvath;

/// <summary>The hub's button that opens the level map. It shows while the player is free to leave.</summary>
public class PlayButtonView : Component
{
    private const int FirstRealLevel = 2;

    [OnSameElement] public CanvasGroupView cgView;
    [Optional] public FP_Button playButton;

    /// <summary>Calls a player who hasn't come far yet.</summary>
    [Optional] public GameObject animationFXObject;

    /// <summary>Something has happened on the map that the player hasn't seen.</summary>
    [Optional] public GameObject notificationAlertObject;

    public static PlayButtonView? Instance => SceneInstance<PlayButtonView>.Get();

    public bool CanShowButton =>
        CanLeave && GameGUIManager.Instance.OrNone()?.showRoguelikeModeZone != true && !IsInBlockingZone() && !VisibleActions.Find().Exists();

    /// <summary>Nothing holds him, whatever is offered where he stands.</summary>
    public static bool CanLeave =>
        GameplayManager.IsPlayerOnBase()
        && PlayerHealthController.Instance.OrNone()?.isDead != true // he still lies where he came to
        && !AbstractDialog.IsAnyHoldingPlayer
        && !ShootingGalleryManager.IsPractising // its result would open over the map
        && LoadingBarView.Instance.OrNone()?.IsCovering != true
        && TutorialManager.isBasicTutorialsCompleted
        && TutorialManager.Instance.OrNone()?.IsAnyHoldingPlayer == false;

    public bool CanShowAnimationFX =>
        LocationManager.Instance?.GetLocationContainer(LocationGroupType.Classic, FirstRealLevel)?.IsCurrentLevelPassed() != true;

    public bool CanShowNotificationAlert => !IsAllAnimationsPlayed;

    public bool IsAllAnimationsPlayed
    {
        get
        {
            if (LocationManager.Instance?.GetLocationGroupData(LocationGroupType.Classic) is not { } group)
                return true;
            var seen = PlayerDataManager.Data.Locations;
            foreach (var level in group.locationsList)
                if (level.serialNumber > 0 && level.IsCurrentLevelPassed()
                    && !(seen.IsLevelUnlockAnimationPlayed(LocationGroupType.Classic, level.serialNumber)
                        && seen.IsLevelCompleteAnimationPlayed(LocationGroupType.Classic, level.serialNumber)))
                    return false;
            return true;
        }
    }

    protected override void OnStarted()
    {
        playButton.OrNone()?.onClick.Add(OpenMap);
        UpdateAll();
    }

    protected override void OnUpdate() => UpdateAll();

    public static void OpenMap() => GameGUIManager.Instance.OrNone()?.OpenLevelMapWindow("Button", forceTimeShiftingMode: false);

    private static bool IsInBlockingZone()
    {
        foreach (var zone in AbstractZoneTrigger.all)
            if (zone.inTrigger && zone.BlocksPlayButton)
                return true;
        return false;
    }

    /// <summary>What the marks tell changes in windows alone, and those hide the button.</summary>
    private void UpdateAll()
    {
        var wasShowing = cgView.isShowingNow;
        UpdateCGView();
        if (wasShowing || !cgView.isShowingNow)
            return;
        UpdateAnimationFXView();
        UpdateNotificationAlertView();
    }

    /// <summary>Only at a change: each call moves the messages of the HUD.</summary>
    private void UpdateCGView()
    {
        if (CanShowButton != cgView.isShowingNow)
            cgView.SetShown(!cgView.isShowingNow);
    }

    private void UpdateAnimationFXView() => animationFXObject.OrNone()?.SetActive(CanShowAnimationFX);

    private void UpdateNotificationAlertView() => notificationAlertObject.OrNone()?.SetActive(CanShowNotificationAlert);
}
