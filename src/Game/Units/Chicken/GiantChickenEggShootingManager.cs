using Engine.Physics;

namespace GiantChicken;

/// <summary>Sends the egg off that the chicken's clip has brought to light, lets it burst and lays the next one.</summary>
public class GiantChickenEggShootingManager : Component
{
    public GiantChickenEggExplosion shardedEgg;
    public GiantChickenEggProjectile projectileEgg;

    /// <summary>The egg that is seen until it flies.</summary>
    public GameObject animatedEgg;

    /// <summary>Metres a second along the egg's own front.</summary>
    public float shootForce;

    /// <summary>Seconds from the burst to the next egg.</summary>
    public float timeBeforeRestoringEgg = 2;

    /// <summary>An egg that meets nothing bursts after so many seconds.</summary>
    public float timeBeforeForceExplosion = 5;

    private float _timeFromExplosion;
    private float _timeFromShot;
    private bool _isEggExploded;
    private bool _isEggShot;
    private Transform _projectileEggTransform;
    private Transform _shardedEggTransform;
    private RigidBody _projectileEggRigidbody;

    public void Shoot()
    {
        animatedEgg.SetActive(false);
        projectileEgg.GameObject.SetActive(true);
        _projectileEggTransform.Place(animatedEgg.Transform.Position, animatedEgg.Transform.Rotation);
        _projectileEggRigidbody.IsKinematic = false;
        _projectileEggRigidbody.AddVelocity(_projectileEggTransform.Forward * shootForce);
        _isEggShot = true;
        _timeFromShot = 0;
    }

    public void Explode()
    {
        _projectileEggRigidbody.Velocity = Vector3.Zero;
        _projectileEggRigidbody.IsKinematic = true;
        projectileEgg.GameObject.SetActive(false);
        shardedEgg.SetRendering(true);
        shardedEgg.ReturnShards();
        _shardedEggTransform.Place(_projectileEggTransform.Position, _projectileEggTransform.Rotation);
        shardedEgg.Explode();
        _isEggExploded = true;
        _isEggShot = false;
        _timeFromExplosion = 0;
    }

    /// <summary>Both eggs go their way in the world, whatever the chicken does meanwhile.</summary>
    protected override void OnStarted()
    {
        _projectileEggTransform = projectileEgg.Transform;
        _shardedEggTransform = shardedEgg.Transform;
        _projectileEggRigidbody = projectileEgg.GetComponent<RigidBody>()!;
        _projectileEggTransform.SetParent(null);
        _shardedEggTransform.SetParent(null);
        projectileEgg.GameObject.SetActive(false);
    }

    protected override void OnUpdate()
    {
        if (_isEggExploded && !RestoreEgg())
            return;
        if (!_isEggShot)
            return;
        _timeFromShot += Time.Delta;
        if (_timeFromShot >= timeBeforeForceExplosion)
            Explode();
    }

    private bool RestoreEgg()
    {
        _timeFromExplosion += Time.Delta;
        if (_timeFromExplosion < timeBeforeRestoringEgg)
            return false;
        shardedEgg.ReturnShards();
        shardedEgg.SetRendering(false);
        animatedEgg.SetActive(true);
        _isEggExploded = false;
        _timeFromExplosion = 0;
        return true;
    }
}
