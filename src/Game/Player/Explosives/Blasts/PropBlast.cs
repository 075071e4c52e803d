using Engine.Physics;

namespace Korvath;

/// <summary>What bursts by itself hurts the player and none of his enemies, but for those in the yard behind the main menu.
/// It hurts him most where he can be hit like an enemy.</summary>
public sealed class PropBlast(GameObject source, bool isInMenu) : Blast(source)
{
    private const int PlayerShare = 4;
    private const float PushOfDead = 0.5f;
    private const float UpwardsOfDead = 3;

    protected override void Hurt(Collider collider)
    {
        if (collider.GameObject.Tag == PlayerTag)
            collider.GetComponent<PlayerHealthController>()?.SetDamage(Damage / PlayerShare, DamageType.Explosion, Center);
        else if (collider.GameObject.Tag != ParticleManager.enemyImpactTag)
            return;
        else if (!isInMenu)
            collider.GetComponentAbove<PlayerHealthController>()?.SetDamage(Damage, DamageType.Explosion, Center);
        else if (collider.GetComponentAbove<MenuDamageManager>() is { } zombie)
            Hurt(zombie);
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
