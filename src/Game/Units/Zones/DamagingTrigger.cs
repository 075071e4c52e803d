using Engine.Physics;
using Korvath;

namespace UniUnit;

/// <summary>A volume that hurts those of certain sides who are in it, whenever somebody says so.</summary>
public class DamagingTrigger : AbstractPoolObject
{
    public float damage;
    public DamageType damageType;
    public List<Damageable.UnitSide> damageSides = [];
    public bool hasSlowing;
    public float slowingPercent;
    public int slowingDurationSeconds;

    private readonly List<Collider> _colliders = [];
    private readonly List<Damageable> _hurt = [];

    public void Init(float damage, DamageType damageType, List<Damageable.UnitSide> damageSides) =>
        (this.damage, this.damageType, this.damageSides) = (damage, damageType, damageSides);

    /// <summary>Each of them once. Things can't be hurt, whatever the sides say.</summary>
    public void MakeDamage()
    {
        _hurt.Clear();
        for (var i = 0; i < _colliders.Count; i++) // a hit can end an overlap
        {
            var collider = _colliders[i];
            if (!collider.Exists() || collider.GetComponentAbove<Damageable>() is not { } target || _hurt.Contains(target)
                || target.Side == Damageable.UnitSide.Object || !damageSides.Contains(target.Side))
                continue;
            _hurt.Add(target);
            target.ApplyDamage(new DamageImpact { damageValue = GameplayManager.damageMultiplier * damage, damageType = damageType, attacker = GameObject });
            if (hasSlowing)
                target.GetComponentAbove<TricksManager>()?.Slow(slowingPercent, slowingDurationSeconds);
        }
    }

    protected override void OnEntered(Collider other) => _colliders.Add(other);

    protected override void OnLeft(Collider other) => _colliders.Remove(other);

    protected override void OnDisabled() => _colliders.Clear();
}
