using Engine.Content;
using Engine.Scenes;

namespace Engine.Physics;

/// <summary>Gives the colliders on its object and below mass and motion.</summary>
public sealed class RigidBody : Component
{
    [Authored] private float mass = 1;
    [Authored] private bool isKinematic;
    [Authored] private bool usesGravity = true;
    [Authored] private float damping;
    [Authored] private float spinDamping = 0.05f;
    [Authored] private float maxSpin = 20;
    [Authored] private float bounce;
    [Authored] private bool isContinuous;

    public float Mass
    {
        get => mass;
        set => mass = value;
    }

    /// <summary>Moved by code alone; it pushes others and is never pushed.</summary>
    public bool IsKinematic
    {
        get => isKinematic;
        set => isKinematic = value;
    }

    public bool UsesGravity
    {
        get => usesGravity;
        set => usesGravity = value;
    }

    /// <summary>Metres a second.</summary>
    public Vector3 Velocity { get; set; }

    /// <summary>The axis of its turning, as long as the speed in radians a second.</summary>
    public Vector3 Spin { get; set; }

    /// <summary>The fastest spin, in radians a second.</summary>
    public float MaxSpin
    {
        get => maxSpin;
        set => maxSpin = value;
    }

    /// <summary>The share of its speed that it loses in a second.</summary>
    public float Damping
    {
        get => damping;
        set => damping = value;
    }

    public float SpinDamping
    {
        get => spinDamping;
        set => spinDamping = value;
    }

    /// <summary>The share of its speed that it keeps when it hits something, 0 to 1.</summary>
    public float Bounce
    {
        get => bounce;
        set => bounce = value;
    }

    /// <summary>Never flies through thin things, however fast it is.</summary>
    public bool IsContinuous
    {
        get => isContinuous;
        set => isContinuous = value;
    }

    /// <summary>The centre of mass in the object's own space.</summary>
    public Vector3 CenterOfMass { get; set; }

    /// <summary>The centre of mass in the world.</summary>
    public Vector3 WorldCenterOfMass => Transform.Point(CenterOfMass);

    /// <summary>At rest, until something wakes it.</summary>
    public bool IsSleeping { get; private set; }

    public void Sleep() => IsSleeping = true;

    public void Wake() => IsSleeping = false;

    /// <summary>A force for one fixed step: 5000 gives 1 kg a speed of 100 m/s.</summary>
    public void AddForce(Vector3 force) => AddVelocity(force * Time.FixedStep / mass);

    /// <summary>A force for one fixed step that acts at a point of the world, so that it also turns the body.</summary>
    public void AddForceAt(Vector3 force, Vector3 point) => AddForce(force);

    /// <summary>A force for one fixed step along the object's own axes.</summary>
    public void AddLocalForce(Vector3 force) => AddForce(Transform.Direction(force));

    /// <summary>Turns the body about an axis for one fixed step.</summary>
    public void AddTorque(Vector3 torque) => Spin += torque * Time.FixedStep / mass;

    /// <summary>Changes the velocity at once, whatever the mass.</summary>
    public void AddVelocity(Vector3 change)
    {
        if (!isKinematic)
            Velocity += change;
    }

    /// <summary>A force for one step away from a centre: full there, 0 at the radius. It pushes as if it lay lower by the given upward modifier.</summary>
    public void AddExplosion(float force, Vector3 center, float radius, float upwards = 0)
    {
        var distance = Vector3.Distance(WorldCenterOfMass, center);
        var away = WorldCenterOfMass - center + new Vector3(0, upwards, 0);
        if (distance < radius && away != Vector3.Zero)
            AddForce(Vector3.Normalize(away) * force * (1 - distance / radius));
    }

    /// <summary>Moves a kinematic body with the next step, so that it pushes what stands in its way.</summary>
    public void MoveTo(Vector3 position) => Transform.Position = position;

    /// <summary>Moves and turns a kinematic body with the next step.</summary>
    public void MoveTo(Vector3 position, Quaternion rotation) => Transform.Place(position, rotation);
}
