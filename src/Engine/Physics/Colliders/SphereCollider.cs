/*
 * Makes a ball whose changes of centre, radius or height all go through Reform.
 */
using Engine.Content;

namespace Engine.Physics;

public sealed class SphereCollider : Collider
{
    [Authored] private Vector3 center;
    [Authored] private float radius = 0.5f;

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

    public override float Height
    {
        get => radius * 2;
        set => Radius = value / 2;
    }

    protected override ConvexSolid LocalSolid => ConvexSolid.Capsule(center, radius, Vector3.Zero);

    private protected override bool Form(ColliderShape shape, Vector3 scale)
    {
        scale = Vector3.Abs(scale);
        // The ball stays round, so the longest axis counts: radius 0.5 under scale (1, -3, 2)
        // gives 0.5 * 3 = 1.5.
        var size = Math.Abs(radius) * Math.Max(scale.X, Math.Max(scale.Y, scale.Z));
        shape.SetRounded(Vector3.Zero, size);
        return IsSize(size);
    }
}
