namespace Korvath;

/// <summary>Some hits count twice: the chance in percent.</summary>
public class DoubleShotBonus : WeaponPerk
{
    public override string NameKey => "DOUBLESHOT";

    public override float ChangeDamage(float damage, AbstractWeapon weapon, bool isSimpleZombie) => IsActive() ? damage * 2 : damage;

    public override bool IsActive() => Roll(value);
}
