using Engine.Content;

namespace Engine.Physics;

public sealed class BoxCollider : Collider
{
    [Authored] private Vector3 center;
    [Authored] private Vector3 size = Vector3.One;

    public override Vector3 Center
    {
        get => center;
        set => center = value;
    }

    public Vector3 Size
    {
        get => size;
        set => size = value;
    }

    public override float Height
    {
        get => size.Y;
        set => Size = size with { Y = value };
    }

    protected override ConvexSolid LocalSolid => ConvexSolid.Box(center, size);
}
