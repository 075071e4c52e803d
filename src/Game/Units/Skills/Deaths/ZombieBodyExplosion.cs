using Engine.Physics;
using Engine.Rendering;

namespace Korvath;

/// <summary>A part of a body that is thrown through the air and fades away.</summary>
public class ZombieBodyExplosion : AbstractPoolObject
{
    public RigidBody body;

    /// <summary>The bounds of its push and of its spin on each axis.</summary>
    public Vector3 minForce;

    public Vector3 maxForce;
    public Renderer rend;
    public string materialPropertyName = "";
    public float materialStartValue;
    public float materialEndValue;
    public float animationTime = 1;
    public float animationStartDelay;

    private Vector3 bodyStartPosition;

    public override void Spawn(Vector3 position, Quaternion rotation)
    {
        body.Transform.LocalPosition = bodyStartPosition;
        body.Transform.LocalRotation = Quaternion.Identity;
        body.Velocity = body.Spin = Vector3.Zero;
        rend.Material?.SetNumber(materialPropertyName, materialStartValue);
        base.Spawn(position, rotation);
        StartRoutine(IEFly());
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        bodyStartPosition = body.Transform.LocalPosition;
    }

    private IEnumerator<Wait> IEFly()
    {
        body.AddForce(DrawForce());
        body.AddTorque(DrawForce());
        yield return Wait.Seconds(animationStartDelay);
        if (rend.Material is { } material && material.Has(materialPropertyName))
            Tween.Value(GameObject, materialStartValue, materialEndValue, animationTime, value => material.SetNumber(materialPropertyName, value));
        yield return Wait.Seconds(animationTime);
        Despawn();
    }

    private Vector3 DrawForce() => new(
        Chance.Range(minForce.X, maxForce.X),
        Chance.Range(minForce.Y, maxForce.Y),
        Chance.Range(minForce.Z, maxForce.Z));
}
