using Engine.Storage;

namespace Korvath;

/// <summary>One place of a run: where it is, who comes, how strong they are and what it pays. Stored in this order and spelling.</summary>
[Record]
public partial class RoguelikeMissionLocation
{
    private int number;
    private RoguelikeLocationPoolData.LocationData locationData = new();
    private List<RoguelikeModeLocationData> missionWaves = [];
    private List<int> missionWavesIndex = [];
    private float damageMultiplier = 0.5f;
    private float healthMultiplier = 2;
    private float powerMultiplier = 2;
    private int reward = 100;
    private int rewardRCoin = 100;
    private int score;
    private int killed;
    private bool spawnWeaponNextLocation;
    [RunTime] private int scoreTemp;
    private int easyWave = -1;
    private bool isPerkDue;

    public RoguelikeMissionLocation() { }

    public RoguelikeMissionLocation(int number, RoguelikeLocationPoolData.LocationData locationData, List<RoguelikeModeLocationData> missionWaves,
        float damageMultiplier, float healthMultiplier, int reward, int rewardRCoin, int score, int killed, float powerMultiplier)
    {
        (this.number, this.locationData, this.missionWaves) = (number, locationData, missionWaves);
        (this.damageMultiplier, this.healthMultiplier, this.powerMultiplier) = (damageMultiplier, healthMultiplier, powerMultiplier);
        (this.reward, this.rewardRCoin, this.score, this.killed) = (reward, rewardRCoin, score, killed);
        locationData.UpdateData();
        CalculateWavesIndex();
    }

    /// <summary>Counts the fights from 0 on; a place to rest keeps that of the fight before it.</summary>
    public int Number => number;
    public RoguelikeLocationPoolData.LocationData LocationData => locationData;
    public List<RoguelikeModeLocationData> MissionWaves => missionWaves;
    public float DamageMultiplier => damageMultiplier;
    public float HealthMultiplier => healthMultiplier;
    public float PowerMultiplier => powerMultiplier;
    public int Reward => reward;
    public int RewardRCoin => rewardRCoin;

    /// <summary>That of the whole run so far, like the kills.</summary>
    public int Score => score;
    public int Killed => killed;

    /// <summary>What the kills in this place have added.</summary>
    public int ScoreTemp => scoreTemp;

    /// <summary>Weapons lie ready where the player arrives next.</summary>
    public bool SpawnWeaponNextLocation { get => spawnWeaponNextLocation; set => spawnWeaponNextLocation = value; }

    /// <summary>The run was kept when the place before was won and the perk of its ring not yet chosen.</summary>
    public bool IsPerkDue { get => isPerkDue; set => isPerkDue = value; }

    /// <summary>The one that lets the player breathe, if any.</summary>
    public RoguelikeModeLocationData? EasyWave
    {
        get => missionWaves.ElementAtOrDefault(easyWave);
        init => easyWave = value is null ? -1 : missionWaves.IndexOf(value);
    }

    /// <summary>The places passed since the run began.</summary>
    public int LocationNumber => number - PlayerLocalDataController.Instance.StartLocationNumberRoguelike.Value;

    private static RoguelikeWavesData AllWaves => RoguelikeManager.RoguelikeMissionData.wavesData;

    /// <summary>Names of places and waves may change; their numbers decide.</summary>
    public static RoguelikeMissionLocation Parse(string text)
    {
        var location = Json.Read<RoguelikeMissionLocation>(text);
        location.locationData.UpdateLocation();
        location.UpdateWave();
        return location;
    }

    public string ToJson()
    {
        locationData.UpdateData();
        CalculateWavesIndex();
        return Json.Write(this);
    }

    public RoguelikeModeLocationData GetLocationData(int wave) => missionWaves[wave];

    /// <summary>Who comes in one wave. In an easy one they are as strong as some places ago.</summary>
    public AbstractLocationData.SingleWaveData GetWaveData(int wave)
    {
        var easy = number - RoguelikeManager.RoguelikeMissionData.stapComplexityEasilyWave;
        return missionWaves[wave].GetWaveData(wave) with
        {
            zombieDamageMultiplier = damageMultiplier,
            zombieHealthMultiplier = easy >= 0 && wave == easyWave ? RoguelikeManager.GetHealthMultiplier(easy) : healthMultiplier,
        };
    }

    /// <summary>All waves as one.</summary>
    public AbstractLocationData.SingleWaveData GetWaveData()
    {
        var sum = new AbstractLocationData.SingleWaveData
        {
            simpleZombiesCount = 0, fastZombiesCount = 0, bossesCount = 0,
            zombieDamageMultiplier = damageMultiplier, zombieHealthMultiplier = healthMultiplier,
        };
        foreach (var wave in missionWaves)
        {
            sum.spawnDelay = wave.basicWave.spawnDelay;
            sum.simpleZombiesCount += wave.basicWave.simpleZombiesCount;
            sum.simpleSpecialZombiesCount += wave.basicWave.simpleSpecialZombiesCount;
            sum.fastZombiesCount += wave.basicWave.fastZombiesCount;
            sum.fastSpecialZombiesCount += wave.basicWave.fastSpecialZombiesCount;
            sum.bossesCount += wave.basicWave.bossesCount;
            sum.bossesSpecialCount += wave.basicWave.bossesSpecialCount;
        }
        return sum;
    }

    public void AddScore(int value)
    {
        score += value;
        scoreTemp += value;
    }

    public void AddKill(int value) => killed += value;

    public void Reset() => score = killed = scoreTemp = 0;

    public void CalculateWavesIndex() => missionWavesIndex = missionWaves.ConvertAll(AllWaves.GetIndexWave);

    public void UpdateWave() => missionWaves = missionWavesIndex.ConvertAll(AllWaves.GetWave);
}
