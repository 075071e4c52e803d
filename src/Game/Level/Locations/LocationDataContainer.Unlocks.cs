namespace Korvath;

// Whether the level is open, what would open it, and whether it is done.
public partial class LocationDataContainer
{
    /// <summary>The player's record says so. What would open it counts in <see cref="IsLevelOpened"/>.</summary>
    public bool isOpened
    {
        get => isAlwaysOpened || PlayerDataManager.Data.Locations.IsLevelOpened(LocationManager.GetLocationGroupType(this), serialNumber);
        set => PlayerDataManager.Data.Locations.SetLevelOpened(LocationManager.GetLocationGroupType(this), serialNumber, value);
    }

    public bool IsNotAlwaysOpened => !isAlwaysOpened;

    public bool NeedInstallCarDetail =>
        unlockType is LocationUnlockType.InstallCarDetail or LocationUnlockType.InstallCarDetailAndPlayPreviousLocation;

    public bool IsLevelOpened() => isOpened || IsLevelUnlockConditionMet();

    public bool IsLevelUnlockConditionMet() => unlockType switch
    {
        LocationUnlockType.CompletePreviousLocation => IsPreviousLevelPassed(),
        LocationUnlockType.InstallCarDetail => IsTargetCarDetailInstalled(),
        LocationUnlockType.CompleteTimeMachine => IsTimeMachineCompleted(),
        LocationUnlockType.InstallCarDetailAndPlayPreviousLocation => IsTargetCarDetailInstalled() && IsPreviousLevelPassed(),
        _ => false,
    };

    public bool IsTargetCarDetailInstalled() => CarBuildManager.Instance.OrNone()?.IsDetailInstalled(carDetailType) == true;

    public bool IsTimeMachineCompleted() => CarBuildManager.Instance.OrNone()?.IsBuildFinished() == true;

    /// <summary>All story waves are won; without a story, one free wave.</summary>
    public bool IsLevelPassed(LocationDataContainer level) => level.hasStoryMode
        ? level.storyModeLocationData is { } story && GetPassedStoryWavesCount(level) > story.zombieWaves.Count
        : GetPassedFreeWavesCount(level) > 1;

    /// <summary>A level without a story that a car part opens counts as passed with the part in place.</summary>
    public bool IsCurrentLevelPassed() =>
        unlockType == LocationUnlockType.InstallCarDetail && !hasStoryMode ? IsLevelUnlockConditionMet() : IsLevelPassed(this);

    public int GetPassedStoryWavesCount(LocationDataContainer level) =>
        SavedWave(level, PlayerDataManager.Data.Locations.GetStoryWavesOnLevels);

    public int GetPassedFreeWavesCount(LocationDataContainer level) =>
        SavedWave(level, PlayerDataManager.Data.Locations.GetFreeWavesOnLevels);

    private static int SavedWave(LocationDataContainer level, Func<LocationGroupType, int[]> read)
    {
        var waves = read(LocationManager.GetLocationGroupType(level));
        return level.serialNumber >= 0 && level.serialNumber < waves.Length ? Math.Max(0, waves[level.serialNumber]) : 0;
    }

    /// <summary>The first level has none before it, and asks for itself.</summary>
    private bool IsPreviousLevelPassed()
    {
        var group = LocationManager.Instance.OrNone()?.GetLocationGroupData(this);
        return group?.GetLocationContainer(Math.Max(1, serialNumber - 1)) is { } previous && IsLevelPassed(previous);
    }
}
