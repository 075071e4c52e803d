using Engine.Scenes;

namespace Engine.Rendering;

/// <summary>The six planes around what a camera or a light sees.</summary>
internal readonly struct Frustum
{
    private readonly Vector4 _left, _right, _low, _high, _near, _far;

    /// <summary>From a view and projection whose depth runs from 0 to 1.</summary>
    public Frustum(in Matrix4x4 m)
    {
        var x = new Vector4(m.M11, m.M21, m.M31, m.M41);
        var y = new Vector4(m.M12, m.M22, m.M32, m.M42);
        var z = new Vector4(m.M13, m.M23, m.M33, m.M43);
        var w = new Vector4(m.M14, m.M24, m.M34, m.M44);
        (_left, _right, _low, _high, _near, _far) = (w + x, w - x, w + y, w - y, z, w - z);
    }

    public bool Touches(in Box box)
    {
        var center = new Vector4(box.Center, 1);
        var half = box.Size / 2;
        return IsInside(_left, center, half) && IsInside(_right, center, half) && IsInside(_low, center, half)
            && IsInside(_high, center, half) && IsInside(_near, center, half) && IsInside(_far, center, half);
    }

    private static bool IsInside(Vector4 plane, Vector4 center, Vector3 half) =>
        Vector4.Dot(plane, center) + Vector3.Dot(Vector3.Abs(new Vector3(plane.X, plane.Y, plane.Z)), half) >= 0;
}
