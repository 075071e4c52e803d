namespace Korvath;

/// <summary>Decides for one kind of find from which wave on it may drop again on each level, and which kill of the wave carries it.</summary>
public sealed class DropSchedule(string kind, Func<int[]?> read, Action<int[]> write)
{
    private const int None = -1;

    private int[] _nextWaves = [];
    private int _lastWave = None;
    private int _carrier;

    private static GameplayManager? Game => GameplayManager.Instance.OrNone();
    private static LocationManager? Levels => LocationManager.Instance.OrNone();
    private static int Level => Game?.currentLevelSerialNumber ?? None;

    /// <summary>The wave that is played, counted over all levels.</summary>
    private static int Wave => Game is { } game ? game.currentGlobalWave + 1 : 0;

    private bool HasDroppedInWave => _lastWave == Wave;

    /// <summary>Takes what is stored. A new player finds something early on the first level.</summary>
    public void Begin()
    {
        if (read() is { } saved)
        {
            _nextWaves = saved;
            return;
        }
        _nextWaves = new int[Levels?.GetCurrentLocationGroupData()?.freeWavesOnLevels.Length ?? 0];
        for (var level = 0; level < _nextWaves.Length; level++)
            _nextWaves[level] = level == 1 ? 1 : Chance.Range(0, 2);
        write(_nextWaves);
    }

    /// <summary>A level is entered: its first wave may drop something whatever the last one was. A plan that lies farther ahead than any is ever made
    /// was made for a record that had come further.</summary>
    public void EnterLevel(IReadOnlyList<LootLevelWavesData> groups)
    {
        _lastWave = None;
        if (Level >= 0 && Level < _nextWaves.Length && FindRange(groups) is { } range)
            _nextWaves[Level] = Math.Min(_nextWaves[Level], Game!.currentGlobalWave + range.maxWave + Find(groups)!.GreatestPenalty);
    }

    /// <summary>Any kill of the coming wave but its last.</summary>
    public void ChooseCarrier() => _carrier = Chance.Range(1, Math.Max(2, SpawnManager.Instance.OrNone()?.UnitsCount ?? 0));

    public bool IsCarrier(int kill) => kill == _carrier;

    /// <summary>True once in a wave, if the level is due.</summary>
    public bool IsDue() => Wave >= (Level < _nextWaves.Length ? _nextWaves[Level] : 0) + 1 && DropInWave();

    /// <summary>True once in a wave.</summary>
    public bool DropInWave()
    {
        if (HasDroppedInWave)
            return false;
        _lastWave = Wave;
        return true;
    }

    /// <summary>The next drop on this level comes some waves from now.</summary>
    public void Reschedule(IReadOnlyList<LootLevelWavesData> groups)
    {
        if (FindRange(groups) is not { } range || GetRarity(groups, Level) is not { } rarity)
            return;
        if (Level >= _nextWaves.Length)
            Array.Resize(ref _nextWaves, Level + 1);
        _nextWaves[Level] = rarity.dropPenalty + Chance.Range(range.minWave, range.maxWave + 1) + Game!.currentGlobalWave;
        write(_nextWaves);
    }

    /// <summary>False, logged once, for a level that nobody has planned drops for.</summary>
    public bool IsPlanned(IReadOnlyList<LootLevelWavesData> groups)
    {
        if (FindRange(groups) is not null)
            return true;
        Log.Once(LogLevel.Warning, $"Level {Level} of {Levels?.currentLocationGroupType} has no plan for {kind}: none drops.");
        return false;
    }

    public static LootRarityRange? GetRarity(IReadOnlyList<LootLevelWavesData> groups, int level)
    {
        if (Levels is not { } levels)
            return null;
        var waves = PlayerDataManager.Data.Locations.GetFreeWavesOnLevels(levels.currentLocationGroupType);
        return Find(groups)?.GetRarity(level, level >= 0 && level < waves.Length ? waves[level] : 0);
    }

    private static LootDropRange? FindRange(IReadOnlyList<LootLevelWavesData> groups) => Find(groups)?.GetLootDropRange(Level);

    private static LootLevelWavesData? Find(IReadOnlyList<LootLevelWavesData> groups)
    {
        foreach (var group in groups)
            if (group.locationGroupType == Levels?.currentLocationGroupType)
                return group;
        return null;
    }
}
