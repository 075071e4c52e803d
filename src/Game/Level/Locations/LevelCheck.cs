namespace Korvath;

/// <summary>What would do its harm in silence: levels that nobody can leave, pass or open, and waves that never end.</summary>
internal sealed class LevelCheck : IContentCheck
{
    private const string HubScene = "GameScene";

    private static readonly string[] Counts =
    [
        nameof(AbstractLocationData.SingleWaveData.simpleZombiesCount), nameof(AbstractLocationData.SingleWaveData.simpleSpecialZombiesCount),
        nameof(AbstractLocationData.SingleWaveData.fastZombiesCount), nameof(AbstractLocationData.SingleWaveData.fastSpecialZombiesCount),
        nameof(AbstractLocationData.SingleWaveData.bossesCount), nameof(AbstractLocationData.SingleWaveData.bossesSpecialCount),
    ];

    public void Check(ContentStore content)
    {
        foreach (var group in content.AllAssets<LocationGroupData>())
            Report(content, group, FaultsOf(group));
        var levels = content.AllAssets<LocationDataContainer>();
        foreach (var level in levels)
            Report(content, level, FaultsOf(level).Concat(Clashes(level, levels)).Concat(FaultsOfScene(level, content)));
        foreach (var data in content.AllAssets<AbstractLocationData>())
            Report(content, data, FaultsOf(data).Concat(MissingCounts(data, content)));
    }

    private static void Report(ContentStore content, DataAsset asset, IEnumerable<string> faults)
    {
        foreach (var fault in faults)
            content.Report(asset, fault);
    }

    private static IEnumerable<string> FaultsOf(LocationGroupData group)
    {
        if (group.locationsList.Count == 0 || group.locationsList[0].sceneName.Length == 0)
            yield return "the first level stands for the hub and needs a scene name, or nobody comes home";
        for (var i = 0; i < group.locationsList.Count; i++)
            if (group.locationsList[i].serialNumber != i)
                yield return $"'{group.locationsList[i]}' stands at place {i}, but its serial number is {group.locationsList[i].serialNumber}";
    }

    private static IEnumerable<string> FaultsOf(LocationDataContainer level)
    {
        if (level.globalSerialNumber <= 0)
            yield return "the scene's name needs a number between underscores, from which the ids of secrets grow";
        if (level is { serialNumber: 1, isAlwaysOpened: false }
            && level.unlockType is LocationUnlockType.CompletePreviousLocation or LocationUnlockType.InstallCarDetailAndPlayPreviousLocation)
            yield return "the first level waits for itself: it must be always open";
    }

    private static IEnumerable<string> Clashes(LocationDataContainer level, IReadOnlyList<LocationDataContainer> levels) =>
        from other in levels
        where other.sceneName != level.sceneName && (other.spawnPointId == level.spawnPointId || other.globalSerialNumber == level.globalSerialNumber)
        select $"it shares its spawnPointId or its scene's number with '{other}'";

    private static IEnumerable<string> FaultsOfScene(LocationDataContainer level, ContentStore content)
    {
        var name = level.serialNumber == 0 ? HubScene : level.sceneName;
        if (content.Find($"scenes/{name}.xml") is null || content.ReadScene(name) is not { } scene)
        {
            yield return $"there is no scene '{name}'";
            yield break;
        }
        if (!scene.FindAll<PlayerSpawnPoint>().Exists(marker => marker.levelIndex == level.spawnPointId && !marker.forTutorial))
            yield return $"the scene '{name}' has no PlayerSpawnPoint for {level.spawnPointId}";
        var types = scene.FindAll<UnitSpawnPoint>().FindAll(static point => !point.isAdditionalUnitPoint).ConvertAll(static point => point.spawnUnitType);
        var waves = Waves(level.freeModeLocationData).Concat(Waves(level.storyModeLocationData));
        foreach (var type in waves.SelectMany(Called).Select(static called => called.Type).Distinct())
            if (!types.Contains(type))
                yield return $"the scene '{name}' has no UnitSpawnPoint for {type}";
    }

    private static IEnumerable<string> FaultsOf(AbstractLocationData data)
    {
        var waves = Waves(data).ToArray();
        if (waves.Select(static wave => wave.wave).Where((number, place) => number != place + 1).Any())
            yield return "the waves must be numbered from 1 on, each number once";
        if (waves.LastOrDefault() is AbstractLocationData.CheckPointWaveData { isCheckpoint: false })
            yield return "the last wave must be a checkpoint, or the level is never passed";
        foreach (var called in waves.SelectMany(Called).Distinct())
            if (called.In(data.basicScenario).Count == 0)
                yield return $"waves call {called}, but basicScenario has none";
        foreach (var idle in data is StoryModeLocationData { zombieWaves.Count: > 0 } ? UnitCategory.All.Except(waves.SelectMany(Called)) : [])
            if (idle.In(data.basicScenario) is { Count: > 0 } kinds)
                yield return $"basicScenario has {string.Join(", ", kinds.Select(static kind => kind.name))}, but no wave calls {idle}";
        if (data is FreeModeLocationData && UnitCategory.All.Where(category => category.In(data.basicScenario).Count == 0).ToArray() is { Length: > 0 } missing)
            yield return $"levels of the day may ask free waves for {string.Join(", ", missing)}, but basicScenario has none";
    }

    /// <summary>A count that is left out may be 1, a boss among them.</summary>
    private static IEnumerable<string> MissingCounts(AbstractLocationData data, ContentStore content) =>
        from wave in content.Open(data)?.Children ?? []
        where wave.Name is nameof(StoryModeLocationData.zombieWaves) or nameof(FreeModeLocationData.basicWavesCycle)
        from count in Counts.Except(wave.Attributes)
        select $"wave {wave.Text("wave")} doesn't say its {count}";

    internal static IEnumerable<AbstractLocationData.WaveData> Waves(AbstractLocationData? data) => data switch
    {
        StoryModeLocationData story => story.zombieWaves,
        FreeModeLocationData free => free.basicWavesCycle,
        _ => [],
    };

    private static IEnumerable<UnitCategory> Called(AbstractLocationData.SingleWaveData wave) =>
        UnitCategory.All.Where(category => category.CountIn(wave) > 0);
}
