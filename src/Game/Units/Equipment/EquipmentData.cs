using Korvath;

namespace UniUnit;

/// <summary>One thing that units hold or strike with: its template and its numbers. Each kind reads the fields that it needs.</summary>
public class EquipmentData : DataAsset
{
    public Equipment equipment;

    /// <summary>The point of the skin at which it hangs.</summary>
    public string placement = "";

    /// <summary>Further points from which a launcher fires.</summary>
    public List<string> additionalPlacements = [];

    public float minAttackDistance;
    public float maxAttackDistance;
    public float durationSeconds;
    public float startSize;
    public float endSize;
    public float damage;
    public float damageNext;
    public DamageType damageType;
    public DamageImpact.Debuff debuff = new();
    public int fireRate;

    /// <summary>Uses in one attack: 0 means no blow at all.</summary>
    public int fireQueue;

    public float spread;
    public float force;
    public float damageRadius;
    public float damageRadiusNext;
    public float damageRadiusOnUnit;
    public float damagePercentOnUnit;
    public float damageAngle;
    public bool hasStun;
    public float stunTime;
    public bool hasSlowing;
    public float slowingPercent;
    public int slowingDurationSeconds;
    public string prepareFxPrefab = "";
    public string bulletPrefab = "";
    public string explosionPrefab = "";
    public string fxPrefab = "";
    public bool damageAllUnits;
    public float detonationTimer;
    public float bulletSpeed;
    public bool bothHandsHold;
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

    /// <summary>One that strikes several times.</summary>
    public bool IsAOEAroundHard => IsAOEAround && fireQueue > 1;

    public bool IsTrailWave => Is<TrailWaveEmitter>();

    /// <summary>Of all kinds only these slow the player.</summary>
    public bool IsSlowingActive => IsThrowingObject || IsHand;

    public bool HasSlowingParams => hasSlowing && IsSlowingActive;

    private bool Is<T>() where T : Equipment => IsValid && equipment is T;
}
