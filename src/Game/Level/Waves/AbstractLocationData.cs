namespace Korvath;

/// <summary>The waves of one level in one mode. Shared and only read while the game runs.</summary>
public abstract partial class AbstractLocationData : DataAsset
{
    /// <summary>Measured against that of the player's weapons.</summary>
    public int power;
    public int battlePassExperiencePerWave;
    public ScenarioItem basicScenario = new();

    /// <summary>Skills that single zombies of a wave may get on top.</summary>
    public List<string> skillPoolNames = [];
    public List<ZombieWaveSpecialSkills> m_ZombieWaveSpecialSkills = [];
    public List<LootWaveItem> lootList = [];

    [RunTime] private LocationDataContainer? _locationContainer;

    /// <summary>The level that these waves belong to.</summary>
    public LocationDataContainer? locationContainer => _locationContainer ??= LocationManager.Instance.OrNone()?.GetLocationContainer(this);

    public abstract WaveData GetWaveData(int wave);

    /// <summary>The number under which the data lists this wave.</summary>
    public abstract int GetWaveIndex(int wave);

    /// <summary>The special loot of one kind of zombie in one wave.</summary>
    public virtual List<LootWaveItem> GetLootWaves(int localWaveNumber, UnitType zombieType, bool isSpecialZombie)
    {
        var place = GetWaveIndex(localWaveNumber);
        return lootList.FindAll(loot => loot.waveId == place && loot.zombieType == zombieType && loot.isSpecialZombie == isSpecialZombie);
    }
}
