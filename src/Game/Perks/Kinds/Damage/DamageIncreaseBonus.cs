namespace Korvath;

/// <summary>More damage, in percent.</summary>
public class DamageIncreaseBonus : WeaponPerk
{
    /// <summary>No further one is offered beyond this sum.</summary>
    public int maxIncrease = 100;

    public override string NameKey => "DAMAGE";

    public override float ChangeDamage(float damage, AbstractWeapon weapon, bool isSimpleZombie) => AddPercents(damage);

    public override bool Init() => base.Init() && FitsInto<DamageIncreaseBonus>(maxIncrease);

    public override string GetText() => $"{base.GetText()}<color=#a3ff05> +{value}%</color> ";

    public override string GetDescription() => $"{base.GetDescription()} {value}%";
}
