using Engine.Physics;

namespace Korvath;

/// <summary>A rocket or shell on its way. It bursts at its first touch, or sticks to what it has met and bursts later.</summary>
public class ProjectileScript : FlyingExplosive
{
    /// <summary>Turning it by less isn't worth a jolt in its flight.</summary>
    private const float Lean = 1;

    public float force = 5000;

    /// <summary>Seconds until it is gone if it meets nothing.</summary>
    public float despawnTime = 30;

    [Authored] private DamageType _damageType = DamageType.Explosion;

    [OnSameElement] public RigidBody body;

    private RocketBlast? _blast;

    /// <summary>What it sticks to, and where in its space.</summary>
    private Transform? _carrier;
    private Vector3 _place;
    private Quaternion _turn;
    private Touch? _touch;

    protected override void OnStarted()
    {
        if (Perks.GetBonus<NukeBonus>()?.fx is { } fire)
            explosionMetalPrefab = explosionConcretePrefab = explosionDirtPrefab = explosionWoodPrefab = explosionEnemyPrefab = fire;
        body.AddForce(Transform.Forward * force);
        Destroy(GameObject, despawnTime);
    }

    protected override void OnFixedUpdate()
    {
        if (body.Velocity != Vector3.Zero && Turn.Between(body.Velocity, Transform.Forward) > Lean)
            Transform.Forward = body.Velocity;
    }

    protected override void OnContact(Contact contact)
    {
        var touch = new Touch(ExplosionOn(contact.Other.GameObject), contact.Point, contact.Normal);
        var delay = Perks.GetParameter<VelcroBonus>();
        if (delay > 0)
            StickTo(contact.Other.Transform, touch);
        StartRoutine(Explosion(touch, delay));
    }

    /// <summary>Rides along without being a child: units are taken back and hidden, and it would sleep with them.</summary>
    protected override void OnUpdate()
    {
        if (_touch is not { } touch)
            return;
        if (_carrier.Exists() && _carrier.GameObject.IsActive)
            Transform.Place(_carrier.Point(_place), _carrier.Rotation * _turn);
        else
            Explosion(touch);
    }

    private void StickTo(Transform carrier, Touch touch)
    {
        (_carrier, _touch) = (carrier, touch);
        (_place, _turn) = (carrier.InversePoint(Transform.Position), Quaternion.Inverse(carrier.Rotation) * Transform.Rotation);
        body.IsKinematic = true;
        Destroy(GetComponent<Collider>());
    }

    private IEnumerator<Wait> Explosion(Touch touch, int delay)
    {
        yield return delay > 0 ? Wait.Seconds(delay) : Wait.Frame;
        Explosion(touch);
    }

    private void Explosion(Touch touch)
    {
        ShowExplosion(touch.Explosion, _touch is null ? touch.Point : Transform.Position, touch.Normal);
        _blast ??= new RocketBlast(GameObject, _damageType) { Radius = radius, Force = power, Damage = damage };
        _blast.Burst();
        Destroy(GameObject);
    }

    private GameObject? ExplosionOn(GameObject thing) => AbstractWeapon.IsUnit(thing) ? explosionEnemyPrefab : thing.Tag switch
    {
        "Metal" or "Metal (Static)" => explosionMetalPrefab,
        "Concrete" or "Concrete (Static)" or "Untagged" or "Wall" => explosionConcretePrefab,
        "Wood" or "Wood (Static)" or "Door" => explosionWoodPrefab,
        "Enemy (Static)" or "Player" => explosionEnemyPrefab,
        _ => explosionDirtPrefab,
    };

    /// <summary>What was met and how it lay. It may be gone when the rocket bursts.</summary>
    private readonly record struct Touch(GameObject? Explosion, Vector3 Point, Vector3 Normal);
}
