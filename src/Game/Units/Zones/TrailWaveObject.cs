using Engine.Physics;
using Engine.Rendering;
using Korvath;

namespace UniUnit;

/// <summary>A wave that runs along the ground, grows and leaves a harmful trail behind. It ends at a wall.</summary>
public class TrailWaveObject : AbstractPoolObject, ISent
{
    private const float ArmorShare = 2;

    /// <summary>So long it is still seen when it has stopped.</summary>
    private const float Afterlife = 5;

    /// <summary>Metres that it looks past what it meets: the corner of a house begins as narrow as a post.</summary>
    private const float Foresight = 0.5f;

    /// <summary>Heard once for each wave, by who sent it.</summary>
    [RunTime] public BindableEvent onComplete = new();

    /// <summary>Effects that send out nothing more once half of the wave's time is over.</summary>
    public List<ParticleSystem> psDisableList = [];

    [Optional] public ParticleSystem? mainParticle;
    public string damagingTrailPrefabName = "";
    [OnSameElement] public Collider _col;

    private DamagingTrailController? _currentDamagingTrail;
    private WeaponConfig _weaponConfig = new();
    private float _time;
    private bool _canUpdate;

    public Sender? Sender { get; private set; }

    public override void Spawn(Vector3 position, Quaternion rotation)
    {
        _canUpdate = false;
        base.Spawn(position, rotation);
        foreach (var particles in psDisableList)
            particles.Emits = true;
        mainParticle.OrNone()?.Play();
        _col.Enabled = true;
    }

    public void Init(WeaponConfig weaponConfig, Unit unit)
    {
        _weaponConfig = weaponConfig;
        Sender = unit.Sender;
        Transform.LocalScale = new Vector3(weaponConfig.startSize);
        _currentDamagingTrail = damagingTrailPrefabName.Length == 0 ? null
            : PoolManager.Spawn(damagingTrailPrefabName, Transform.Position, Quaternion.Identity)?.GetComponent<DamagingTrailController>();
        _currentDamagingTrail?.Follow(Transform, Sender);
        _time = weaponConfig.durationSeconds;
        _canUpdate = true;
    }

    public override void Despawn()
    {
        LeaveTrail();
        onComplete.RemoveAll();
        base.Despawn();
    }

    protected override void OnUpdate()
    {
        base.OnUpdate();
        if (!_canUpdate)
            return;
        if (_time > 0 && !Ground.IsBarred(Transform.Position, Transform.Forward * Transform.LocalScale.Z / 2, Foresight))
        {
            _time -= Time.Delta;
            Move();
            return;
        }
        _canUpdate = false;
        _col.Enabled = false;
        LeaveTrail();
        Despawn(Afterlife);
        onComplete.Raise();
        onComplete.RemoveAll();
    }

    protected override void OnEntered(Collider other)
    {
        if (!other.IsPlayer() || other.GetComponent<Damageable>() is not { } player)
            return;
        player.ApplyDamage(new DamageImpact
        {
            damageOnPercent = true,
            damageValue = GameplayManager.damageMultiplier * _weaponConfig.damage,
            damageForce = (player.transform.Position - Transform.Position) * _weaponConfig.force,
            damageArmorK = ArmorShare,
            damageType = _weaponConfig.damageType,
            attacker = GameObject,
            debuff = _weaponConfig.debuff ?? new DamageImpact.Debuff(),
        });
    }

    private void Move()
    {
        var progress = (_weaponConfig.durationSeconds - _time) / _weaponConfig.durationSeconds;
        Transform.LocalScale = new Vector3(float.Lerp(_weaponConfig.startSize, _weaponConfig.endSize, progress));
        Transform.Position = Ground.Below(Transform.Position + Transform.Forward * (Time.Delta * _weaponConfig.force));
        if (progress <= 0.5f)
            return;
        foreach (var particles in psDisableList)
            particles.Emits = false;
    }

    private void LeaveTrail()
    {
        if (_currentDamagingTrail.Exists())
            _currentDamagingTrail.OnCarrierDestroyed();
        _currentDamagingTrail = null;
    }
}
