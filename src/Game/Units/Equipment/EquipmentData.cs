using Korvath;

namespace UniUnit;

/// <summary>One thing that units hold or strike with: its template and its numbers. Each kind reads the fields that it needs.</summary>
public class EquipmentData : DataAsset
{
    public Equipment equipment;

    /// <summary>The point of the skin at which it hangs.</summary>
    public string placement = "";

    /// <summary>Further points from which a launcher fires.</summary>
    [ReadBy(typeof(Launcher))] public List<string> additionalPlacements = [];

    public float minAttackDistance;

    /// <summary>How far a blow reaches: the unit stops nearer, and <see cref="damageRadius"/> isn't smaller, or it strikes the air.</summary>
    public float maxAttackDistance;

    [ReadBy(typeof(TrailWaveEmitter))] public float durationSeconds;
    [ReadBy(typeof(TrailWaveEmitter))] public float startSize;
    [ReadBy(typeof(TrailWaveEmitter))] public float endSize;
    public float damage;
    [ReadBy(typeof(AOEAround))] public float damageNext;
    public DamageType damageType;
    public DamageImpact.Debuff debuff = new();
    [ReadBy(typeof(ContactWeapon), typeof(Gun), typeof(Bomb))] public int fireRate;

    /// <summary>Uses in one attack: 0 means no blow at all.</summary>
    [ReadBy(typeof(ContactWeapon), typeof(Gun), typeof(Bomb), typeof(ThrowingObjectSpecial), typeof(AOEAround), typeof(AOEWave), typeof(ShockWave))]
    public int fireQueue;

    public float force;
    public float damageRadius;
    [ReadBy(typeof(AOEAround))] public float damageRadiusNext;
    [ReadBy(typeof(Launcher), typeof(Bomb))] public float damageRadiusOnUnit;
    [ReadBy(typeof(Launcher))] public float damagePercentOnUnit;
    [ReadBy(typeof(AOEWave))] public float damageAngle;
    [ReadBy(typeof(AOE))] public bool hasStun;
    [ReadBy(typeof(AOE))] public float stunTime;
    [ReadBy(typeof(Hand), typeof(ThrowingObject))] public bool hasSlowing;
    [ReadBy(typeof(Hand), typeof(ThrowingObject))] public float slowingPercent;
    [ReadBy(typeof(Hand), typeof(ThrowingObject))] public int slowingDurationSeconds;
    [ReadBy(typeof(TrailWaveEmitter))] public string prepareFxPrefab = "";
    [ReadBy(typeof(Launcher), typeof(ThrowingObject))] public string bulletPrefab = "";
    [ReadBy(typeof(AOEAround), typeof(AOEWave), typeof(ShockWave), typeof(TrailWaveEmitter))]
    public string explosionPrefab = "";
    [ReadBy(typeof(AOEWave), typeof(TrailWaveEmitter), typeof(Bomb))] public string fxPrefab = "";
    [ReadBy(typeof(Bomb))] public bool damageAllUnits;
    [ReadBy(typeof(Bomb))] public float detonationTimer;
    [ReadBy(typeof(ThrowingObject))] public float bulletSpeed;
    [ReadBy(typeof(ThrowingObject), typeof(ShockWave))] public bool bothHandsHold;
    public SoundReference soundEvent;

    public bool IsValid => equipment.Exists();
    public bool IsHand => Is<Hand>();
    public bool IsTail => Is<Tail>();
    public bool IsThing => Is<Thing>();
    public bool IsEmpty => Is<Empty>();
    public bool IsTouch => Is<Touch>();
    public bool IsGun => Is<Gun>();
    public bool IsLauncher => Is<Launcher>();
    public bool IsBomb => Is<Bomb>();
    public bool IsThrowingObject => Is<ThrowingObject>();
    public bool IsThrowingObjectSpecial => Is<ThrowingObjectSpecial>();
    public bool IsShockWave => Is<ShockWave>() || Is<AOE>();
    public bool IsAOEWave => Is<AOEWave>();
    public bool IsAOEAround => Is<AOEAround>();

    /// <summary>A ring attack that strikes several times.</summary>
    public bool IsAOEAroundHard => IsAOEAround && fireQueue > 1;

    public bool IsTrailWave => Is<TrailWaveEmitter>();

    /// <summary>Of all kinds only these slow the player.</summary>
    public bool IsSlowingActive => IsThrowingObject || IsHand;

    public bool HasSlowingParams => hasSlowing && IsSlowingActive;

    private bool Is<T>() where T : Equipment => IsValid && equipment is T;
}
