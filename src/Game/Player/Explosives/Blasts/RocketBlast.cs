using Engine.Physics;

namespace Korvath;

/// <summary>Hurts bosses more if a perk says so, and sets off every grenade that can explode.</summary>
public sealed class RocketBlast(GameObject source, DamageType type) : WeaponBlast(source)
{
    protected override DamageImpact NewImpact(Damageable target) => new() { damageValue = DamageTo(target), damageType = type };

    protected override void HurtPlayer(PlayerHealthController player, float damage) => player.SetDamage(damage, type, Center);

    protected override bool Answers(RigidBody body)
    {
        if (body.GetComponent<GrenadeScript>() is not { isSmokeGrenade: false } grenade)
            return false;
        grenade.ExplodeImmediately();
        return true;
    }

    private float DamageTo(Damageable target) => target.GetComponent<Unit>() is { } unit && unit.unitType != UnitType.ZombieBoss
        ? Damage
        : Damage + Damage / 100f * GameplayManager.Abilities.GetParameter<AntiBossBonus>();
}
