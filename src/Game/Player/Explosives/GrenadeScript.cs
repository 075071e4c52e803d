using Engine.Physics;
using Engine.Rendering;

namespace Korvath;

/// <summary>A grenade in the air. It bursts when its fuse has burnt, at its first touch, or never, if it only smokes.</summary>
public class GrenadeScript : FlyingExplosive
{
    private const float DeepestPit = 50;

    /// <summary>What lies so near to its middle may carry it: at the foot of a wall there may be no floor right below.</summary>
    private const float Girth = 0.12f;

    /// <summary>How high the fields lie that one sees around a level. They carry nothing.</summary>
    private const float Fields = -0.2f;

    private static readonly LayerMask Grounds = LayerMask.Of(GameLayers.Default, GameLayers.Destructible);

    /// <summary>Seconds until it bursts.</summary>
    public float grenadeTimer = 5;

    /// <summary>The bounds of the push with which it flies off.</summary>
    public float minimumForce = 350;
    public float maximumForce = 850;

    public bool isSmokeGrenade;

    /// <summary>Seconds until the smoke begins, from then until it ends, and from then until the grenade is gone.</summary>
    public float startSmokeTime;
    public float stopSmokeTime;
    public float destroyTimer;
    [Optional] public ParticleSystem? smokeParticles;

    /// <summary>Bursts where it lands.</summary>
    public bool destroyOnCollision;
    public bool isFlashbang;

    public SoundReference impactMetalSoundEvent;
    public SoundReference impactConcreteSoundEvent;
    public SoundReference impactWoodSoundEvent;
    public SoundReference impactDirtSoundEvent;
    public SoundReference impactGrassSoundEvent;
    public SoundReference impactSnowSoundEvent;
    public SoundReference impactWaterSoundEvent;

    [RunTime] public float throwForce;

    /// <summary>The kind that was thrown.</summary>
    public WeaponItemType type;

    private Routine? _explosionTimerCor;

    /// <summary>Where it left the level. It falls on through the grass behind the fence, but bursts there: deep below nobody would see or hear it.</summary>
    private Vector3? _exit;

    /// <summary>Where the thrower looks; without one it flies straight on.</summary>
    public Transform? transformForward { get; set; }

    /// <summary>One of the small ones that another grenade has scattered.</summary>
    public bool cluster { get; set; }

    /// <summary>Another blast has reached it.</summary>
    public void ExplodeImmediately() => Light(Chance.Range(0.1f, 0.3f));

    public void Explosion()
    {
        if (_exit is { } place)
            Transform.Position = place;
        ShowExplosion();
        new GrenadeBlast(GameObject) { Radius = radius, Force = power, Damage = damage, IsFlashbang = isFlashbang }.Burst();
        if (!cluster)
            AnswerPerks();
        Destroy(GameObject);
    }

    protected override void OnStarted()
    {
        var body = GetComponent<RigidBody>();
        throwForce = Chance.Range(minimumForce, maximumForce);
        body?.AddForce((transformForward.OrNone() ?? Transform).Forward * throwForce);
        body?.Spin = Transform.Right * Chance.Range(500, 1500) * Turn.ToRadians;
        if (isSmokeGrenade)
            StartRoutine(IESmokeGrenadeTimer());
        else
            Light(grenadeTimer);
    }

    protected override void OnUpdate()
    {
        if (_exit is null && Transform.Position.Y < Fields && !Physics.SweepSphere(Transform.Position, Girth, -Vector3.UnitY, out _, DeepestPit, Grounds))
            _exit = Transform.Position with { Y = Fields };
    }

    protected override void OnContact(Contact contact)
    {
        Sounds.Play(SoundOn(contact.Other.GameObject.Tag), GameObject);
        if (!destroyOnCollision)
            return;
        StopRoutine(_explosionTimerCor);
        Explosion();
    }

    private void Light(float seconds)
    {
        StopRoutine(_explosionTimerCor);
        _explosionTimerCor = StartRoutine(IEExplosionTimer(seconds));
    }

    private IEnumerator<Wait> IEExplosionTimer(float seconds)
    {
        yield return Wait.Seconds(seconds);
        Explosion();
    }

    private IEnumerator<Wait> IESmokeGrenadeTimer()
    {
        yield return Wait.Seconds(startSmokeTime);
        smokeParticles.OrNone()?.Play();
        yield return Wait.Seconds(stopSmokeTime);
        smokeParticles.OrNone()?.Stop();
        yield return Wait.Seconds(destroyTimer);
        Destroy(GameObject);
    }

    private void ShowExplosion()
    {
        if (Physics.Ray(Transform.Position, -Vector3.UnitY, out var ground, DeepestPit, Grounds))
            ShowExplosion(ExplosionOn(ground.GameObject.Tag), destroyOnCollision ? Transform.Position : ground.Point, ground.Normal);
        else
            ShowExplosion(explosionDirtPrefab, Transform.Position, Vector3.UnitY);
    }

    private GameObject? ExplosionOn(string tag) => tag switch
    {
        "Metal" or "Metal (Static)" => explosionMetalPrefab,
        "Concrete" or "Concrete (Static)" => explosionConcretePrefab,
        "Wood" or "Wood (Static)" => explosionWoodPrefab,
        _ => explosionDirtPrefab,
    };

    private SoundReference SoundOn(string tag) => tag switch
    {
        "Metal" or "Metal (Static)" => impactMetalSoundEvent,
        "Concrete" or "Concrete (Static)" => impactConcreteSoundEvent,
        "Dirt" or "Dirt (Static)" => impactDirtSoundEvent,
        "Wood" or "Wood (Static)" => impactWoodSoundEvent,
        "Grass" or "Grass (Static)" => impactGrassSoundEvent,
        "Snow" or "Snow (Static)" => impactSnowSoundEvent,
        "Water" or "Water (Static)" => impactWaterSoundEvent,
        _ => default,
    };

    private void AnswerPerks()
    {
        if (Perks.GetBonus<ClusterGrenadesBonus>() is { } perk)
            for (var child = 0; child < perk.value; child++)
                Scatter(perk, 360f / perk.value * child);
        BoomerangBonus.Return(type, Transform.Position);
    }

    /// <summary>A copy of itself flies off to one side and bursts in a second.</summary>
    private void Scatter(ClusterGrenadesBonus perk, float side)
    {
        var turn = Turn.FromAngles(perk.angle, side, 0);
        var start = Transform.Position + (Vector3.UnitY + Vector3.Transform(Vector3.UnitZ, turn)) / 2;
        var child = GameObject.Copy(start, turn).GetComponent<GrenadeScript>()!;
        (child.cluster, child.grenadeTimer, child.minimumForce, child.maximumForce) = (true, 1, perk.minimumForce, perk.maximumForce);
    }
}
