namespace Korvath;

/// <summary>More damage while he aims, in percent.</summary>
public class AimingBonus : WeaponPerk
{
    public override string NameKey => "AIMING";

    public override bool IsOfUseTo(WeaponItemData weapon) => weapon.HasAim;
}
