using Engine.Content;
using Engine.Platform;
using Engine.Scenes;

namespace Engine.Physics;

/// <summary>Gives the colliders on its object and below mass and motion.</summary>
public sealed class RigidBody : Component
{
    internal const float Friction = 0.6f;

    [Authored] private float mass = 1;
    [Authored] private bool isKinematic;
    [Authored] private bool usesGravity = true;
    [Authored] private float damping;
    [Authored] private float spinDamping = 0.05f;
    [Authored] private float maxSpin = 20;
    [Authored] private float bounce;
    [Authored] private bool isContinuous;

    private readonly Action<Transform> _moved;
    private FreeBody? _body; // also while it rests
    private bool _followsObject;
    private Vector3? _centerOfMass;
    private Vector3 _velocity;
    private Vector3 _spin;

    public RigidBody() => _moved = _ => Flag();

    public float Mass
    {
        get => mass;
        set
        {
            if (!IsSound(value, "mass") || value <= 0)
                return;
            mass = value;
            Link?.Reweigh();
        }
    }

    /// <summary>Moved by code alone; it pushes others and is never pushed.</summary>
    public bool IsKinematic
    {
        get => isKinematic;
        set
        {
            if (isKinematic == value)
                return;
            isKinematic = value;
            if (!IsRunning)
                return;
            Leave();
            Join();
        }
    }

    public bool UsesGravity
    {
        get => usesGravity;
        set
        {
            usesGravity = value;
            Link?.ApplySettings();
        }
    }

    /// <summary>Metres a second.</summary>
    public Vector3 Velocity
    {
        get => Link?.Velocity ?? _velocity;
        set
        {
            if (isKinematic || !IsSound(value, "velocity"))
                return;
            _velocity = value;
            if (Link is not null)
                Link.Velocity = value;
        }
    }

    /// <summary>The axis of its turning, as long as the speed in radians a second.</summary>
    public Vector3 Spin
    {
        get => Link?.Spin ?? _spin;
        set
        {
            if (isKinematic || !IsSound(value, "spin"))
                return;
            _spin = Limit(value);
            if (Link is not null)
                Link.Spin = _spin;
        }
    }

    /// <summary>The fastest spin, in radians a second.</summary>
    public float MaxSpin
    {
        get => maxSpin;
        set => maxSpin = IsSound(value, "greatest spin") ? value : maxSpin;
    }

    /// <summary>How fast its speed fades: at 1, to about a third in a second.</summary>
    public float Damping
    {
        get => damping;
        set
        {
            if (!IsSound(value, "damping"))
                return;
            damping = value;
            Link?.ApplySettings();
        }
    }

    /// <summary>How fast its spin fades.</summary>
    public float SpinDamping
    {
        get => spinDamping;
        set
        {
            if (!IsSound(value, "damping"))
                return;
            spinDamping = value;
            Link?.ApplySettings();
        }
    }

    /// <summary>The share of its speed that it keeps when it hits something, 0 to 1.</summary>
    public float Bounce
    {
        get => bounce;
        set
        {
            if (!IsSound(value, "bounce"))
                return;
            bounce = value;
            Link?.ApplySettings();
        }
    }

    /// <summary>Never flies through thin things, however fast it is.</summary>
    public bool IsContinuous
    {
        get => isContinuous;
        set => isContinuous = value;
    }

    /// <summary>The centre of mass in the object's own space; follows from the colliders unless set.</summary>
    public Vector3 CenterOfMass
    {
        get => _centerOfMass ?? Link?.Center ?? Vector3.Zero;
        set
        {
            if (!IsSound(value, "centre of mass"))
                return;
            _centerOfMass = value;
            Link?.Rearrange();
        }
    }

    /// <summary>The centre of mass in the world.</summary>
    public Vector3 WorldCenterOfMass => Transform.Position + Vector3.Transform(CenterOfMass * Transform.Scale, Transform.Rotation);

    /// <summary>At rest, until something wakes it.</summary>
    public bool IsSleeping => Link is { IsAwake: false };

    /// <summary>The part of a free body that the solver moves; a kinematic one has none.</summary>
    internal FreeBody? Link { get; private set; }

    internal bool IsFlagged { get; set; }

    internal Vector3? OwnCenterOfMass => _centerOfMass;

    /// <summary>Where a kinematic body is to be after the next step.</summary>
    internal (Vector3 Position, Quaternion Rotation)? Goal { get; set; }

    public void Sleep() => Link?.Sleep();

