namespace Korvath;

// Which tasks the player sees, and which of them are done.
public partial class TaskDisplayManager
{
    private static TutorialSave Tutorials => PlayerDataManager.Data.Tutorial;

    public static bool IsTaskCompleted(TaskDisplayItemData data) => data.type switch
    {
        TaskDisplayItemType.CompleteTutorial => Tutorials is { MainTutorialCompleted: true, MainTutorialPart2Completed: true },
        TaskDisplayItemType.BuildTimeMachine => CarBuildManager.Instance.OrNone()?.IsBuildFinished() == true,
        TaskDisplayItemType.BuildCannon => CannonBuildManager.Instance.OrNone()?.IsBuildFinished() == true,
        TaskDisplayItemType.CompleteLevel => FindLevel(data)?.IsCurrentLevelPassed() == true,
        _ => Store.IsTaskCompleted(data.saveKey),
    };

    /// <summary>It can be done: nobody is sent to a place that the game doesn't have or that he doesn't know yet.</summary>
    public static bool IsTaskActual(TaskDisplayItemData data) => data.type switch
    {
        TaskDisplayItemType.CompleteLevel => FindLevel(data) is not null,
        TaskDisplayItemType.BuildCannon => Tutorials.CannonTutorialCompleted,
        TaskDisplayItemType.GetLuckyWheelReward => LuckyWheelOffer.IsAnySpinLeft || Store.IsTaskCompleted(data.saveKey),
        TaskDisplayItemType.GoUnstablePortal => GameplayManager.IsTargetDailyLocationUnlocked(),
        _ => true,
    };

    /// <summary>A task on the list can be done here or has just been done. At home all tasks count, in runs none.</summary>
    private bool IsAnythingToDoHere() => !RoguelikeManager.IsRoguelikeNow
        && (GameplayManager.IsPlayerOnBase() || viewDonor.Any(static row => row.currentItem is { } item && (item.completed || CanBeDoneInLevel(item.data))));

    private static bool CanBeDoneInLevel(TaskDisplayItemData data) => data.type switch
    {
        TaskDisplayItemType.CompleteTutorial => true,
        TaskDisplayItemType.CompleteLevel => FindLevel(data) is { } level && level == LocationManager.Instance.OrNone()?.GetCurrentLocationContainer(),
        TaskDisplayItemType.GoUnstablePortal => Mission is DailyMission,
        TaskDisplayItemType.FindSecretRoom => LootZone.all.Exists(static zone => zone.IsActiveAndEnabled && !zone.isLootActive),
        _ => false,
    };

    /// <summary>At most one task of a kind, the most pressing first.</summary>
    private List<TaskItem> GetActualTasksList()
    {
        var candidates = tasksListData.tasks
            .Where(data => !IsTaskShowed(data) && IsTaskActual(data))
            .DistinctBy(static data => data.type)
            .Select(static data => new TaskItem(data, IsTaskCompleted(data)))
            .Reverse() // of equals the later one comes first
            .OrderByDescending(static item => item.data.priority)
            .ToList();
        return candidates is [{ data.showThisTaskOnly: true, completed: false } only, ..]
            ? [only]
            : [.. candidates.Take(Math.Max(0, tasksListData.maxActiveTasksCount))];
    }

    private static LocationDataContainer? FindLevel(TaskDisplayItemData data) =>
        LocationManager.Instance.OrNone()?.GetLocationContainer(LocationGroupType.Classic, data.levelSerialNumber);
}
