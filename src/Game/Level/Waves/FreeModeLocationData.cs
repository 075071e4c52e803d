namespace Korvath;

/// <summary>Waves without end: a short cycle that grows harder each time it has gone round.</summary>
public partial class FreeModeLocationData : AbstractLocationData
{
    public List<WaveData> basicWavesCycle = [];
    public WaveDelta cycleModifiers = new();

    /// <summary>Later cycles are as hard as this one.</summary>
    public int cyclesMaxCount;

    /// <summary>How often the cycle has gone round before this wave.</summary>
    public int GetCycleNum(int wave) => basicWavesCycle.Count == 0 ? 0 : (wave - 1) / basicWavesCycle.Count;

    public override int GetWaveIndex(int wave) =>
        basicWavesCycle.Count == 0 ? wave : wave % basicWavesCycle.Count is var place and > 0 ? place : basicWavesCycle.Count;

    public override WaveData GetWaveData(int wave)
    {
        wave = Math.Max(wave, 1);
        var index = GetWaveIndex(wave);
        if (basicWavesCycle.Find(entry => entry.wave == index) is not { } basic)
        {
            Log.Error($"NO FREE WAVE DATA FOR waveIndex={index}");
            return new WaveData();
        }
        var cycle = Math.Clamp(GetCycleNum(wave), 0, cyclesMaxCount);
        return basic with
        {
            simpleZombiesCount = basic.simpleZombiesCount + cycle * cycleModifiers.simpleZombiesCountDelta,
            fastZombiesCount = basic.fastZombiesCount + cycle * cycleModifiers.fastZombiesCountDelta,
            bossesCount = basic.bossesCount + cycle * cycleModifiers.bossesCountDelta,
            zombieRewardMultiplier = basic.zombieRewardMultiplier + cycle * cycleModifiers.zombieRewardMultiplierDelta,
            zombieDamageMultiplier = basic.zombieDamageMultiplier + cycle * cycleModifiers.zombieDamageMultiplierDelta,
            zombieHealthMultiplier = basic.zombieHealthMultiplier + cycle * cycleModifiers.zombieHealthMultiplierDelta,
        };
    }
}
