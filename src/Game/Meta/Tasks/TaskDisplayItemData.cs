namespace Korvath;

/// <summary>Something that the player may set out to do.</summary>
public class TaskDisplayItemData : DataAsset
{
    public TaskDisplayItemType type;

    /// <summary>For <see cref="TaskDisplayItemType.CompleteLevel"/>.</summary>
    public int levelSerialNumber;

    /// <summary>The highest stands on top.</summary>
    public int priority;

    /// <summary>As long as it is the top task and not done, no other shows.</summary>
    public bool showThisTaskOnly;

    [TextKey] public string localizationKey = "";

    /// <summary>By which the device remembers it: never rename it.</summary>
    public string saveKey = "";

    /// <summary>It begins anew with the levels of the day.</summary>
    public bool isDailyTask;

    public bool IsLevelTask => type == TaskDisplayItemType.CompleteLevel;
}

/// <summary>All tasks. Of a kind the first that isn't done shows.</summary>
public class TaskDisplayItemDataList : DataAsset
{
    public int maxActiveTasksCount = 4;
    public List<TaskDisplayItemData> tasks = [];
}
