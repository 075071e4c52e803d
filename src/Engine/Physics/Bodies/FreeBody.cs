using Engine.Scenes;
using Jitter2;
using Jitter2.Dynamics;
using Jitter2.LinearMath;
using SolverBody = Jitter2.Dynamics.RigidBody;

namespace Engine.Physics;

/// <summary>The solver's side of a rigid body that physics moves. The solver's place is the centre of mass, the object's its origin.</summary>
internal sealed class FreeBody
{
    private readonly World _world;
    private readonly List<Part> _parts = [];
    private readonly List<Part> _restingParts = [];
    private bool _isWeighed;

    public FreeBody(World world, RigidBody owner)
    {
        _world = world;
        Owner = owner;
        Solver = world.CreateRigidBody();
        Solver.Friction = RigidBody.Friction;
        Solver.Tag = this;
        Trail = new StepTrail(owner.Transform);
    }

    public RigidBody Owner { get; }

    public SolverBody Solver { get; }

    public StepTrail Trail { get; }

    public bool IsAwake => Solver.IsActive;

    public Vector3 Velocity
    {
        get => Solver.Data.Velocity;
        set => Solver.Velocity = value;
    }

    public Vector3 Spin
    {
        get => Solver.Data.AngularVelocity;
        set => Solver.AngularVelocity = value;
    }

    private float Mass => Math.Max(Owner.Mass, 0.001f);

    /// <summary>From the object's origin to the centre of mass, along the object's axes and in the world's measure.</summary>
    private Vector3 Offset { get; set; }

    /// <summary>The centre of mass in the object's own space.</summary>
    public Vector3 Center => Offset / Owner.Transform.Scale;

    /// <summary>Moves its object from now on.</summary>
    public void Begin()
    {
        ApplySettings();
        PlaceAtObject();
        Trail.Restart();
        Owner.Transform.Trail = Trail;
        Wake();
    }

    public void ApplySettings()
    {
        Solver.AffectedByGravity = Owner.UsesGravity;
        Solver.Damping = (Fading(Owner.Damping), Fading(Owner.SpinDamping));
        Solver.Restitution = Math.Clamp(Owner.Bounce, 0, 1);
    }

    public void Sleep()
    {
        Solver.Velocity = Solver.AngularVelocity = JVector.Zero;
        Solver.SetActivationState(false);
    }

    public void Reweigh()
    {
        _isWeighed = false;
        Arrange();
    }

    public void LimitSpin()
    {
        ref var spin = ref Solver.Data.AngularVelocity;
        if (spin.LengthSquared() > Owner.MaxSpin * Owner.MaxSpin)
            spin = Owner.Limit(spin);
    }

    public void Wake() => Solver.SetActivationState(true);

    public Vector3 SpinBy(Vector3 impulse) => JVector.Transform(impulse, Solver.Data.InverseInertiaWorld);

    public Vector3 ClosestPoint(Vector3 point)
    {
        var nearest = Owner.WorldCenterOfMass;
        var distance = float.PositiveInfinity;
        foreach (var part in _parts)
        {
            var near = part.Collider.ClosestPoint(point);
            if (Vector3.DistanceSquared(near, point) < distance)
                (nearest, distance) = (near, Vector3.DistanceSquared(near, point));
        }
        return nearest;
    }

    public void Take(Collider collider)
    {
        _parts.Add(TakeResting(collider) ?? new Part(collider));
        Rearrange();
    }

    public void Drop(Collider collider)
    {
        _parts.RemoveAll(part => part.Collider == collider);
        if (collider.Shape.RigidBody is not null)
            Solver.RemoveShape(collider.Shape, MassInertiaUpdateMode.Preserve);
        Rearrange();
    }

    /// <summary>Lets all colliders go, before the body leaves the world.</summary>
    public void Release()
    {
        foreach (var part in _parts)
        {
            if (part.Collider.Shape.RigidBody is not null)
                Solver.RemoveShape(part.Collider.Shape, MassInertiaUpdateMode.Preserve);
            (part.Collider.Role, part.Collider.Carrier) = (ColliderRole.Absent, null);
        }
        _restingParts.Clear();
        _restingParts.AddRange(_parts);
        _parts.Clear();
    }

    /// <summary>Weighs the body anew before the next query or step.</summary>
    public void Rearrange()
    {
        _isWeighed = false;
        if (!Owner.IsFlagged)
            PhysicsSystem.Current.Colliders.Flag(Owner);
    }

    /// <summary>The same if a collider has really changed its size or its place on the body.</summary>
    public void Rearrange(Collider collider)
    {
        foreach (var part in _parts)
            if (part.Collider == collider && (collider.Shape.IsReformed || part.HasMoved(Owner.Transform)))
                Rearrange();
    }

