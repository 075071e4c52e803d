namespace Korvath;

/// <summary>The crooked portal leads to the levels of the day.</summary>
public class GameModePortalFXViewController : PortalFXViewController
{
    protected override bool IsOpen => GameplayManager.Instance.Exists() && GameplayManager.IsDailyMissionUnlocked
        && GameModeTutorialZone.Instance.OrNone()?.IsZoneTriggered() != false;
}
