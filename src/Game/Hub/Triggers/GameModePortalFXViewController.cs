namespace Korvath;

/// <summary>Lights the crooked portal when the levels of the day are open and the player knows it.</summary>
public class GameModePortalFXViewController : Component
{
    public List<GameObject> enableObjects = [];
    public List<GameObject> disableObjects = [];

    [Authored] private float _updateMaxTime = 0.5f;

    private Pace _updates;

    private static bool IsOpen => GameModeTutorialZone.Instance.OrNone()?.IsZoneTriggered() != false && GameplayManager.IsDailyMissionUnlocked;

    protected override void OnUpdate()
    {
        if (!_updates.IsDue(_updateMaxTime) || !GameplayManager.Instance.Exists())
            return;
        var isOpen = IsOpen;
        foreach (var item in enableObjects)
            item.SetActive(isOpen);
        foreach (var item in disableObjects)
            item.SetActive(!isOpen);
    }
}
