namespace Korvath;

/// <summary>A larger reserve, in percent.</summary>
public class AmmoMaxInPackIncreaseBonus : WeaponPerk
{
    /// <summary>No further one is offered beyond this sum.</summary>
    public int maxIncrease = 100;

    public override string NameKey => "MAX_AMMO_IN_PACK";

    public override bool Init() => base.Init() && FitsInto<AmmoMaxInPackIncreaseBonus>(maxIncrease);

    public override bool IsOfUseTo(WeaponItemData weapon) => !weapon.isMeleeWeapon && weapon.maxUnit > 1;
}
