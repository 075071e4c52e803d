using Korvath;

namespace UniUnit;

/// <summary>One thing that units hold or strike with: its template and its numbers. Each kind reads the fields that it needs.</summary>
public class EquipmentData : DataAsset
{
    public Equipment equipment;

    /// <summary>The point of the skin at which it hangs.</summary>
    public string placement = "";

    public float minAttackDistance;
    public float maxAttackDistance;
    public float damage;
    public DamageType damageType;
    public DamageImpact.Debuff debuff = new();
    public int fireRate;

    /// <summary>Uses in one attack: 0 means no blow at all.</summary>
    public int fireQueue;

    public float force;
    public float damageRadius;

    public bool IsValid => equipment.Exists();
}
