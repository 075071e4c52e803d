namespace Korvath;

/// <summary>More damage to whatever is no simple zombie, in percent.</summary>
public class AntiBossBonus : WeaponPerk
{
    public override string NameKey => "ANTIBOSS";

    public override float ChangeDamage(float damage, AbstractWeapon weapon, bool isSimpleZombie) => isSimpleZombie ? damage : AddPercents(damage);
}
