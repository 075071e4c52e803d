using Korvath;

namespace Benchmarks.Costs;

/// <summary>Thirty enemies of a wave that never ends, of all ten kinds that a level has: for each one who falls another comes.</summary>
internal sealed class Crowd
{
    /// <summary>The level whose enemies come to places of runs, which have none of their own.</summary>
    private const int LevelForRuns = 9;

    private readonly StoryModeLocationData _story;
    private readonly List<UnitCategory> _missing = [];

    /// <summary>Make it before the level is entered, since that is when its first enemies are built.</summary>
    public Crowd(int level)
    {
        var place = LocationManager.Instance!.GetLocationContainer(level)!;
        var cast = place.storyModeLocationData is null ? LocationManager.Instance.GetLocationContainer(LocationGroupType.Classic, LevelForRuns)! : place;
        place.storyModeLocationData = _story = cast.storyModeLocationData!;
        _story.basicScenario = cast.freeModeLocationData!.basicScenario;
        _story.zombieWaves = [new() { wave = 1, pushes = 1, simpleZombiesCount = 14, fastZombiesCount = 6, simpleSpecialZombiesCount = 6, fastSpecialZombiesCount = 2, bossesCount = 1, bossesSpecialCount = 1 }];
        SpawnManager.onUnitKilled += unit => _missing.Add(new UnitCategory(unit.unitType, unit.unitData.isSpecial));
    }

    public int Fallen { get; private set; }

    /// <summary>Calls for those who are missing.</summary>
    public void Refill()
    {
        foreach (var kind in _missing)
            SpawnManager.Instance!.StartWave(_story, WaveOf(kind));
        Fallen += _missing.Count;
        _missing.Clear();
    }

    private static AbstractLocationData.SingleWaveData WaveOf(UnitCategory kind) => new()
    {
        pushes = 1,
        simpleZombiesCount = kind is { Type: UnitType.ZombieSlow, IsSpecial: false } ? 1 : 0,
        simpleSpecialZombiesCount = kind is { Type: UnitType.ZombieSlow, IsSpecial: true } ? 1 : 0,
        fastZombiesCount = kind is { Type: UnitType.ZombieFast, IsSpecial: false } ? 1 : 0,
        fastSpecialZombiesCount = kind is { Type: UnitType.ZombieFast, IsSpecial: true } ? 1 : 0,
        bossesCount = kind is { Type: UnitType.ZombieBoss, IsSpecial: false } ? 1 : 0,
        bossesSpecialCount = kind is { Type: UnitType.ZombieBoss, IsSpecial: true } ? 1 : 0,
    };
}
