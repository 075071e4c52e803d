using Engine.Content;
using Engine.Scenes;
using Jitter2;
using Jitter2.Dynamics.Constraints;
using SolverBody = Jitter2.Dynamics.RigidBody;

namespace Engine.Physics;

/// <summary>Ties the rigid body of its object to another one, within a cone and a twist. The pose in which it is created is its rest.</summary>
public sealed class Joint : Component
{
    /// <summary>The body it ties to; none ties to the world.</summary>
    [Authored, Optional] private RigidBody? connectedBody;

    /// <summary>The joint's place in the object's own space.</summary>
    [Authored] private Vector3 anchor;

    /// <summary>The axis of the bone, about which it twists.</summary>
    [Authored] private Vector3 axis = Vector3.UnitY;

    /// <summary>Degrees by which the axis may lean to any side.</summary>
    [Authored] private float swing = 40;

    /// <summary>Degrees of twist to either side.</summary>
    [Authored] private float twist = 20;

    private readonly List<Constraint> _ties = [];
    private (SolverBody?, SolverBody?) _tied;
    private Quaternion _rest = Quaternion.Identity;

    /// <summary>The body on the joint's own object.</summary>
    public RigidBody? Body => GetComponent<RigidBody>();

    public RigidBody? ConnectedBody
    {
        get => connectedBody;
        set
        {
            connectedBody = value;
            TakeRest();
        }
    }

    public Vector3 Anchor
    {
        get => anchor;
        set => anchor = value;
    }

    public Vector3 Axis
    {
        get => axis;
        set => axis = value;
    }

    public float Swing
    {
        get => swing;
        set => swing = value;
    }

    public float Twist
    {
        get => twist;
        set => twist = value;
    }

    protected internal override void OnCreated() => TakeRest();

    protected internal override void OnEnabled() => PhysicsSystem.Current.Joints.Add(this);

    protected internal override void OnDisabled()
    {
        PhysicsSystem.Current.Joints.Remove(this);
        Untie();
    }

    /// <summary>Before a step: ties the bodies if they are free now, or others than before.</summary>
    internal void Refresh(World world)
    {
        var own = Body?.Link?.Solver;
        var other = own is null ? null : SolverOf(connectedBody) ?? world.NullBody;
        if (_tied == (own, other))
            return;
        Untie();
        _tied = (own, other);
        if (own is not null)
            Tie(world, other!, own);
    }

    private void TakeRest() => _rest = Quaternion.Inverse(OtherRotation) * Transform.Rotation;

    private Quaternion OtherRotation => connectedBody.Exists() ? connectedBody.Transform.Rotation : Quaternion.Identity;

    /// <summary>The body that is tied; of a kinematic one its own collider.</summary>
    private static SolverBody? SolverOf(RigidBody? body) =>
        !body.Exists() ? null : body.Link?.Solver ?? body.GetComponent<Collider>()?.Stand;

    private void Tie(World world, SolverBody other, SolverBody own)
    {
        var ball = world.CreateConstraint<BallSocket>(other, own);
        ball.Initialize(Transform.Point(anchor));
        _ties.Add(ball);

        var atRest = OtherRotation * _rest;
        var bone = axis == Vector3.Zero ? Vector3.UnitY : axis;
        var restAxis = Vector3.Transform(bone, atRest);
        var cone = world.CreateConstraint<ConeLimit>(other, own);
        cone.Initialize(restAxis, Transform.Direction(bone), AngularLimit.FromDegree(0, Math.Clamp(swing, 1, 179)));
        _ties.Add(cone);

        // The twist counts from the pose in which it is set up.
        var present = own.Data.Orientation;
        own.Data.Orientation = atRest;
        var turn = world.CreateConstraint<TwistAngle>(other, own);
        turn.Initialize(restAxis, restAxis, AngularLimit.FromDegree(-twist, twist));
        own.Data.Orientation = present;
        _ties.Add(turn);
    }

    private void Untie()
    {
        foreach (var tie in _ties)
            if (tie.IsValid)
                tie.Body1.World.Remove(tie);
        _ties.Clear();
        _tied = default;
    }
}
