using Engine.Content;

namespace Engine.Physics;

public enum Axis
{
    X,
    Y,
    Z,
}

/// <summary>A cylinder with round ends, standing along y unless told otherwise.</summary>
public sealed class CapsuleCollider : Collider
{
    [Authored] private Vector3 center;
    [Authored] private float radius = 0.5f;
    [Authored] private float height = 2;
    [Authored] private Axis along = Axis.Y;

    public override Vector3 Center
    {
        get => center;
        set => center = value;
    }

    public float Radius
    {
        get => radius;
        set => radius = value;
    }

    /// <summary>From end to end, both round ends included.</summary>
    public override float Height
    {
        get => height;
        set => height = value;
    }

    public Axis Along
    {
        get => along;
        set => along = value;
    }

    protected override ConvexSolid LocalSolid
    {
        get
        {
            var (wide, length) = (radius * 2, Math.Max(height, radius * 2));
            return ConvexSolid.Box(center, along switch
            {
                Axis.X => new Vector3(length, wide, wide),
                Axis.Y => new Vector3(wide, length, wide),
                _ => new Vector3(wide, wide, length),
            });
        }
    }
}
