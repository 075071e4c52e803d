using Korvath;

namespace UniUnit;

/// <summary>A unit weapon's own copy of its numbers.</summary>
public class WeaponConfig
{
    public float minDistance;
    public float maxDistance = 10;
    public int fireRate = 1;
    public int fireQueue = 1;
    public float damage = 1;
    public DamageType damageType;
    public DamageImpact.Debuff? debuff;
    public float damageRadius;
    public float force = 1;
}
