namespace Korvath;

// What the perks make of a hit of the player's weapons.
public partial class AbstractAbilities
{
    /// <summary>The damage with all perks; without a target it counts as one on a boss.</summary>
    public virtual float IncreeseDamage(AbstractWeapon weapon, Damageable? target, float damage)
    {
        foreach (var perk in GetWeaponBonuses(weapon.itemData.itemID))
            if (perk is DamageIncreaseBonus || perk is AntiBossBonus && !weapon.IsSimpleZombie(target))
                damage += damage / 100 * perk.GetValue();
        damage += damage / 100 * GetParameter<DamageIncreaseGroupPumping>();
        return damage + damage / 100 * GetParameter<BerserkBonus>();
    }
}
