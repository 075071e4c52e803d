namespace Korvath;

/// <summary>The registry of all levels with their groups, and how far the player is in them.</summary>
public partial class LocationManager : Component
{
    [Optional] public FreeModeLocationData? tutorialData;
    [Optional] public FreeModeLocationData? prologueData;

    /// <summary>Stands in for a level that the current group doesn't have.</summary>
    [Optional] public LocationDataContainer? testLocationDataContainer;

    /// <summary>The overrun base. It stands in no group: the counters of waves go by place.</summary>
    [Optional] public LocationDataContainer? prologueLocationDataContainer;

    /// <summary>The first three in the order of the save's old lists: Classic, Hardcore, TimeShifting.</summary>
    public List<LocationGroupData> locationGroupList = [];

    /// <summary>Serial numbers mean levels of this group.</summary>
    [RunTime] public LocationGroupType currentLocationGroupType = LocationGroupType.Classic;

    private List<AbstractLocationData> _locationList = [];
    private bool _areWavesRead;

    public static LocationManager? Instance
    {
        get
        {
            var manager = SceneInstance<LocationManager>.Get();
            if (manager is { _areWavesRead: false })
                manager.InitWavesData();
            return manager;
        }
    }

    /// <summary>All wave data that the spawner may be asked for.</summary>
    public List<AbstractLocationData> locationList => _locationList.Count > 0 ? _locationList : _locationList = [.. CollectWaveData()];

    public bool isStoryModeWavesNow => IsStoryModeWaves(currentLocationGroupType, PlayedSerialNumber);

    private static int PlayedSerialNumber => GameplayManager.Instance.OrNone()?.currentLevelSerialNumber ?? 0;

    /// <summary>The group that holds the level; Classic if none does.</summary>
    public static LocationGroupType GetLocationGroupType(LocationDataContainer? level) =>
        Instance.OrNone()?.GetLocationGroupData(level)?.locationGroupType ?? LocationGroupType.Classic;

    /// <summary>The current group's level, or the test level.</summary>
    public LocationDataContainer? GetLocationContainer(int serialNumber) =>
        serialNumber == PrologueMission.SerialNumber ? prologueLocationDataContainer
        : GetLocationContainer(currentLocationGroupType, serialNumber) ?? testLocationDataContainer;

    public LocationDataContainer? GetLocationContainer(LocationGroupType group, int serialNumber) =>
        GetLocationContainer(GetLocationGroupData(group), serialNumber);

    public LocationDataContainer? GetLocationContainer(LocationGroupData? group, int serialNumber) => group?.GetLocationContainer(serialNumber);

    /// <summary>The level that these waves belong to, or none.</summary>
    public LocationDataContainer? GetLocationContainer(AbstractLocationData data) => Levels().FirstOrDefault(level =>
        ReferenceEquals(level.freeModeLocationData, data) || level.hasStoryMode && ReferenceEquals(level.storyModeLocationData, data));

    public LocationDataContainer? GetLocationContainerByAssetBundleName(string bundle) =>
        Levels().FirstOrDefault(level => level.loadFromAssetBundle && level.assetBundleName == bundle);

    public LocationGroupData? GetLocationGroupData(LocationGroupType type)
    {
        foreach (var group in locationGroupList)
            if (group.locationGroupType == type)
                return group;
        return null;
    }

    public LocationGroupData? GetLocationGroupData(LocationDataContainer? level)
    {
        foreach (var group in locationGroupList)
            if (level is not null && group.locationsList.Contains(level))
                return group;
        return null;
    }

    public LocationGroupData? GetCurrentLocationGroupData() => GetLocationGroupData(currentLocationGroupType);

    /// <summary>The level that is played now, or none.</summary>
    public LocationDataContainer? GetCurrentLocationContainer() => GetLocationContainer(currentLocationGroupType, PlayedSerialNumber);

    public int GetSerialNumberOfCurrentLevel() => GetCurrentLocationContainer()?.serialNumber ?? PlayedSerialNumber;

