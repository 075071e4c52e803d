using Engine.Physics;
using Korvath;

namespace UniUnit;

/// <summary>Hurts all enemies around the unit every so many seconds, each as the smallest ring around him says. The brain has no part in it.</summary>
public abstract class RingAura : Attack
{
    /// <summary>Metres between two waists, from which on a ceiling can lie in between.</summary>
    private const float Storey = 1.8f;

    /// <summary>Metres from waist to face. Who looks down at him from an edge has the floor between the waists alone.</summary>
    private const float Face = 0.6f;

    /// <summary>All but where shots hit units, and bones.</summary>
    private static readonly LayerMask _ignoreLayers = LayerMask.All.Without(GameLayers.IgnoreBullet).Without(GameLayers.Ragdoll);

    private readonly List<(Damageable Target, DeadlyAura.DamageRadiusItem Ring)> _reached = [];
    private PoolObjectData? fxPrefab;
    private AbstractPoolObject? _fx;

    protected IReadOnlyList<DeadlyAura.DamageRadiusItem> Rings { get; set; } = [];

    protected DamageType _damageType { get; set; }

    public override void Init(SkillData data)
    {
        base.Init(data);
        isReady = false;
        cullDownTime = data.culldown;
        _alert = data.alert;
        fxPrefab = data.FXPoolData ?? unit.unitCommonData.GetParticleEffectPrefab(data.FX);
        fxPrefab?.ReservationPoolObject(1);
    }

    public override void UpdateSkill()
    {
        if (Rings.Count == 0)
            return;
        cdTime += Time.Delta;
        if (cdTime > cullDownTime)
        {
            cdTime = 0;
            OnActivateSkill();
        }
        if (_fx.Exists())
            return;
        _fx = fxPrefab?.Spawn(Transform.Position, Transform.Rotation);
        _fx?.SetParent(Transform);
    }

    public override void DoAttack()
    {
        _reached.Clear();
        foreach (var ring in Rings)
        {
            using var targets = Reached.Within(Transform.Position, ring.radius, _ignoreLayers);
            foreach (var target in targets)
                if (!IsOnOtherFloor(target))
                    Reach(target, ring);
        }
        foreach (var (target, ring) in _reached)
            target.ApplyDamage(new DamageImpact { damageValue = ring.damage, damageType = _damageType, attacker = GameObject });
    }

    /// <summary>It lies around his feet: who has a ceiling in between couldn't see from whom to keep away.</summary>
    private bool IsOnOtherFloor(Damageable target)
    {
        var (waist, place, face) = (Transform.Position + Vector3.UnitY, target.transform.Position, Vector3.UnitY * Face);
        return MathF.Abs(place.Y - waist.Y) > Storey && Physics.IsBlocked(waist + face, place + face, GameLayers.Solid);
    }

    protected virtual void Reach(Damageable target, DeadlyAura.DamageRadiusItem ring)
    {
        if (target.Side == unit.damageable.Side || target.Side == Damageable.UnitSide.Object)
            return;
        var place = _reached.FindIndex(entry => entry.Target == target);
        if (place < 0)
            _reached.Add((target, ring));
        else if (ring.radius < _reached[place].Ring.radius)
            _reached[place] = (target, ring);
    }

    protected override void TakeBack()
    {
        base.TakeBack();
        _fx.OrNone()?.Despawn();
        _fx = null;
    }
}
