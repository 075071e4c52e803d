namespace Korvath;

// What the perks make of a hit of the player's weapons.
public partial class AbstractAbilities
{
    /// <summary>The damage with all perks of the weapon, then with the player's training and rage. Each step counts from the one before.</summary>
    public float IncreeseDamage(AbstractWeapon weapon, Damageable? target, float damage)
    {
        var isSimple = weapon.IsSimpleZombie(target);
        foreach (var bonus in GetWeaponBonuses(weapon.itemData.itemID))
            if (bonus is WeaponPerk perk)
                damage = perk.ChangeDamage(damage, weapon, isSimple);
        damage = WithPercent(damage, GetParameter<DamageIncreaseGroupPumping>());
        return WithPercent(damage, GetParameter<BerserkBonus>());
    }

    private static float WithPercent(float damage, int percent) => damage + damage / 100 * percent;
}
