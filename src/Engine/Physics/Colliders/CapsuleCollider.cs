using Engine.Content;

namespace Engine.Physics;

public enum Axis
{
    X,
    Y,
    Z,
}

/// <summary>A cylinder with round ends, standing along y unless told otherwise. It is the shape of the living, on whom nobody stands: for a log or a post take a <see cref="BoxCollider"/>.</summary>
public sealed class CapsuleCollider : Collider
{
    [Authored] private Vector3 center;
    [Authored] private float radius = 0.5f;
    [Authored] private float height = 2;
    [Authored] private Axis along = Axis.Y;

    public override Vector3 Center
    {
        get => center;
        set => Reform(ref center, value);
    }

    public float Radius
    {
        get => radius;
        set => Reform(ref radius, value);
    }

    /// <summary>From end to end, both round ends included.</summary>
    public override float Height
    {
        get => height;
        set => Reform(ref height, value);
    }

    public Axis Along
    {
        get => along;
        set => Reform(ref along, value);
    }

    internal override bool IsLiving => true;

    protected override ConvexSolid LocalSolid => ConvexSolid.Capsule(center, radius, Direction * Math.Max(0, height / 2 - radius));

    private Vector3 Direction => along switch
    {
        Axis.X => Vector3.UnitX,
        Axis.Y => Vector3.UnitY,
        _ => Vector3.UnitZ,
    };

    private protected override bool Form(ColliderShape shape, Vector3 scale)
    {
        scale = Vector3.Abs(scale);
        var (length, wide) = along switch
        {
            Axis.X => (scale.X, Math.Max(scale.Y, scale.Z)),
            Axis.Y => (scale.Y, Math.Max(scale.X, scale.Z)),
            _ => (scale.Z, Math.Max(scale.X, scale.Y)),
        };
        var size = Math.Abs(radius) * wide;
        shape.SetRounded(Direction * Math.Max(0, Math.Abs(height) * length / 2 - size), size);
        return IsSize(size);
    }
}
