namespace Korvath;

/// <summary>Bullets go through so many more bodies.</summary>
public class ZombieStitchingBonus : WeaponPerk
{
    public override string NameKey => "ZOMBIE_STITCHING";

    public override bool IsOfUseTo(WeaponItemData weapon) => weapon.HasBulletForDeparture;
}
