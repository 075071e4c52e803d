namespace Korvath;

/// <summary>More damage while he aims, in percent.</summary>
public class AimingBonus : WeaponPerk
{
    public override string NameKey => "AIMING";

    public override float ChangeDamage(float damage, AbstractWeapon weapon, bool isSimpleZombie) => weapon.PrevAiming ? AddPercents(damage) : damage;

    public override bool IsOfUseTo(WeaponItemData weapon) => weapon.HasAim;
}
