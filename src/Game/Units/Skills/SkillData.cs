using Korvath;

namespace UniUnit;

/// <summary>One skill of units: its class and its numbers. Each class reads the fields that it needs.</summary>
public class SkillData : DataAsset
{
    public SkillClass skill;
    [ReadBy(typeof(Action), typeof(AdditionalSkill), typeof(Damage), typeof(Generation), typeof(SkinStealth), typeof(DamageSkinEmission))]
    public float culldown;
    [ReadBy(typeof(Defence), typeof(Damage), typeof(BornScale), typeof(DamageAndSlowingAura))] public float duration;
    [ReadBy(typeof(Action), typeof(AdditionalSkill), typeof(Damage), typeof(SkinStealth), typeof(DamageSkinEmission))]
    public int priority;

    /// <summary>The attack warns the player.</summary>
    [ReadBy(typeof(Attack))] public bool alert;

    [ReadBy(typeof(Action))] public string equipment = "";
    [ReadBy(typeof(Death), typeof(RingAura), typeof(DamageMultiplierAndStan), typeof(AdditionalSkill), typeof(BornScale), typeof(LauncherAttack), typeof(Kamikaze), typeof(ThrowTrash), typeof(Gloom))]
    public string FX = "";
    [Optional, ReadBy(typeof(RingAura), typeof(DamageMultiplierAndStan), typeof(AdditionalSkill))]
    public PoolObjectData? FXPoolData;

    // Moves
    [ReadBy(typeof(Move))] public float speed;

    /// <summary>It strikes while it runs on, and cuts the way off by running to where its target will be in so many seconds at most.</summary>
    [ReadBy(typeof(Follow))] public float foresight;

    [ReadBy(typeof(Move))] public float offsetRadius;
    [ReadBy(typeof(Move))] public float offsetTime;

    // Attacks
    [ReadBy(typeof(Melee), typeof(GroundHit), typeof(Shooting))] public float prepareDelay;
    [ReadBy(typeof(Shooting))] public float attackSectorAngle;
    [ReadBy(typeof(Shooting))] public float rotateSpeed;
    [ReadBy(typeof(RamAttack))] public float minDistance;
    [ReadBy(typeof(LauncherAttack), typeof(Kamikaze))] public float FXRadius = 1;
    [ReadBy(typeof(Kamikaze))] public float FXLifeTime = 1;
    [ReadBy(typeof(LauncherAttack))] public float obstacleDistance = 2;
    [ReadBy(typeof(LauncherAttack))] public float heightUnit = 2;
    [ReadBy(typeof(LauncherAttack))] public float halfLengthUnit = 0.5f;
    [ReadBy(typeof(ThrowTrash))] public string additionalEquipment = "";
    [ReadBy(typeof(ThrowTrash))] public float throwDamage;
    [ReadBy(typeof(ThrowTrash))] public float throwAttackDistanceMin;
    [ReadBy(typeof(ThrowTrash))] public float throwAttackDistanceMax;

    // Deaths
    [ReadBy(typeof(Death_FX))] public bool hasDamage;
    [ReadBy(typeof(Death_FX), typeof(DeadlyParts), typeof(DeadlyAura), typeof(DeadlyAuraNoGeigerEffect))]
    public DamageType damageType = DamageType.Explosion;
    [ReadBy(typeof(Death_FX), typeof(DeadlyParts))] public float damage;
    [ReadBy(typeof(Death_FX))] public bool damageOnPercent;
    [ReadBy(typeof(Death_FX))] public bool damageOnPlayer;
    [ReadBy(typeof(Death_FX))] public float damagePlayer;
    [ReadBy(typeof(Death_FX))] public float damageRadius;
    [ReadBy(typeof(Death_FX))] public float damageForce;
    [ReadBy(typeof(Death))] public bool hasLifeTime;
    [ReadBy(typeof(Death))] public float lifeTime;
    [ReadBy(typeof(Death_FX))] public bool destroyUnitAfterDeath;

    // Auras
    [ReadBy(typeof(DeadlyAura), typeof(DeadlyAuraNoGeigerEffect))]
    public List<DeadlyAura.DamageRadiusItem> damageRadiusList = [];
    [ReadBy(typeof(DamageAndSlowingAura))] public List<DamageAndSlowingAura.SlowingRadiusItem> slowingRadiusList = [];
    [ReadBy(typeof(DeadlyParts))] public List<Damageable.UnitSide> damageSides = [];
    [ReadBy(typeof(DamageAndSlowingAura))] public DamageType currentDamageType = DamageType.Explosion;
    [ReadBy(typeof(DamageMultiplierAndStan))] public float damageMultiplier;
    [ReadBy(typeof(DamageMultiplierAndStan))] public float stanTimer;
    [ReadBy(typeof(DamageMultiplierAndStan))] public float powerShake;

