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
    public bool IsSearch => skill.Is<SearchEnemy>();
    public bool IsDefence => skill.Is<Defence>();
    public bool IsDeath => skill.Is<Death>();
    public bool IsDeathFX => skill.Is<Death_FX>();
    public bool IsDamage => skill.Is<Damage>();
    public bool IsMiniHP => skill.Is<MiniHPBar>();
    public bool IsDamageOnPlayer => IsValid && damageOnPlayer;
}
