using Engine.Rendering;
using Korvath;

namespace UniUnit;

/// <summary>What is thrown: first it lies in the unit's hand, then it flies straight on. It hurts everyone around, also on its own side.</summary>
public class Bullet : Missile
{
    /// <summary>How it looks in the hand, and how in flight.</summary>
    [Optional] public ParticleSystem? particleGenerate;

    [Optional] public ParticleSystem? particleAttack;

    /// <summary>The pool of the trail that it lays.</summary>
    public string damagingTrailPrefabName = "";

    /// <summary>Metres before the place where it burst: on the side of the wall from which it came.</summary>
    private const float Before = 0.2f;

    private DamagingTrailController? _currentDamagingTrail;
    private Vector3 _velocity;

    public override void Spawn(Vector3 position, Quaternion rotation)
    {
        _velocity = Vector3.Zero;
        base.Spawn(position, rotation);
    }

    public override void Init(WeaponConfig config, Unit unit)
    {
        base.Init(config, unit);
        if (damagingTrailPrefabName.Length == 0 || PoolManager.Spawn(damagingTrailPrefabName, Transform.Position, Quaternion.Identity) is not { } trail)
            return;
        _currentDamagingTrail = trail.GetComponent<DamagingTrailController>();
        _currentDamagingTrail?.Follow(Transform, Sender!);
    }

    /// <summary>It leaves the hand where that is now, which has swung on since the last frame and takes aim from there.</summary>
    public void Release(Vector3 velocity, float lifeTime)
    {
        Follow();
        SetParent(null);
        _velocity = velocity;
        if (velocity != Vector3.Zero)
            Transform.Forward = velocity;
        _ownerDamageable = _unit.damageable;
        particleGenerate.OrNone()?.Stop();
        particleAttack.OrNone()?.Play();
        SetReady();
        Despawn(lifeTime);
    }

    public override void Despawn()
    {
        if (_currentDamagingTrail.Exists())
            _currentDamagingTrail.OnCarrierDestroyed();
        _currentDamagingTrail = null;
        base.Despawn();
    }

    protected override void OnUpdate()
    {
        if (_velocity != Vector3.Zero)
            Advance(_velocity * Time.Delta);
        base.OnUpdate();
    }

    /// <summary>On everything but where its thrower can be hit.</summary>
    protected override bool BurstsOn(GameObject thing, Damageable? target) =>
        target is null || target != _ownerDamageable || thing.Layer != GameLayers.IgnoreBullet;

    protected override void MakeDamage()
    {
        using var reached = Reached.Within(Transform.Position, _weaponConfig.damageRadius);
        foreach (var target in reached)
        {
            if (IsInCover(target))
                continue;
            Hurt(target, GameplayManager.damageMultiplier * _weaponConfig.damage);
            if (_weaponConfig.hasSlowing)
                target.GetComponentAbove<TricksManager>()?.Slow(_weaponConfig.slowingPercent, _weaponConfig.slowingDurationSeconds);
        }
    }

    /// <summary>Cover is the player's answer to what flies straight on: if it bursts on a wall before him, it doesn't reach him behind it.</summary>
    private bool IsInCover(Damageable target) => target.GameObject.Tag == GameTags.Player
        && Shelter.IsBetween(Transform.Position - Vector3.Normalize(_velocity) * Before, target.transform.Position, GameLayers.Cover);
}
