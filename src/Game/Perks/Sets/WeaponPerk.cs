namespace Korvath;

/// <summary>A perk that comes with a weapon.</summary>
public abstract class WeaponPerk : AbstractBonus
{
    public override bool HasIDItem => false;
    public override bool HasList => true;
    public override bool? IsHeldOnce => false;

    /// <summary>What it makes of the damage of one hit. Flames and projectiles know no target; they count as hits on a boss.</summary>
    public virtual float ChangeDamage(float damage, AbstractWeapon weapon, bool isSimpleZombie) => damage;

    protected float AddPercents(float damage) => damage + damage / 100 * GetValue();
}
