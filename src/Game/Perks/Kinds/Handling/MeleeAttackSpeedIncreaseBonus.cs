namespace Korvath;

/// <summary>Faster blows, in percent.</summary>
public class MeleeAttackSpeedIncreaseBonus : WeaponPerk
{
    /// <summary>No further one is offered beyond this sum.</summary>
    public int maxIncrease = 100;

    public override string NameKey => "ATTACK_SPEED";

    public override bool Init() => base.Init() && FitsInto<MeleeAttackSpeedIncreaseBonus>(maxIncrease);

    public override bool IsOfUseTo(WeaponItemData weapon) => weapon.isMeleeWeapon;
}
