namespace Korvath;

/// <summary>The crooked portal leads to the levels of the day.</summary>
public class GameModePortalFXViewController : PortalFXViewController
{
    /// <summary>Also during a lesson, from which he may walk away.</summary>
    protected override bool IsOpen => DailyMissionManager.Instance.OrNone()?.isInitialized == true && GameplayManager.IsTargetDailyLocationUnlocked()
        && GameModeTutorialZone.Instance.OrNone()?.IsKnown != false;
}
