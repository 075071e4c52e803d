using Korvath;

namespace Benchmarks.Fights;

/// <summary>The enemies of a wave that never ends: for each one who falls another comes.</summary>
internal sealed class Crowd
{
    private readonly StoryModeLocationData _story;
    private readonly List<UnitCategory> _missing = [];

    /// <summary>Before the level is entered, since that is when its first enemies are built.</summary>
    public Crowd(int level)
    {
        _story = LocationManager.Instance!.GetLocationContainer(level)!.storyModeLocationData!;
        _story.zombieWaves = [new() { wave = 1, pushes = 1, simpleZombiesCount = 20, fastZombiesCount = 7, simpleSpecialZombiesCount = 2, bossesCount = 1 }];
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
        fastZombiesCount = kind.Type == UnitType.ZombieFast ? 1 : 0,
        bossesCount = kind.Type == UnitType.ZombieBoss ? 1 : 0,
    };
}