    public void Wake() => Link?.Wake();

    /// <summary>A force for one fixed step: 5000 gives 1 kg a speed of 100 m/s.</summary>
    public void AddForce(Vector3 force) => AddVelocity(force * Time.FixedStep / mass);

    /// <summary>A force for one fixed step that acts at a point of the world, so that it also turns the body.</summary>
    public void AddForceAt(Vector3 force, Vector3 point)
    {
        AddForce(force);
        AddTorque(Vector3.Cross(point - WorldCenterOfMass, force));
    }

    /// <summary>A force for one fixed step along the object's own axes.</summary>
    public void AddLocalForce(Vector3 force) => AddForce(Transform.Direction(force));

    /// <summary>Turns the body about an axis of the world for one fixed step.</summary>
    public void AddTorque(Vector3 torque)
    {
        PhysicsSystem.Current.Colliders.Update();
        if (Link is not null)
            Spin += Link.SpinBy(torque * Time.FixedStep);
    }

    /// <summary>Changes the velocity at once, whatever the mass.</summary>
    public void AddVelocity(Vector3 change) => Velocity += change;

    /// <summary>A force for one step away from a centre: full there, 0 at the radius. It pushes as if it came from a point that lies lower by the upward modifier.</summary>
    public void AddExplosion(float force, Vector3 center, float radius, float upwards = 0)
    {
        PhysicsSystem.Current.Colliders.Update();
        var middle = WorldCenterOfMass;
        var near = Link?.ClosestPoint(center) ?? middle;
        var share = 1 - Vector3.Distance(near, center) / radius;
        var away = middle - center + new Vector3(0, upwards, 0);
        if (share > 0 && away != Vector3.Zero)
            AddForceAt(Vector3.Normalize(away) * force * share, near);
    }

    /// <summary>Moves a kinematic body with the next step, so that it pushes what stands in its way. A free one is placed at once.</summary>
    public void MoveTo(Vector3 position) => MoveTo(position, Goal?.Rotation ?? Transform.Rotation);

    /// <summary>Moves and turns a kinematic body with the next step.</summary>
    public void MoveTo(Vector3 position, Quaternion rotation)
    {
        if (!IsSound(position, "place"))
            return;
        if (!isKinematic || !IsRunning)
        {
            Transform.Place(position, rotation);
            return;
        }
        Goal = (position, rotation);
        PhysicsSystem.Current.Bodies.Send(this);
    }

    protected internal override void OnEnabled()
    {
        if (!_followsObject)
            Transform.Moved += _moved;
        _followsObject = true;
        Join();
    }

    protected internal override void OnDisabled()
    {
        Leave();
    }

    protected internal override void OnDestroyed()
    {
        Transform.Moved -= _moved;
        if (_body is not null)
            PhysicsSystem.Current.Bodies.Remove(_body);
        _body = null;
    }

    internal Vector3 Limit(Vector3 spin) => spin.LengthSquared() > maxSpin * maxSpin ? Vector3.Normalize(spin) * maxSpin : spin;

    private void Flag()
    {
        if (Link is not null && !IsFlagged)
            PhysicsSystem.Current.Colliders.Flag(this);
    }

    /// <summary>From here on the colliders below belong to this body.</summary>
    private void Join()
    {
        if (!isKinematic)
        {
            Link = _body ??= PhysicsSystem.Current.Bodies.Create(this);
            PhysicsSystem.Current.Bodies.Add(Link);
            (Link.Velocity, Link.Spin) = (_velocity, _spin);
        }
        FlagColliders(Transform);
    }

    private void Leave()
    {
        _velocity = _spin = Vector3.Zero;
        Goal = null;
        if (Link is not null)
            PhysicsSystem.Current.Bodies.Rest(Link);
        Link = null;
        FlagColliders(Transform);
    }

    private static void FlagColliders(Transform below)
    {
        foreach (var component in below.GameObject.ComponentList)
            if (component is Collider collider)
                collider.Flag();
        foreach (var child in below.ChildList)
            if (child.GameObject.IsActive)
                FlagColliders(child);
    }

    private bool IsSound(Vector3 value, string what) => IsSound(value.X + value.Y + value.Z, what);

    private bool IsSound(float value, string what)
    {
        if (float.IsFinite(value))
            return true;
        Log.Once(LogLevel.Warning, $"The {what} given to the rigid body of '{Name}' isn't finite and is ignored.", this);
        return false;
    }
}
