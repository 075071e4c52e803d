using Engine.Scenes;

namespace Engine.Navigation;

/// <summary>An obstacle as it stands in the world, turned about the vertical.</summary>
internal readonly record struct ObstacleBox
{
    private readonly Vector2 _middle;
    private readonly Vector2 _right;
    private readonly Vector2 _half;

    public ObstacleBox(Vector3 center, Vector3 size, in Matrix4x4 world)
    {
        Bounds = Box.Around(center, Vector3.Abs(size)).Transformed(world);
        _middle = new Vector2(Bounds.Center.X, Bounds.Center.Z);
        var right = new Vector2(world.M11, world.M13);
        var forward = new Vector2(world.M31, world.M33);
        _right = right.LengthSquared() < 1e-12f ? Vector2.UnitX : Vector2.Normalize(right);
        _half = Vector2.Abs(new Vector2(right.Length() * size.X, forward.Length() * size.Z)) / 2;
    }

    public Box Bounds { get; }

    /// <summary>How far a point lies outside, seen from above.</summary>
    public float Distance(Vector3 point)
    {
        var offset = new Vector2(point.X, point.Z) - _middle;
        var local = new Vector2(Vector2.Dot(offset, _right), offset.Y * _right.X - offset.X * _right.Y);
        return Vector2.Max(Vector2.Abs(local) - _half, Vector2.Zero).Length();
    }
}
