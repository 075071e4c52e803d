using Engine.Physics;
using Korvath;

namespace UniUnit;

/// <summary>What units shoot and throw. It sweeps its way instead of being a body: so it meets the same things at any frame rate.</summary>
public abstract class Missile : AbstractPoolObject, ISent
{
    /// <summary>So long it passes everything, the one who sent it above all.</summary>
    private const float ArmingTime = 0.1f;

    /// <summary>Its flight is over, however it ended. Listeners hear of one flight.</summary>
    [RunTime] public BindableEvent onDestroy = new();

    public float radius = 0.1f;
    [Optional] public PoolObjectData? bornParticlePrefab;
    [Optional] public PoolObjectData? destroyParticlePrefab;

    /// <summary>What is seen and heard of it in the air alone.</summary>
    [Optional] public GameObject? flight;

    [RunTime] public Damageable? _ownerDamageable;

    protected WeaponConfig _weaponConfig = new();
    protected Unit _unit;
    protected bool _ready;

    private static readonly List<RayHit> Hits = [];
    private static readonly List<Collider> Touched = [];

    private Countdown _arming;

    public Sender? Sender { get; private set; }

    public override void Spawn(Vector3 position, Quaternion rotation)
    {
        _ready = false;
        _arming.Stop();
        flight.OrNone()?.SetActive(false);
        base.Spawn(position, rotation);
        MakeFX(bornParticlePrefab);
        destroyParticlePrefab?.ReservationPoolObject(1);
    }

    public virtual void Init(WeaponConfig config, Unit unit) => (_weaponConfig, _unit, Sender) = (config, unit, unit.Sender);

    /// <summary>It flies now, and soon bursts on what it meets.</summary>
    public void SetReady()
    {
        flight.OrNone()?.SetActive(true);
        _arming.Start(ArmingTime);
    }

    protected override void OnUpdate()
    {
        _ready |= _arming.IsDue();
        base.OnUpdate();
    }

    protected override void OnDisabled()
    {
        onDestroy.Raise();
        onDestroy.RemoveAll();
    }

    /// <summary>Whether it bursts there.</summary>
    protected abstract bool BurstsOn(GameObject thing, Damageable? target);

    protected abstract void MakeDamage();

    /// <summary>Flies on by a step, up to the first thing that stops it.</summary>
    protected void Advance(Vector3 step)
    {
        var from = Transform.Position;
        Transform.Position = from + step;
        if (_ready && FindObstacle(from, step))
            Burst();
    }

    protected void MakeFX(PoolObjectData? effect) => effect?.Spawn(Transform.Position, Quaternion.Identity);

    /// <summary>One point of damage is the least.</summary>
    protected void Hurt(Damageable target, float damage) => target.ApplyDamage(new DamageImpact
    {
        damageValue = Math.Max(1, damage),
        damageForce = (target.transform.Position - Transform.Position) * _weaponConfig.force,
        damageType = _weaponConfig.damageType,
        debuff = _weaponConfig.debuff ?? new DamageImpact.Debuff(),
        attacker = Sender?.Unit?.GameObject ?? GameObject,
    });

    private void Burst()
    {
        MakeFX(destroyParticlePrefab);
        MakeDamage();
        Despawn();
    }

    /// <summary>Thin things are met by the way between two places, and whoever it only grazes by its size.</summary>
    private bool FindObstacle(Vector3 from, Vector3 step)
    {
        var met = Layers.Touched(GameObject.Layer);
        Physics.RayAll(from, step, Hits, step.Length(), met);
        foreach (var hit in Hits)
            if (BurstsOn(hit.Collider))
            {
                Transform.Position = hit.Point;
                return true;
            }
        Touched.Clear();
        Physics.OverlapSphere(Transform.Position, radius, Touched, met);
        foreach (var collider in Touched)
            if (BurstsOn(collider))
                return true;
        return false;
    }

    private bool BurstsOn(Collider collider) => BurstsOn(collider.GameObject, collider.GetComponentAbove<Damageable>());
}
