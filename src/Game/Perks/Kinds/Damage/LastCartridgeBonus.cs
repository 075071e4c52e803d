namespace Korvath;

/// <summary>The last cartridge of a magazine does more damage, in percent.</summary>
public class LastCartridgeBonus : WeaponPerk
{
    public override string NameKey => "LAST_CARTRIDGE";

    public override float ChangeDamage(float damage, AbstractWeapon weapon, bool isSimpleZombie) => weapon.currentAmmoInMag == 0 ? AddPercents(damage) : damage;

    public override bool IsOfUseTo(WeaponItemData weapon) => weapon.HasBullets && !weapon.isMinigunWeapon;
}
