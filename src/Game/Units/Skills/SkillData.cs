using Korvath;

namespace UniUnit;

/// <summary>One skill of units: its class and its numbers. Each class reads the fields that it needs.</summary>
public class SkillData : DataAsset
{
    public SkillClass skill;
    public float culldown;
    public float duration;
    public int priority;

    /// <summary>The attack warns the player.</summary>
    public bool alert;

    public string equipment = "";
    public string FX = "";
    [Optional] public PoolObjectData? FXPoolData;

    // Moves
    public float speed;

    /// <summary>It strikes while it runs on, and cuts the way off by running to where its target will be in so many seconds at most.</summary>
    public float foresight;

    public float offsetRadius;
    public float offsetTime;

    // Attacks
    public float prepareDelay;
    public float attackSectorAngle;
    public float rotateSpeed;
    public float minDistance;
    public float detectDistance;
    public float FXRadius = 1;
    public float FXLifeTime = 1;
    public float obstacleDistance = 2;
    public float heightUnit = 2;
    public float halfLengthUnit = 0.5f;
    public string additionalEquipment = "";
    public float throwDamage;
    public float throwAttackDistanceMin;
    public float throwAttackDistanceMax;

    // Deaths
    public bool hasDamage;
    public DamageType damageType = DamageType.Explosion;
    public float damage;
    public bool damageOnPercent;
    public bool damageAllUnits;
    public bool damageOnPlayer;
    public float damagePlayer;
    public float damageRadius;
    public float damageForce;
    public bool hasLifeTime;
    public float lifeTime;
    public bool destroyUnitAfterDeath;

    // Auras
    public List<DeadlyAura.DamageRadiusItem> damageRadiusList = [];
    public List<DamageAndSlowingAura.SlowingRadiusItem> slowingRadiusList = [];
    public List<Damageable.UnitSide> damageSides = [];
    public DamageType currentDamageType = DamageType.Explosion;
    public float damageMultiplier;
    public float stanTimer;
    public float powerShake;
    public float[] stanRadius = [];

    // Powers for a while
    public float moveSpeedMultiplier;
    public float attackSpeedMultiplier;
    public float timeSpeedFast;
    public float timeSpeedSlow;
    public float increasedRewardsMultiplier;

    // Birth and children
    public float startScale;
    public float endScale;
    public EasingType easingType;
    public float spawnRadiusMin;
    public float spawnRadiusMax;
    public float activationDistance;
    public int maxCount;
    public bool killChildrenIfDied;
    public string spawnUnitName = "";

    // Looks
    public string skinEffectName = "";
    public float visibleTime;
    public float invisibleTime;
    public float fadeInTime;
    public float fadeOutTime;

    // Flinching
    public float damageSpeedMultiplier = 1;
    public List<int> damageTriggerHPList = [];

    // Small health bar
    public float timeAlive = 1;
    public float durationHide = 1;
    [Optional] public PoolObjectData? hpBarGO;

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
