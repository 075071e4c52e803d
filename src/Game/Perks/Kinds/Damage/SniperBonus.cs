namespace Korvath;

/// <summary>Some hits kill a simple zombie at once.</summary>
public class SniperBonus : WeaponPerk
{
    private const float Killing = 10000;

    public override string NameKey => "SNIPER";

    public override float ChangeDamage(float damage, AbstractWeapon weapon, bool isSimpleZombie) => IsActive() && isSimpleZombie ? damage * Killing : damage;

    public override bool IsOfUseTo(WeaponItemData weapon) => weapon.HasMuzzle || weapon.isMeleeWeapon;

    /// <summary>Rolls whole numbers from 0 to 99, so the chance is one percent more than the value.</summary>
    public override bool IsActive() => Chance.Range(0, 100) <= value;
}
