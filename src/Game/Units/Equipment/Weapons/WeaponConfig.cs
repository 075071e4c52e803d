using Korvath;

namespace UniUnit;

/// <summary>A unit weapon's own copy of its numbers.</summary>
public class WeaponConfig
{
    public float minDistance;
    public float maxDistance = 10;
    public int fireRate = 1;
    public int fireQueue = 1;
    public float spread;
    public float damage = 1;
    public DamageType damageType;
    public DamageImpact.Debuff? debuff;
    public float damageRadius;
    public float damageRadiusOnUnit;
    public float damagePercentOnUnit;
    public float force = 1;
    public PoolObjectData? bulletPrefab;
    public float bulletSpeed = 1;
    public bool hasSlowing;
    public float slowingPercent;
    public int slowingDurationSeconds;
    public float durationSeconds;
    public float startSize;
    public float endSize;
    public float stunTime;
}
