namespace Korvath;

/// <summary>More damage while the player moves, in percent.</summary>
public class GunFuBonus : WeaponPerk
{
    public override string NameKey => "GUNFU";

    public override float ChangeDamage(float damage, AbstractWeapon weapon, bool isSimpleZombie) => weapon.IsPlayreMovement ? AddPercents(damage) : damage;
}
