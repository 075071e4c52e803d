using Engine.Content;
using Engine.Scenes;

namespace Engine.Physics;

/// <summary>Ties the rigid body of its object to another one, within a cone and a twist.</summary>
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

    /// <summary>The body on the joint's own object.</summary>
    public RigidBody? Body => GetComponent<RigidBody>();

    public RigidBody? ConnectedBody
    {
        get => connectedBody;
        set => connectedBody = value;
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
}