    /// <summary>Where the code has put the object, the solver's body follows.</summary>
    public void FollowObject()
    {
        var position = Owner.Transform.Position + Vector3.Transform(Offset, Owner.Transform.Rotation);
        var isThere = Vector3.DistanceSquared(position, Solver.Data.Position) < 2.5e-7f
            && MathF.Abs(Quaternion.Dot(Owner.Transform.Rotation, Solver.Data.Orientation)) > 1 - 1e-6f;
        if (!isThere)
            PlaceAtObject();
    }

    /// <summary>Puts the colliders in their places and finds mass and balance.</summary>
    public void Arrange()
    {
        if (_isWeighed)
            return;
        _isWeighed = true;

        var (weight, center) = (0f, Vector3.Zero);
        foreach (var part in _parts)
        {
            part.Read(Owner.Transform);
            weight += part.Collider.Shape.Volume;
            center += part.Place * part.Collider.Shape.Volume;
        }
        Offset = Owner.OwnCenterOfMass * Owner.Transform.Scale ?? (weight > 0 ? center / weight : Vector3.Zero);
        PlaceAtObject();

        foreach (var part in _parts)
        {
            var shape = part.Collider.Shape;
            shape.IsReformed = false;
            shape.SetOffset(part.Place - Offset, part.Turn);
            if (shape.RigidBody is null)
                Solver.AddShape(shape, MassInertiaUpdateMode.Preserve);
            else
                _world.DynamicTree.Update(shape);
        }
        SetMass(weight);
    }

    /// <summary>Writes where the solver has moved the body to.</summary>
    public void MoveObject()
    {
        ref var data = ref Solver.Data;
        Quaternion rotation = data.Orientation;
        Owner.Transform.Place(data.Position - Vector3.Transform(Offset, rotation), rotation);
    }

    /// <summary>Continuous detection is dear, so it is on only while the body could pass through something.</summary>
    public void ChooseDetection()
    {
        if (!Owner.IsContinuous && !Solver.EnableCcd)
            return;
        var reach = float.PositiveInfinity;
        foreach (var part in _parts)
        {
            var size = part.Collider.Shape.Extents;
            reach = Math.Min(reach, Math.Min(size.X, Math.Min(size.Y, size.Z)));
        }
        Solver.EnableCcd = Owner.IsContinuous && Velocity.Length() * Time.FixedStep > reach;
    }

    private Part? TakeResting(Collider collider)
    {
        foreach (var part in _restingParts)
            if (part.Collider == collider)
            {
                _restingParts.Remove(part);
                return part;
            }
        return null;
    }

    private void PlaceAtObject()
    {
        var rotation = Owner.Transform.Rotation;
        Solver.Data.Orientation = rotation;
        Solver.Position = Owner.Transform.Position + Vector3.Transform(Offset, rotation);
    }

    private void SetMass(float weight)
    {
        if (weight <= 0)
        {
            Solver.SetMassInertia(JSymmetricMatrix.Identity, Mass);
            return;
        }
        var sum = JSymmetricMatrix.Zero;
        foreach (var part in _parts)
        {
            var mass = Mass * part.Collider.Shape.Volume / weight;
            var along = part.Collider.Shape.GetInertia() * mass;
            sum += Square(Vector3.Transform(Vector3.UnitX, part.Turn)) * along.X;
            sum += Square(Vector3.Transform(Vector3.UnitY, part.Turn)) * along.Y;
            sum += Square(Vector3.Transform(Vector3.UnitZ, part.Turn)) * along.Z;
            var arm = part.Place - Offset;
            sum += (JSymmetricMatrix.Identity * arm.LengthSquared() - Square(arm)) * mass;
        }
        Solver.SetMassInertia(sum, Mass);
    }

    private static JSymmetricMatrix Square(Vector3 v) => new(v.X * v.X, v.X * v.Y, v.X * v.Z, v.Y * v.Y, v.Y * v.Z, v.Z * v.Z);

    private static float Fading(float damping) => Math.Clamp(damping * Time.FixedStep, 0, 1);

    /// <summary>A collider's place and turn as seen from the object, in the world's measure.</summary>
    private sealed class Part(Collider collider)
    {
        public Collider Collider => collider;

        public Vector3 Place { get; private set; }

        public Quaternion Turn { get; private set; }

        public void Read(Transform body) => (Place, Turn) = See(body);

        public bool HasMoved(Transform body)
        {
            var (place, turn) = See(body);
            return Vector3.DistanceSquared(place, Place) > 1e-7f || MathF.Abs(Quaternion.Dot(turn, Turn)) < 1 - 1e-6f;
        }

        private (Vector3 Place, Quaternion Turn) See(Transform body)
        {
            var back = Quaternion.Inverse(body.Rotation);
            return (Vector3.Transform(collider.WorldCenter - body.Position, back), back * collider.Transform.Rotation);
        }
    }
}
