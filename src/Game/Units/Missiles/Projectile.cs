using Engine.Rendering;
using Korvath;

namespace UniUnit;

/// <summary>What is fired at a place: it turns towards it on its way, passes its own side, and hurts enemies and all others in two circles.</summary>
public class Projectile : Missile
{
    /// <summary>Whoever is aimed at is known by his middle; it comes down at his feet.</summary>
    private const float Drop = 1.2f;

    /// <summary>The flash stays where it was launched, the smoke where it burst. Both come back for the next flight.</summary>
    [Optional] public ParticleSystem? muzzleParticle;

    [Optional] public ParticleSystem? trailParticle;
    public float rotationSpeedMax = 20;
    public float movementSpeedMax = 15;

    /// <summary>Nearer than this it turns no more.</summary>
    public float aimCancelDistance = 1;

    private Vector3 localPositionMuzzleParticle;
    private Vector3 localPositionTrailParticle;
    private Vector3 _targetPos;
    private float _cachedDistance;
    private float _rotationSpeed;
    private bool _launched;
    private bool _aimed;

    public override void Spawn(Vector3 position, Quaternion rotation)
    {
        _launched = _aimed = false;
        TakeBack(muzzleParticle, localPositionMuzzleParticle);
        TakeBack(trailParticle, localPositionTrailParticle);
        base.Spawn(position, rotation);
    }

    public void Launch(Vector3 point)
    {
        _targetPos = point - Vector3.UnitY * Drop;
        if (muzzleParticle.Exists())
        {
            muzzleParticle.Stop();
            muzzleParticle.Play();
            Leave(muzzleParticle);
        }
        trailParticle.OrNone()?.Play();
        SetParent(null);
        _cachedDistance = Vector3.Distance(_targetPos, Transform.Position);
        _launched = _aimed = true;
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        localPositionMuzzleParticle = muzzleParticle.OrNone()?.Transform.LocalPosition ?? Vector3.Zero;
        localPositionTrailParticle = trailParticle.OrNone()?.Transform.LocalPosition ?? Vector3.Zero;
    }

    protected override void OnUpdate()
    {
        if (_launched)
            Fly();
        base.OnUpdate();
    }

    protected override void OnDestroyed()
    {
        foreach (var left in (ReadOnlySpan<ParticleSystem?>)[muzzleParticle, trailParticle])
            if (left.Exists())
                Destroy(left.GameObject);
    }

    protected override bool BurstsOn(GameObject thing, Damageable? target) => target is null || target.Side != _ownerDamageable!.Side;

    protected override void MakeDamage()
    {
        var damage = GameplayManager.damageMultiplier * _weaponConfig.damage;
        using (var enemies = Reached.Within(Transform.Position, _weaponConfig.damageRadius))
            foreach (var target in enemies)
                if (target != _ownerDamageable && target.Side != _ownerDamageable!.Side)
                    Hurt(target, damage);
        using (var all = Reached.Within(Transform.Position, _weaponConfig.damageRadiusOnUnit))
            foreach (var target in all)
                if (target != _ownerDamageable)
                    Hurt(target, target.GetComponentAbove<Unit>() is { } unit ? unit.healthController.MaxHealth * _weaponConfig.damagePercentOnUnit / 100 : damage);
        if (trailParticle.Exists())
        {
            trailParticle.Stop();
            Leave(trailParticle);
        }
    }

    private void Fly()
    {
        var left = Vector3.Distance(_targetPos, Transform.Position);
        if (_aimed)
            TurnToTarget(left);
        Advance(Transform.Forward * movementSpeedMax * Time.Delta);
    }

    /// <summary>The nearer it comes, the faster it turns.</summary>
    private void TurnToTarget(float left)
    {
        var progress = _cachedDistance > 0 ? Math.Clamp((_cachedDistance - left) / _cachedDistance, 0, 1) : 1;
        _rotationSpeed = float.Lerp(_rotationSpeed, rotationSpeedMax, Time.ShareBySixtieths(progress));
        var goal = Turn.Towards(_targetPos - Transform.Position, Transform.Rotation);
        Transform.Rotation = Quaternion.Slerp(Transform.Rotation, goal, Time.Share(_rotationSpeed));
        _aimed = left >= aimCancelDistance;
    }

    private static void Leave(ParticleSystem particles) => particles.Transform.SetParent(PoolManager.ActiveObjectsTransform);

    private void TakeBack(ParticleSystem? particles, Vector3 place)
    {
        if (!particles.Exists())
            return;
        particles.Transform.SetParent(Transform);
        particles.Transform.LocalPosition = place;
        particles.Transform.LocalRotation = Quaternion.Identity;
    }
}
