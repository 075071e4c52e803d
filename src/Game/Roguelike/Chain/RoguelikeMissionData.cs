namespace Korvath;

/// <summary>What runs are made of and how they grow harder.</summary>
public partial class RoguelikeMissionData : DataAsset
{
    /// <summary>The places of the first run, in their order.</summary>
    public List<RoguelikeMissionLocation> HardcocedMissions = [];

    /// <summary>For each of them the perk that its offer holds.</summary>
    public List<AbstractBonus> bonuses = [];

    /// <summary>Perks that aren't offered before the player has seen the first place to rest.</summary>
    public List<AbstractBonus> ignoreBonuses = [];

    public RoguelikeWavesData wavesData;
    public List<RoguelikeWaves> Waves = [];

    /// <summary>Its first place is where the player rests.</summary>
    public RoguelikeModeLocationData WarpBase;

    /// <summary>What the units' damage, health and power begin with, what each place adds, by which factor that step changes, and where it ends.</summary>
    public float DamageMultiplier = 0.5f;
    public float DeltaDamage = 0.1f;
    public float MaxDamageMultiplier = 10;
    public float HealthMultiplier = 2;
    public float DeltaHealth = 1;
    public float ChangeDeltaHealth = 0.5f;
    public float MaxHealthMultiplier = 10;

    /// <summary>The power of weapons that a place asks for at a factor of 1.</summary>
    public float StartPower = 2;
    public float PowerMultiplier = 2;
    public float DeltaPower = 1;
    public float ChangeDeltaPower = 0.5f;
    public float MaxPowerMultiplier = 10;

    /// <summary>What a place pays, in money and in coins.</summary>
    public int Reward = 100;
    public int DeltaReward = 50;
    public int MaxReward = 500;
    public int RewardRCoin = 100;
    public int DeltaRewardRCoin = 50;
    public int MaxRewardRCoin = 500;

    /// <summary>From where runs may start.</summary>
    public List<JumpLocation> jumpLocations = [];

    /// <summary>The pieces of its skin that come with the effects of a redeemed weapon.</summary>
    public int countAddDetailSkin = 3;

    /// <summary>The coins that a video brings whoever redeems effects.</summary>
    public int countRCoinAd = 5;

    /// <summary>What a video adds to the coins of a run.</summary>
    public List<MissionAdMoneyItem> AdRCoinPercentAdd = [];
    public BattlePassSettingsRoguelike battlePassSettings = new();
    public WeaponRoguelikeSetting weaponRoguelikeSetting;
    [Optional] public CupsData? cups;

    /// <summary>What a place is worth, by its number.</summary>
    public List<Score> scoreLocation = [];

    /// <summary>So many points for so many kills.</summary>
    public Score scoreZombie = new();

    /// <summary>From this number on there are easy waves, so many places apart, as strong as so many places before.</summary>
    public int startEasilyWave = 5;
    public int cooldownEasilyWave = 3;
    public int stapComplexityEasilyWave = 3;

    /// <summary>The player's place in a contest has become worse or better.</summary>
    public Vector4 redAlert = new(1, 0, 0, 1);
    public Vector4 greenAlert = new(0, 1, 0, 1);

    /// <summary>No place is drawn, all are those of the first run.</summary>
    public bool onlyHardcodedMissions;

    public int GetScore(int locationNumber) =>
        (scoreLocation.FindLast(row => row.value <= locationNumber) ?? scoreLocation.FirstOrDefault())?.score ?? 0;

    public int GetAdRCoinPercentAdd(int missionCount) => AdRCoinPercentAdd.FindLast(row => row.missionsCount <= missionCount)?.percentAdd ?? 0;
}

/// <summary>From so many passed places on a video adds so many percent.</summary>
public class MissionAdMoneyItem
{
    public int missionsCount;
    public int percentAdd;
}

/// <summary>What a place gives for the battle pass: more with each of its waves.</summary>
public class BattlePassSettingsRoguelike
{
    public int experience;
    public int deltaExperience;
    public int maxExperience;

    public int For(int wave) => Math.Clamp(experience + deltaExperience * wave, 0, maxExperience);
}
