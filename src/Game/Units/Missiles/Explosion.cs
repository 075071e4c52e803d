using Korvath;

namespace UniUnit;

/// <summary>A blast that spares one side. Its object goes back to its pool at once; what is seen of it stays.</summary>
public class Explosion : AbstractPoolObject, ISent
{
    private const float ArmorShare = 2;

    [RunTime] public BindableEvent onDestroy = new();
    [Optional] public PoolObjectData? explosionParticlePrefab;

    /// <summary>How much farther it hurts than it is seen to reach.</summary>
    public float explosionRadiusMultiplier = 1;

    private float _explodeRadius = 1;
    private float _damage = 1;
    private float _force;
    private Damageable.UnitSide _side = Damageable.UnitSide.Zombies;

    public Sender? Sender { get; set; }

    public void Explode(float radius, float damage, float force, Damageable.UnitSide side)
    {
        (_explodeRadius, _damage, _force, _side) = (radius, damage, force, side);
        if (explosionParticlePrefab?.Spawn(Transform.Position, Quaternion.Identity) is { } effect)
            effect.Transform.LocalScale = new Vector3(radius);
        MakeDamage();
        onDestroy.Raise();
        Despawn();
    }

    private void MakeDamage()
    {
        using var reached = Reached.Within(Transform.Position, _explodeRadius * explosionRadiusMultiplier);
        foreach (var target in reached)
            if (target.Side != _side)
                target.ApplyDamage(new DamageImpact
                {
                    damageValue = GameplayManager.damageMultiplier * _damage,
                    damageForce = (target.transform.Position - Transform.Position) * _force,
                    damageArmorK = ArmorShare,
                    damageType = DamageType.Explosion,
                    attacker = GameObject,
                });
    }
}
