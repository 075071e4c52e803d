namespace Korvath;

// What the game tells about the exit from a level.
public partial class GameplayManager
{
    public void SendLevelExitAnalytics(bool win)
    {
        if (gameModeType != GameModeType.StoryMode || LocationManager.Instance.OrNone() is not { } levels)
            return;
        var wave = levels.GetCurrentLocationGroupData()?.GetLocalWave(GameModeType.StoryMode, currentLevelSerialNumber) ?? 0;
        UniversalEventManager.Instance.OrNone()?.AddEvent(
            $"LevelMap: Exit.{levels.currentLocationGroupType}.Level.{currentLevelSerialNumber}.StoryMode",
            new Dictionary<string, object?>
            {
                [win ? "Win" : "Lose"] = new Dictionary<string, object?> { [$"Wave: {(win ? wave - 1 : wave)}"] = AmmunitionLeft() },
            });
    }

    private static Dictionary<string, object?> AmmunitionLeft()
    {
        var left = new Dictionary<string, object?>();
        foreach (var weapon in WeaponItemsManager.Instance.OrNone()?.items ?? [])
            left[weapon.itemData.itemName] = weapon.GetCount();
        if (left.Count == 0)
            left["Error! No weapons"] = 0;
        return left;
    }
}
