using Korvath;

namespace UniUnit;

/// <summary>Lays pieces of a harmful trail behind whatever carries it, and hurts who stands in them: once a pass, in however many.</summary>
public class DamagingTrailController : AbstractPoolObject, ISent
{
    private const float EndCheckTime = 0.5f;

    /// <summary>The pool of its pieces.</summary>
    [Optional] public PoolObjectData? prefab;

    public DamageType damageType;
    public DamageImpact.Debuff debuff = new();
    public float elementSpawnDistance = 1;
    public float damage = 1;

    /// <summary>Seconds between two passes.</summary>
    public float damageCd = 0.5f;

    public float elementLifeTime = 2;

    private readonly List<DamagingTrailElement> _trailElements = [];
    private readonly List<Damageable> _standing = [];
    private Vector3 _lastPosition;
    private Pace _endCheck;
    private float _cdTimer;
    private bool _isInitialized;
    private bool _isCarrierDestroyed;

    public Sender? Sender { get; private set; }

    public void Init() => Init(damage, damageCd, elementLifeTime);

    public void Init(float damageValue, float damageCdValue, float lifeTimeValue)
    {
        (damage, damageCd, elementLifeTime) = (damageValue, damageCdValue, lifeTimeValue);
        _cdTimer = damageCd;
        _lastPosition = Transform.Position;
        _isCarrierDestroyed = false;
        _isInitialized = true;
    }

    /// <summary>A missile or wave carries it from now on.</summary>
    public void Follow(Transform carrier, Sender sender)
    {
        Sender = sender;
        Transform.SetParent(carrier);
        Init();
    }

    /// <summary>It stays where it is until its last piece has gone.</summary>
    public void OnCarrierDestroyed()
    {
        Transform.SetParent(PoolManager.ActiveObjectsTransform);
        _isCarrierDestroyed = true;
        _endCheck = new Pace();
        _endCheck.IsDue(EndCheckTime);
    }

    public override void Despawn()
    {
        _isCarrierDestroyed = false;
        _isInitialized = false;
        base.Despawn();
    }

    protected override void OnUpdate()
    {
        base.OnUpdate();
        if (!_isInitialized)
            return;
        if (!_isCarrierDestroyed)
            LayPiece();
        _cdTimer -= Time.Delta;
        if (_cdTimer <= 0)
        {
            _cdTimer = damageCd;
            MakeDamage();
        }
        if (!_isCarrierDestroyed || !_endCheck.IsDue(EndCheckTime))
            return;
        DropGone();
        if (_trailElements.Count == 0)
            Despawn();
    }

    private void LayPiece()
    {
        if (prefab is null || Vector3.Distance(Transform.Position, _lastPosition) < elementSpawnDistance)
            return;
        _lastPosition = Transform.Position;
        if (prefab.Spawn(_lastPosition, Quaternion.Identity) is not DamagingTrailElement piece)
            return;
        piece.Init(this);
        _trailElements.Add(piece);
    }

    private void MakeDamage()
    {
        DropGone();
        _standing.Clear();
        for (var i = _trailElements.Count - 1; i >= 0; i--)
            foreach (var target in _trailElements[i].triggeredDamageables)
                if (target.Exists() && !_standing.Contains(target))
                    _standing.Add(target);
        foreach (var target in _standing)
            target.ApplyDamage(new DamageImpact { damageValue = damage, damageType = damageType, debuff = debuff, attacker = GameObject });
    }

    /// <summary>A piece that went back to its pool may lie in another trail by now.</summary>
    private void DropGone()
    {
        for (var i = _trailElements.Count - 1; i >= 0; i--)
            if (!_trailElements[i].Exists() || !_trailElements[i].IsPartOf(this))
                _trailElements.RemoveAt(i);
    }
}