    public void InitLocationGroupsData() => locationGroupList.ForEach(static group => group.Init());

    public void InitWavesData()
    {
        _areWavesRead = true;
        locationGroupList.ForEach(static group => group.InitWaves());
    }

    public bool IsStoryModeWaves(LocationGroupType group, int serialNumber) =>
        GetLocationGroupData(group)?.IsStoryModeWaves(serialNumber) == true;

    /// <summary>The level's story has come to this wave or further.</summary>
    public bool IsStoryModeWavePassed(int serialNumber, int targetWaveId) =>
        GetCurrentLocationGroupData() is { } group && group.GetLocationContainer(serialNumber) is not null
        && group.GetLocalWave(GameModeType.StoryMode, serialNumber) >= targetWaveId;

    public int GetSerialNumberOfLastOpenedLevel() => LastClassicLevel(static level => level.IsLevelOpened());

    /// <summary>Also notes it for the main menu, which knows no levels and gives money by them.</summary>
    public int KeepLastOpenedLevel()
    {
        var (level, kept) = (GetSerialNumberOfLastOpenedLevel(), PlayerLocalDataController.Instance.LastLevelsOpen);
        if (!kept.IsValueStored() || kept.Value != level)
            kept.Value = level;
        return level;
    }

    public int GetSerialNumberOfLastCompletedLevel() => LastClassicLevel(static level => level.IsCurrentLevelPassed());

    protected override void OnStarted() => GameplayManager.Instance.OrNone()?.OnPlayerBaseEntered.Add(NoteProgress);

    protected override void OnDestroyed()
    {
        GameplayManager.Instance.OrNone()?.OnPlayerBaseEntered.Remove(NoteProgress);
        base.OnDestroyed();
    }

    /// <summary>Opens a level of the current group for good.</summary>
    public void UnlockLevel(int serialNumber)
    {
        if (GetLocationContainer(currentLocationGroupType, serialNumber) is not { isOpened: false })
            return;
        SetLevelOpened(currentLocationGroupType, serialNumber, true);
        UniversalEventManager.Instance.OrNone()?.AddEvent($"LevelMap: Open.Level.{serialNumber}");
        UniversalEventManager.Instance.OrNone()?.LogCloudEvent("LevelMap_Open_Level", "Level", $"{serialNumber}");
        PlayerDataManager.Save();
    }

    public void BuyLevelForFree(LocationGroupType group, int serialNumber)
    {
        SetLevelOpened(group, serialNumber, true);
        UniversalEventManager.Instance.OrNone()?.AddEvent("Gameplay: Player get new level for advertisement");
    }

    public void BlockLevel(int serialNumber) => SetLevelOpened(currentLocationGroupType, serialNumber, false);

    private void NoteProgress() => KeepLastOpenedLevel();

    private void SetLevelOpened(LocationGroupType group, int serialNumber, bool opened)
    {
        if (GetLocationContainer(group, serialNumber) is not null)
            PlayerDataManager.Data.Locations.SetLevelOpened(group, serialNumber, opened);
    }

    private int LastClassicLevel(Func<LocationDataContainer, bool> test) =>
        GetLocationGroupData(LocationGroupType.Classic)?.locationsList.Where(test).Select(static level => level.serialNumber)
            .DefaultIfEmpty().Max() ?? 0;

    private IEnumerable<LocationDataContainer> Levels() => locationGroupList.SelectMany(static group => group.locationsList);

    private IEnumerable<AbstractLocationData> CollectWaveData()
    {
        var playable = Levels().Where(static level => level.serialNumber >= 1);
        AbstractLocationData?[] special = [tutorialData, prologueData, testLocationDataContainer?.freeModeLocationData];
        return special.Concat(playable.SelectMany(static level =>
            new AbstractLocationData?[] { level.freeModeLocationData, level.hasStoryMode ? level.storyModeLocationData : null })).OfType<AbstractLocationData>();
    }
}
