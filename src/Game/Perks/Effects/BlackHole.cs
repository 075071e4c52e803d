using Engine.Physics;

namespace Korvath;

/// <summary>Hurts and slows all around it, the player too, and draws the dead in.</summary>
public class BlackHole : Component
{
    private const float Lift = 1.5f;
    private const float Gone = 0.05f;

    /// <summary>Seconds in which it tears open.</summary>
    private const float BirthTime = 0.35f;

    private static readonly List<Collider> Touched = [];

    /// <summary>Shows how far it reaches, where it was opened.</summary>
    [Optional] public Transform? damageSphere;
    public float bornSpeed = 0.3f;
    public float deathSpeed = 0.6f;
    public float _attractForce = 500;
    public float _attractionMaxSpeed = 2;

    private readonly List<Damageable> _damageables = [];
    private int _damage = 5;
    private int _damageOnBoss;
    private bool _damageOnPercent;
    private float _damageCulldown = 1;
    private float _attractDistance = 7;
    private float _updateTime;
    private float _currentDamageRadius;
    private float _lifeTime;
    private float _age;
    private float _size;
    private float _sizeMult = 1;
    private bool _initialized;

    private float Reach => _currentDamageRadius * _sizeMult;

    public void Init(BlackHoleUltaBonus perk, DamageIncreaseUltaGroupPumping? upgrades)
    {
        _damage = perk.damage + (upgrades?.GetDamageBlackHole() ?? 0);
        _damageOnBoss = perk.damageOnBoss + (upgrades?.GetDamageOnBoss() ?? 0);
        (_damageOnPercent, _damageCulldown, _attractDistance) = (perk.damageOnPercent, perk.cooldownDamage, perk.damageRadius);
        (_size, _lifeTime) = (perk.size, perk.lifetime);
        var ground = Transform.Position;
        Transform.LocalScale = new Vector3(Gone * _size);
        Transform.Position += Vector3.UnitY * (Lift + _size);
        damageSphere.OrNone()?.Position = ground;
        ShowReach();
        _initialized = true;
    }

    protected override void OnFixedUpdate()
    {
        if (!_initialized)
            return;
        _damageables.Clear();
        Touched.Clear();
        Physics.OverlapSphere(Transform.Position, Reach, Touched);
        foreach (var collider in Touched)
        {
            if (collider.GetComponentAbove<Damageable>() is not { } target)
                continue;
            if (!_damageables.Contains(target))
                _damageables.Add(target);
            if (target is { Side: Damageable.UnitSide.Zombies, IsAlive: false } && collider.GetComponent<RigidBody>() is { IsKinematic: false } bone)
                Attract(bone);
        }
    }

    protected override void OnUpdate()
    {
        if (!_initialized)
            return;
        _updateTime += Time.Delta;
        if (_updateTime >= _damageCulldown)
        {
            _updateTime = 0;
            foreach (var target in _damageables.ToArray())
                if (target.Exists())
                    OnDamage(target);
        }
        _lifeTime -= Time.Delta;
        if (_lifeTime < 0)
            Shrink();
        _age += Time.Delta;
        Transform.LocalScale = new Vector3(_size * _sizeMult * Easing.Apply(EasingType.easeOutBack, Math.Min(1, _age / BirthTime)));
        _currentDamageRadius = float.Lerp(_currentDamageRadius, _attractDistance, Time.Share(bornSpeed));
        ShowReach();
    }

    private void Attract(RigidBody bone)
    {
        bone.AddForce(Vector3.Normalize(Transform.Position - bone.Transform.Position) * _attractForce);
        if (bone.Velocity.Length() <= _attractionMaxSpeed)
            return;
        bone.Velocity = Vector3.Normalize(bone.Velocity) * _attractionMaxSpeed;
        bone.UsesGravity = false;
    }

    private void OnDamage(Damageable target) => target.ApplyDamage(new DamageImpact
    {
        damageValue = target.IsBoss ? _damageOnBoss : _damage,
        damageOnPercent = _damageOnPercent,
        damageType = DamageType.Slow,
        attacker = GameObject,
        isBonus = true,
    });

    private void Shrink()
    {
        _sizeMult = float.Lerp(_sizeMult, 0, Time.Share(deathSpeed));
        if (_sizeMult < Gone)
            Destroy(GameObject);
    }

    private void ShowReach()
    {
        if (damageSphere.Exists())
            damageSphere.LocalScale = new Vector3(Reach / Math.Max(Transform.LocalScale.X, Gone * _size));
    }
}
