using System.Runtime.CompilerServices;

namespace Engine.Rendering;

/// <summary>Convex outlines on a plane, whose distance from the origin stands in its w. They run counter-clockwise about its normal.</summary>
internal static class FlatOutline
{
    /// <summary>Corners nearer to each other are one.</summary>
    private const float Same = 0.01f;

    /// <summary>The outline around points, seen on the plane.</summary>
    public static Vector3[] Around(ReadOnlySpan<Vector3> points, Vector4 plane)
    {
        var normal = NormalOf(plane);
        var side = Vector3.Normalize(Vector3.Cross(Math.Abs(normal.Y) < 0.9f ? Vector3.UnitY : Vector3.UnitX, normal));
        var up = Vector3.Cross(normal, side);
        var flat = new Vector2[points.Length];
        for (var i = 0; i < flat.Length; i++)
            flat[i] = new Vector2(Vector3.Dot(side, points[i]), Vector3.Dot(up, points[i]));
        return [.. Around(flat).Select(point => side * point.X + up * point.Y + normal * plane.W)];
    }

    public static float Area(ReadOnlySpan<Vector3> outline)
    {
        var sum = Vector3.Zero;
        for (var i = 2; i < outline.Length; i++)
            sum += Vector3.Cross(outline[i - 1] - outline[0], outline[i] - outline[0]);
        return sum.Length() / 2;
    }

    public static float Length(ReadOnlySpan<Vector3> outline)
    {
        var length = 0f;
        for (var i = 0; i < outline.Length; i++)
            length += Vector3.Distance(outline[i], outline[(i + 1) % outline.Length]);
        return length;
    }

    public static Vector3 NormalOf(Vector4 plane) => new(plane.X, plane.Y, plane.Z);

    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    private static List<Vector2> Around(Vector2[] points)
    {
        Array.Sort(points, static (a, b) => a.X != b.X ? a.X.CompareTo(b.X) : a.Y.CompareTo(b.Y));
        var outline = new List<Vector2>();
        for (var half = 0; half < 2; half++)
        {
            var first = outline.Count;
            foreach (var point in points)
            {
                while (outline.Count > first + 1 && !TurnsLeft(outline[^2], outline[^1], point))
                    outline.RemoveAt(outline.Count - 1);
                if (outline.Count == first || Vector2.Distance(outline[^1], point) > Same)
                    outline.Add(point);
            }
            if (outline.Count > 0)
                outline.RemoveAt(outline.Count - 1);
            Array.Reverse(points);
        }
        return outline;
    }

    private static bool TurnsLeft(Vector2 a, Vector2 b, Vector2 c)
    {
        var (first, second) = (b - a, c - b);
        return first.X * second.Y - first.Y * second.X > 1e-3f * first.Length() * second.Length();
    }
}
