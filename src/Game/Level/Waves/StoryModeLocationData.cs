namespace Korvath;

/// <summary>A level's story: waves from 1 to n, some of them checkpoints.</summary>
public partial class StoryModeLocationData : AbstractLocationData
{
    public List<CheckPointWaveData> zombieWaves = [];

    /// <summary>The first attempts at a level are harder, from this wave on; the factors fall with each attempt.</summary>
    public int hardModeStartWave = 1;
    public int hardModeAttemptsCount = 3;
    public float hardModeZombieHealthMult = 1;
    public float hardModeZombieHealthDelta = 0.1f;
    public float hardModeZombieDamageMult = 1;
    public float hardModeZombieDamageDelta = 0.1f;

    private int HardAttempts => LocationManager.Instance.OrNone() is { } levels && locationContainer is { } level
        ? PlayerDataManager.Data.Locations.GetHardWavesOnLevels(levels.currentLocationGroupType, level.serialNumber)
        : 0;

    public override int GetWaveIndex(int wave) => wave;

    public override WaveData GetWaveData(int wave)
    {
        if (Entry(wave) is { } entry)
            return entry;
        Log.Error($"NO STORY WAVE DATA FOR waveIndex={GetWaveIndex(Math.Max(wave, 1))}");
        return new WaveData();
    }

    public bool IsCheckpointWave(int wave) => Entry(wave)?.isCheckpoint == true;

    public int GetCheckpointId(int wave) => Entry(wave)?.checkpointId ?? 0;

    /// <summary>A wave that the story doesn't have counts as its last.</summary>
    public bool IsLastWave(int wave) => Entry(wave) is not { } entry || entry.wave == zombieWaves.Max(static other => other.wave);

    /// <summary>The next checkpoint, this wave included; the last wave where none is left, 0 past the end.</summary>
    public int GetNextCheckpoint(int wave)
    {
        wave = Math.Max(wave, 1);
        if (zombieWaves.Count < wave)
            return 0;
        for (var next = wave; next <= zombieWaves.Count; next++)
            if (IsCheckpointWave(next))
                return next;
        return Entry(zombieWaves.Count)?.wave ?? 0;
    }

    public bool IsHardModeEnabled(int wave) =>
        wave >= hardModeStartWave && !WeaponKitsOffer.anyActualWeaponKitPurchased && HardAttempts < hardModeAttemptsCount;

    public float GetHardModeZombieHealthMultiplier(int wave) => HardFactor(wave, hardModeZombieHealthMult, hardModeZombieHealthDelta);

    public float GetHardModeZombieDamageMultiplier(int wave) => HardFactor(wave, hardModeZombieDamageMult, hardModeZombieDamageDelta);

    private float HardFactor(int wave, float first, float delta) =>
        IsHardModeEnabled(wave) ? Math.Max(1, first - delta * HardAttempts) : 1;

    private CheckPointWaveData? Entry(int wave)
    {
        var index = GetWaveIndex(Math.Max(wave, 1));
        return zombieWaves.Find(entry => entry.wave == index);
    }
}
