namespace Korvath;

/// <summary>Larger magazines, in percent.</summary>
public class AmmoMaxInMagIncreaseBonus : WeaponPerk
{
    /// <summary>No further one is offered beyond this sum.</summary>
    public int maxIncrease = 100;

    public override string NameKey => "MAX_AMMO_IN_MAG";

    public override bool Init() => base.Init() && FitsInto<AmmoMaxInMagIncreaseBonus>(maxIncrease);

    /// <summary>Whole cartridges count: a quarter of two is none.</summary>
    public override bool IsOfUseTo(WeaponItemData weapon) => !weapon.isMeleeWeapon && weapon.maxAmmoInMag * value >= 100;
}
