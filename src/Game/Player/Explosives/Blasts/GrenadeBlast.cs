using Engine.Physics;

namespace Korvath;

/// <summary>Sets off other grenades, but not those that a grenade has scattered, and blinds the player if it is a flashbang.</summary>
public sealed class GrenadeBlast(GameObject source) : WeaponBlast(source)
{
    public bool IsFlashbang { get; init; }

    protected override void Hurt(Collider collider)
    {
        if (IsFlashbang && collider.GameObject.Tag == PlayerTag)
            collider.GetComponent<FlashbangEffectScript>()?.isBlinded = true;
        base.Hurt(collider);
    }

    protected override DamageImpact NewImpact(Damageable target) => new() { damageValue = Damage, damageType = DamageType.Explosion, isBonus = true };

    protected override void HurtPlayer(PlayerHealthController player, float damage) => player.SetDamage(damage, DamageType.Explosion, Center);

    protected override bool Answers(RigidBody body)
    {
        if (body.GetComponent<GrenadeScript>() is not { } grenade)
            return false;
        if (grenade is { isSmokeGrenade: false, cluster: false })
            grenade.ExplodeImmediately();
        return true;
    }
}
