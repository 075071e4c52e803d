namespace Korvath;

// The records that wave data consists of.
public abstract partial class AbstractLocationData
{
    /// <summary>How many come, and how strong. What a data file leaves out takes these values: a boss among them.</summary>
    public record SingleWaveData
    {
        public float spawnDelay = 1;

        /// <summary>Unless they are few, they come in so many parts, each when hardly anybody of the one before is left, or a little later anyway.</summary>
        public int pushes = 2;

        public int simpleZombiesCount = 1;
        public int simpleSpecialZombiesCount;
        public int fastZombiesCount = 1;
        public int fastSpecialZombiesCount;
        public int bossesCount = 1;
        public int bossesSpecialCount;
        public float zombieDamageMultiplier = 1;
        public float zombieHealthMultiplier = 1;

        public bool HasBoss => bossesCount + bossesSpecialCount > 0;

        public int GetCountAllZombies() =>
            simpleZombiesCount + simpleSpecialZombiesCount + fastZombiesCount + fastSpecialZombiesCount + bossesCount + bossesSpecialCount;
    }

    public record WaveData : SingleWaveData
    {
        public int wave = 1;
        public float zombieRewardMultiplier = 1;
    }

    public record CheckPointWaveData : WaveData
    {
        /// <summary>Won, it is kept for good, and the gate opens.</summary>
        public bool isCheckpoint;

        /// <summary>Spare: the waves themselves are counted, so no file gives it.</summary>
        [RunTime] public int checkpointId;
    }

    /// <summary>What each full cycle of free waves adds.</summary>
    public class WaveDelta
    {
        public int simpleZombiesCountDelta;
        public int fastZombiesCountDelta;
        public int bossesCountDelta;
        public float zombieRewardMultiplierDelta;
        public float zombieDamageMultiplierDelta;
        public float zombieHealthMultiplierDelta;
    }

    /// <summary>The kinds of zombies that a level knows.</summary>
    public class ScenarioItem
    {
        public List<AbstractUnitData> slowZombies = [];
        public List<AbstractUnitData> fastZombies = [];
        public List<AbstractUnitData> bossZombies = [];

        /// <summary>Which share of their full health bosses bring, since they don't come alone. Who meets them early has only a pistol.</summary>
        public float bossHealth = 0.4f;

        public List<AbstractUnitData> GetAllUnitsData() => [.. slowZombies, .. fastZombies, .. bossZombies];

        public List<AbstractUnitData> GetUnitsData(UnitType type) => type switch
        {
            UnitType.ZombieSlow => slowZombies,
            UnitType.ZombieFast => fastZombies,
            _ => bossZombies,
        };
    }

    public class LootWaveItem
    {
        public int waveId;
        public UnitType zombieType;
        public bool isSpecialZombie;
        [Optional] public UnitLootData? lootData;
    }

    public class ZombieWaveSpecialSkills
    {
        public int waveNumber;
        public int countZombie;
    }
}
