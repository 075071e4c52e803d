using Engine.Physics;

namespace Korvath;

/// <summary>Hurts zombies the more the nearer they are, and never the player.</summary>
public sealed class EnergyBlast(GameObject source) : Blast(source)
{
    private const float LeastPush = 0.5f;

    private int _hits;

    public int DamageOnBoss { get; init; }

    public bool DamageOnPercent { get; init; }

    public DamageType Type { get; init; }

    protected override float Upwards => 3;

    public override void Burst()
    {
        base.Burst();
        for (; _hits > 0; _hits--)
            AbstractWeapon.SendShootStats(onTarget: true, headshot: false);
    }

    protected override void Hurt(Collider collider)
    {
        var target = collider.GetComponentAbove<Damageable>();
        if (AbstractWeapon.IsBreakable(collider.GameObject))
            target?.ApplyDamage(new DamageImpact { damageValue = Damage, damageType = DamageType.Explosion, attacker = Source });
        else if (AbstractWeapon.IsEnemy(collider.GameObject) && target is { Side: Damageable.UnitSide.Zombies })
            Hurt(target, collider.Transform.Position);
    }

    protected override bool Answers(RigidBody body)
    {
        if (body.GetComponent<GrenadeScript>() is not { isSmokeGrenade: false } grenade)
            return false;
        grenade.ExplodeImmediately();
        return true;
    }

    private void Hurt(Damageable target, Vector3 place)
    {
        var share = ShareAt(place);
        target.ApplyDamage(new DamageImpact
        {
            damageValue = share * (target.IsBoss ? DamageOnBoss : Damage),
            damageOnPercent = DamageOnPercent,
            damageForce = PushAt(place) * Math.Max(share, LeastPush),
            hitPointPosition = place,
            damageType = Type,
            attacker = Source,
        });
        _hits++;
    }
}
