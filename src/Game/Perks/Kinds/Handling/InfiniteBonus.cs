namespace Korvath;

/// <summary>Some shots cost no cartridge: the chance in percent.</summary>
public class InfiniteBonus : WeaponPerk
{
    public override string NameKey => "INFINITE";

    public override bool IsActive() => Roll(value);

    public override bool IsOfUseTo(WeaponItemData weapon) => weapon.HasBulletForDeparture || weapon.isFlamethrowerWeapon || weapon.isProjectileWeapon;
}
