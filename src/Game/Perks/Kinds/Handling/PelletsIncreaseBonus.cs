namespace Korvath;

/// <summary>Shotguns fire more pellets, in percent.</summary>
public class PelletsIncreaseBonus : WeaponPerk
{
    public override string NameKey => "PELLETS";

    public override bool IsOfUseTo(WeaponItemData weapon) => weapon.isShotgunWeapon;
}
