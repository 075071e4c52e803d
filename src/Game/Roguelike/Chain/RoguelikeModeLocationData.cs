namespace Korvath;

/// <summary>One wave of a run, and the places in which it may be met.</summary>
public partial class RoguelikeModeLocationData : AbstractLocationData
{
    public RoguelikeWaveData basicWave = new();

    /// <summary>A place's first wave decides which place it is; all others come wherever the player is.</summary>
    public RoguelikeLocationPoolData locationPoolData;

    /// <summary>The same at every number.</summary>
    public override WaveData GetWaveData(int wave) => new()
    {
        spawnDelay = basicWave.spawnDelay,
        pushes = 1, // a place has several small waves, and each comes together
        simpleZombiesCount = basicWave.simpleZombiesCount,
        simpleSpecialZombiesCount = basicWave.simpleSpecialZombiesCount,
        fastZombiesCount = basicWave.fastZombiesCount,
        fastSpecialZombiesCount = basicWave.fastSpecialZombiesCount,
        bossesCount = basicWave.bossesCount,
        bossesSpecialCount = basicWave.bossesSpecialCount,
    };

    public override int GetWaveIndex(int wave) => 0;

    public override List<LootWaveItem> GetLootWaves(int localWaveNumber, UnitType zombieType, bool isSpecialZombie) => [];
}
