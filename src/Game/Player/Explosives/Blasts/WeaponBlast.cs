using Engine.Physics;

namespace Korvath;

/// <summary>The blast of a weapon: it hurts enemies and what can break, and the player by his distance.</summary>
public abstract class WeaponBlast(GameObject source) : Blast(source)
{
    private readonly List<TargetDamage> _counted = [];
    private int _hits;
    private bool _hasHurtPlayer;

    protected override float Upwards => 3;

    public override void Burst()
    {
        _hits = 0;
        _counted.Clear();
        base.Burst();
        for (var hit = 0; hit < _hits; hit++)
            AbstractWeapon.SendShootStats(onTarget: true, headshot: false);
    }

    protected override void Hurt(Collider collider)
    {
        var thing = collider.GameObject;
        if (AbstractWeapon.IsBreakable(thing))
            thing.GetComponentAbove<Damageable>()?.ApplyDamage(new DamageImpact { damageValue = Damage, damageType = DamageType.Explosion, attacker = Source });
        else if (AbstractWeapon.IsEnemy(thing))
            HurtUnit(thing);
        else if (thing.Tag == PlayerTag)
            HurtPlayer(thing);
        else if (thing.Tag == ParticleManager.woodImpactTag)
            TellTarget(thing);
    }

    protected abstract DamageImpact NewImpact(Damageable target);

    protected abstract void HurtPlayer(PlayerHealthController player, float damage);

    /// <summary>Whoever is on the player's side counts as hit, but nothing happens to him.</summary>
    private void HurtUnit(GameObject part)
    {
        if (part.GetComponentAbove<Damageable>() is { } target && target.Side != Damageable.UnitSide.Peoples)
        {
            var place = part.Transform.Position;
            var impact = NewImpact(target);
            impact.damageForce = PushAt(place);
            impact.hitPointPosition = place;
            impact.attacker = Source;
            target.ApplyDamage(impact);
        }
        TellTarget(part);
        if (IsFirstOfTarget(part))
            _hits++;
    }

    /// <summary>He feels every blast that reaches him, and survives each if he is well. One thing hurts him once, however often it bursts.</summary>
    private void HurtPlayer(GameObject body)
    {
        if (_hasHurtPlayer || body.GetComponent<PlayerHealthController>() is not { } player)
            return;
        _hasHurtPlayer = true;
        HurtPlayer(player, Math.Clamp(ShareAt(body.Transform.Position) * Damage, Chance.Range(1f, 5f), Chance.Range(45f, 55f)));
    }

    private void TellTarget(GameObject part) => part.GetComponentAbove<TargetDamage>()?.ApplyDamage(Damage, explosion: true);

    /// <summary>A practice target has many pieces and counts once.</summary>
    private bool IsFirstOfTarget(GameObject part)
    {
        if (part.GetComponentAbove<TargetDamage>() is not { } target)
            return true;
        if (_counted.Contains(target))
            return false;
        _counted.Add(target);
        return true;
    }
}
