namespace Korvath;

// What the perks make of a hit of the player's weapons.
public partial class AbstractAbilities
{
    private const float KillingFactor = 10000;

    /// <summary>The damage with all perks of the weapon, then with the player's training and rage. Each step counts from the one before.
    /// Flames and projectiles know no target; they count as hits on a boss.</summary>
    public float IncreeseDamage(AbstractWeapon weapon, Damageable? target, float damage)
    {
        var isSimple = weapon.IsSimpleZombie(target);
        foreach (var bonus in GetWeaponBonuses(weapon.itemData.itemID))
        {
            if (AddsPercents(bonus, weapon, isSimple))
                damage = WithPercent(damage, bonus.GetValue());
            else if (bonus is DoubleShotBonus && bonus.IsActive())
                damage *= 2;
            else if (bonus is SniperBonus && bonus.IsActive() && isSimple)
                damage *= KillingFactor;
        }
        damage = WithPercent(damage, GetParameter<DamageIncreaseGroupPumping>());
        return WithPercent(damage, GetParameter<BerserkBonus>());
    }

    private static bool AddsPercents(AbstractBonus bonus, AbstractWeapon weapon, bool isSimple) => bonus switch
    {
        DamageIncreaseBonus or NukeBonus or PlasmaBonus => true,
        LastCartridgeBonus => weapon.currentAmmoInMag == 0,
        KamikazeBonus => bonus.IsActive(),
        AntiBossBonus => !isSimple,
        GunFuBonus => weapon.IsPlayreMovement,
        AimingBonus => weapon.PrevAiming,
        _ => false,
    };

    private static float WithPercent(float damage, int percent) => damage + damage / 100 * percent;
}
