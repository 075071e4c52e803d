using Engine.Content;

namespace Engine.Physics;

public sealed class BoxCollider : Collider
{
    [Authored] private Vector3 center;
    [Authored] private Vector3 size = Vector3.One;

    public override Vector3 Center
    {
        get => center;
        set => Reform(ref center, value);
    }

    public Vector3 Size
    {
        get => size;
        set => Reform(ref size, value);
    }

    public override float Height
    {
        get => size.Y;
        set => Size = size with { Y = value };
    }

    protected override ConvexSolid LocalSolid => ConvexSolid.Box(center, size);

    private protected override bool Form(ColliderShape shape, Vector3 scale)
    {
        var half = Vector3.Abs(size * scale) / 2;
        shape.SetRounded(half, 0);
        return IsSize(half.X) && IsSize(half.Y) && IsSize(half.Z);
    }
}