    // Powers for a while
    [ReadBy(typeof(SpeedMoveAndAttackMultiplier))] public float moveSpeedMultiplier;
    [ReadBy(typeof(SpeedMoveAndAttackMultiplier))] public float attackSpeedMultiplier;
    [ReadBy(typeof(SpeedMoveAndAttackMultiplier))] public float timeSpeedFast;
    [ReadBy(typeof(SpeedMoveAndAttackMultiplier))] public float timeSpeedSlow;
    [ReadBy(typeof(IncreasedRewards))] public float increasedRewardsMultiplier;

    // The place's help

    /// <summary>Metres beyond which its fog hides everything.</summary>
    [ReadBy(typeof(Gloom))] public float sightInGloom = 24;

    /// <summary>What is left of its light, from 0 to 1.</summary>
    [ReadBy(typeof(Gloom)), Range(0, 1)] public float lightInGloom = 0.6f;

    // Birth and children
    [ReadBy(typeof(BornScale))] public float startScale;
    [ReadBy(typeof(BornScale))] public float endScale;
    [ReadBy(typeof(BornScale))] public EasingType easingType;
    [ReadBy(typeof(Generation))] public float spawnRadiusMin;
    [ReadBy(typeof(Generation))] public float spawnRadiusMax;
    [ReadBy(typeof(Generation))] public float activationDistance;
    [ReadBy(typeof(Generation))] public int maxCount;
    [ReadBy(typeof(Generation))] public bool killChildrenIfDied;
    [ReadBy(typeof(Generation))] public string spawnUnitName = "";

    // Looks
    [ReadBy(typeof(SkinStealth), typeof(DamageSkinEmission))] public string skinEffectName = "";
    [ReadBy(typeof(SkinStealth))] public float visibleTime;
    [ReadBy(typeof(SkinStealth))] public float invisibleTime;
    [ReadBy(typeof(SkinStealth))] public float fadeInTime;
    [ReadBy(typeof(SkinStealth))] public float fadeOutTime;

    // Flinching
    [ReadBy(typeof(Damage))] public float damageSpeedMultiplier = 1;
    [ReadBy(typeof(Damage))] public List<int> damageTriggerHPList = [];

    // Small health bar
    [ReadBy(typeof(MiniHPBar))] public float timeAlive = 1;
    [ReadBy(typeof(MiniHPBar))] public float durationHide = 1;
    [Optional, ReadBy(typeof(MiniHPBar))] public PoolObjectData? hpBarGO;

    public bool IsValid => skill.Type is not null;
    public bool IsMove => skill.Is<Move>();
    public bool IsAttack => skill.Is<Attack>();
    public bool IsShootAttack => skill.Is<Shooting>();
    public bool IsRamAttack => skill.Is<RamAttack>();
    public bool IsKamikazeAttack => skill.Is<Kamikaze>();
    public bool IsLauncher => skill.Is<LauncherAttack>();
    public bool IsThrowTrash => skill.Is<ThrowTrash>();
    public bool IsDeadlyAura => skill.Is<DeadlyAura>();
    public bool IsDeadlyAuraNoGeigerEffect => skill.Is<DeadlyAuraNoGeigerEffect>();
    public bool IsDamageAndSlowingAura => skill.Is<DamageAndSlowingAura>();
    public bool IsDamageMultiplierAndStan => skill.Is<DamageMultiplierAndStan>();
    public bool IsDeadlyParts => skill.Is<DeadlyParts>();
    public bool IsSpeedMoveAndAttackMultiplier => skill.Is<SpeedMoveAndAttackMultiplier>();
    public bool IsIncreasedRewards => skill.Is<IncreasedRewards>();
    public bool IsBornScale => skill.Is<BornScale>();
    public bool IsGeneration => skill.Is<Generation>();
    public bool IsSearch => skill.Is<SearchEnemy>();
    public bool IsDefence => skill.Is<Defence>();
    public bool IsDeath => skill.Is<Death>();
    public bool IsDeathFX => skill.Is<Death_FX>();
    public bool IsDamage => skill.Is<Damage>();
    public bool IsMiniHP => skill.Is<MiniHPBar>();
    public bool IsDamageSkinEmission => skill.Is<DamageSkinEmission>();
    public bool IsSkinStealth => skill.Is<SkinStealth>();
    public bool IsNotDeadlyAura => IsAttack && !IsDeadlyAura;
    public bool IsNotDamageAndSlowingAura => IsAttack && !IsDamageAndSlowingAura;
    public bool IsNotDeadlyAuraOrParts => IsNotDeadlyAura && !IsDeadlyParts;
    public bool IsKamikadzeOrDeathFX => IsKamikazeAttack || IsDeathFX;
    public bool IsDeadlyAuraOrDeathFX => IsDeadlyAura || IsDeathFX;
    public bool IsDeadlyPartsOrDeathFX => IsDeadlyParts || IsDeathFX;
    public bool IsDeadlyAuraOrPartsOrDeathFX => IsDeadlyAuraOrDeathFX || IsDeadlyParts;
    public bool IsDamageOnPlayer => IsValid && damageOnPlayer;
}
