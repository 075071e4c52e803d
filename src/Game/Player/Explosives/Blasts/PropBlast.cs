using Engine.Physics;

namespace Korvath;

/// <summary>What bursts by itself hurts zombies the more the nearer they are, and the player.
/// His body takes a quarter of the damage; the part of him that can be hit like an enemy takes all of it.</summary>
public sealed class PropBlast(GameObject source, bool isInMenu) : Blast(source)
{
    private const int PlayerShare = 4;
    private const float PushOfDead = 0.5f;
    private const float UpwardsOfDead = 3;

    protected override void Hurt(Collider collider)
    {
        var thing = collider.GameObject;
        if (thing.Tag == PlayerTag)
            thing.GetComponent<PlayerHealthController>()?.SetDamage(Damage / PlayerShare, DamageType.Explosion, Center);
        else if (AbstractWeapon.IsEnemy(thing) && thing.GetComponentAbove<Damageable>() is { Side: Damageable.UnitSide.Zombies } zombie)
            Hurt(zombie, collider.Transform.Position);
        else if (thing.Tag != ParticleManager.enemyImpactTag)
            return;
        else if (!isInMenu)
            thing.GetComponentAbove<PlayerHealthController>()?.SetDamage(Damage, DamageType.Explosion, Center);
        else if (thing.GetComponentAbove<MenuDamageManager>() is { } dweller)
            Hurt(dweller);
    }

    private void Hurt(Damageable zombie, Vector3 place)
    {
        var share = ShareAt(place);
        zombie.ApplyDamage(new DamageImpact
        {
            damageValue = share * Damage,
            damageForce = share * PushAt(place),
            hitPointPosition = place,
            damageType = DamageType.Explosion,
            attacker = Source,
        });
    }

    private void Hurt(MenuDamageManager zombie)
    {
        if (zombie.isDead)
        {
            zombie.ragdollZombie.OrNone()?.RagdollForce(Force * PushOfDead, Center, Radius, UpwardsOfDead);
            return;
        }
        zombie.ApplyDamage(Damage);
        (zombie.damageExplosion, zombie.explosionForce, zombie.explosionPosition, zombie.explosionRadius) = (true, Force, Center, Radius);
    }
}
