/*
 * Builds boxes as corners and indexed triangles and carries such bodies through a matrix, keeping
 * their normals outwards.
 */
namespace Engine.Physics;

/// <summary>A convex body as corners and triangles; the triangles' normals (second − first) × (third − first) point outwards.</summary>
public sealed record ConvexSolid(Vector3[] Corners, int[] Triangles)
{
    private static readonly int[] BoxTriangles =
        [0, 1, 3, 0, 3, 2, 4, 6, 7, 4, 7, 5, 0, 4, 5, 0, 5, 1, 2, 3, 7, 2, 7, 6, 0, 2, 6, 0, 6, 4, 1, 5, 7, 1, 7, 3];

    public static ConvexSolid Box(Vector3 center, Vector3 size)
    {
        var corners = new Vector3[8];
        // The bits of i choose the side, 4 for X, 2 for Y and 1 for Z: corner 5 lies at +X, -Y,
        // +Z. BoxTriangles counts on this order.
        for (var i = 0; i < 8; i++)
            corners[i] = center + size / 2 * new Vector3((i & 4) == 0 ? -1 : 1, (i & 2) == 0 ? -1 : 1, (i & 1) == 0 ? -1 : 1);
        return new ConvexSolid(corners, BoxTriangles);
    }

    public ConvexSolid Transformed(in Matrix4x4 by)
    {
        var corners = new Vector3[Corners.Length];
        for (var i = 0; i < corners.Length; i++)
            corners[i] = Vector3.Transform(Corners[i], by);
        return new ConvexSolid(corners, by.GetDeterminant() < 0 ? Reversed(Triangles) : Triangles);
    }

    private static int[] Reversed(int[] triangles)
    {
        var reversed = (int[])triangles.Clone();
        // Triangle 0, 1, 3 becomes 3, 1, 0, which turns its normal round; a mirroring matrix,
        // known by its negative determinant, needs that.
        Array.Reverse(reversed);
        return reversed;
    }
}
