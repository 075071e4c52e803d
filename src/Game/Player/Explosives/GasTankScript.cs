using Engine.Physics;
using Engine.Rendering;

namespace Korvath;

/// <summary>Flies about like a rocket gone mad once it has a hole, and bursts wherever it is then.</summary>
public class GasTankScript : ExplosiveProp
{
    private const float FlameLight = 3;
    private const float HalfHeight = 0.5f;
    private const float DeepestPit = 50;

    public string destroyedGasTankPool = "";

    /// <summary>Seconds from the hit to the blast.</summary>
    public float explosionTimer = 2.5f;

    /// <summary>Degrees a second about its length, for each point of a chance between -50 and 49.</summary>
    public float rotationSpeed = 6;

    /// <summary>Degrees by which it tumbles in a sixtieth of a second, at most.</summary>
    public float maxRotationSpeed = 6;

    /// <summary>Its thrust. Against a mass of 20, 10,000 holds it in the air.</summary>
    public float moveSpeed = 16000;
    public float audioPitchIncrease = 0.5f;

    [OnSameElement] public RigidBody body;
    public Light lightObject;
    public ParticleSystem flameParticles;
    public ParticleSystem smokeParticles;
    public SoundEmitter flameSound;
    public SoundReference impactSound;

    [RunTime] public float randomRotationValue;
    [RunTime] public float randomValue;
    [RunTime] public bool isHit;

    /// <summary>On the ground below, however high it burst.</summary>
    protected override (Vector3 Place, Quaternion Rotation) Wreck
    {
        get
        {
            var middle = Transform.Position + Transform.Up * HalfHeight;
            var isOverGround = Physics.Ray(middle, -Vector3.UnitY, out var ground, DeepestPit, GameLayers.Solid);
            return (isOverGround ? ground.Point : Transform.Position, Turn.FromAngles(0, Transform.Angles.Y, 0));
        }
    }

    public override void SetOff() => isHit = true;

    protected override void OnStarted()
    {
        lightObject.Strength = 0;
        randomValue = Chance.Range(-50, 50);
    }

    protected override void OnContact(Contact contact) => Sounds.Play(impactSound, GameObject);

    protected override void OnUpdate()
    {
        if (!isHit)
            return;
        if (!routineStarted)
            Light();
        Fly();
    }

    private void Light()
    {
        routineStarted = true;
        lightObject.Strength = FlameLight;
        flameParticles.Play();
        smokeParticles.Play();
        flameSound.Play();
        StartRoutine(Explode());
    }

    /// <summary>The gas leaves at its top.</summary>
    private void Fly()
    {
        randomRotationValue = Math.Min(randomRotationValue + Time.Delta, maxRotationSpeed);
        flameSound.pitch += audioPitchIncrease * Time.Delta;
        body.AddForce(-Transform.Up * moveSpeed * Time.Delta);
        var spin = new Vector3(randomRotationValue * 60, 0, randomValue * rotationSpeed) * Turn.ToRadians;
        body.Spin = Transform.Direction(spin);
    }

    private IEnumerator<Wait> Explode()
    {
        yield return Wait.Seconds(explosionTimer);
        Burst(destroyedGasTankPool, isInMenu: false);
    }
}
