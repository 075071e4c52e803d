namespace Korvath;

/// <summary>Lightning jumps from a hit unit to those around it.</summary>
public class ElectricalBonus : WeaponPerk
{
    /// <summary>In percent of the hit.</summary>
    public float damage = 10;
    /// <summary>In metres.</summary>
    public float radius = 5;
    public int maxCountDamageable = 5;
    /// <summary>Seconds for which the lightning is seen.</summary>
    public float timeAlive = 1.5f;
    [Optional] public ElectricalController? electricalController;

    public override bool HasCount => false;

    public override string NameKey => "ELECTRICAL";

    public override string? FindFault() => FaultOfReach(nameof(radius), radius);

    public override bool IsOfUseTo(WeaponItemData weapon) => weapon.HasMuzzle || weapon.isMeleeWeapon;

    /// <summary>Jumps on from where a weapon has hit.</summary>
    public void Activate(Vector3 position, float currentDamage) =>
        electricalController.OrNone()?.GameObject.Copy(position, Quaternion.Identity).GetComponent<ElectricalController>()!
            .Init(damage * currentDamage / 100, radius, maxCountDamageable, timeAlive);
}
