using Engine.Content;

namespace Engine.Physics;

public sealed class SphereCollider : Collider
{
    [Authored] private Vector3 center;
    [Authored] private float radius = 0.5f;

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

    public override float Height
    {
        get => radius * 2;
        set => Radius = value / 2;
    }

    protected override ConvexSolid LocalSolid => ConvexSolid.Box(center, new Vector3(radius * 2));
}
