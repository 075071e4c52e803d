namespace Korvath;

/// <summary>One group of levels. A level's place in the list is its serial number.</summary>
public partial class LocationGroupData : DataAsset
{
    public LocationGroupType locationGroupType;
    public List<LocationDataContainer> locationsList = [];

    /// <summary>For each level the wave that comes next, counted from 1. Missions advance them. Between two checkpoints those of the story are ahead of the record, which keeps the last checkpoint.</summary>
    [RunTime] public int[] freeWavesOnLevels = [];
    [RunTime] public int[] storyWavesOnLevels = [];

    private static Locations Saved => PlayerDataManager.Data.Locations;

    public LocationDataContainer? GetLocationContainer(int serialNumber)
    {
        foreach (var level in locationsList)
            if (level.serialNumber == serialNumber)
                return level;
        return null;
    }

    /// <summary>Opens what the save or the data opens, and gives each level its record in the save.</summary>
    public void Init()
    {
        foreach (var level in locationsList)
        {
            level.levelMoneyMultiplier = level.levelDamageMultiplier = level.levelHealthMultiplier = 1;
            Saved.SetLevelOpened(locationGroupType, level.serialNumber, level.isAlwaysOpened || Saved.IsLevelOpened(locationGroupType, level.serialNumber));
        }
    }

    /// <summary>Reads the waves anew. Levels that the save doesn't know yet start at 1.</summary>
    public void InitWaves()
    {
        freeWavesOnLevels = Extend(Saved.GetFreeWavesOnLevels(locationGroupType));
        storyWavesOnLevels = Extend(Saved.GetStoryWavesOnLevels(locationGroupType));
    }

    /// <summary>The level still has story waves to win.</summary>
    public bool IsStoryModeWaves(int serialNumber)
    {
        if (!HasStoryModeWaves(serialNumber))
            return false;
        var lastWave = 0;
        foreach (var wave in GetLocationContainer(serialNumber)!.storyModeLocationData!.zombieWaves)
            lastWave = Math.Max(lastWave, wave.wave);
        return GetLocalWave(GameModeType.StoryMode, serialNumber) is > 0 and var next && next <= lastWave;
    }

    public bool HasStoryModeWaves(int serialNumber) =>
        GetLocationContainer(serialNumber) is { hasStoryMode: true, storyModeLocationData: not null };

    /// <summary>The level's next wave in this mode; 0 where there is none.</summary>
    public int GetLocalWave(GameModeType mode, int serialNumber)
    {
        var waves = mode switch
        {
            GameModeType.StoryMode => storyWavesOnLevels,
            GameModeType.FreeMode => freeWavesOnLevels,
            _ => [],
        };
        return serialNumber >= 0 && serialNumber < waves.Length ? waves[serialNumber] : 0;
    }

    private int[] Extend(int[] saved)
    {
        var waves = new int[Math.Max(saved.Length, locationsList.Count)];
        for (var i = 0; i < waves.Length; i++)
            waves[i] = i < saved.Length ? Math.Max(1, saved[i]) : 1;
        return waves;
    }
}
