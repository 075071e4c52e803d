using Engine.Scenes;

namespace Engine.Physics;

/// <summary>A convex body as corners and triangles; the triangles' normals (second − first) × (third − first) point outwards.</summary>
public sealed record ConvexSolid(Vector3[] Corners, int[] Triangles)
{
    public static readonly ConvexSolid Nothing = new([], []);

    private const int Sides = 12;
    private const int Rings = 6;

    /// <summary>What its surface is made of, for steps and hits; none leaves the tag of its object.</summary>
    public string? Tag { get; init; }

    /// <summary>Stands for a ring or a bowl: colliders take it for whole, but one looks into it.</summary>
    public bool IsOpen { get; init; }

    private static readonly int[] BoxTriangles =
        [0, 1, 3, 0, 3, 2, 4, 6, 7, 4, 7, 5, 0, 4, 5, 0, 5, 1, 2, 3, 7, 2, 7, 6, 0, 2, 6, 0, 6, 4, 1, 5, 7, 1, 7, 3];

    /// <summary>The box around all corners.</summary>
    public Box Bounds
    {
        get
        {
            var box = Scenes.Box.Empty;
            foreach (var corner in Corners)
                box = box.With(corner);
            return box;
        }
    }

    /// <summary>The lines where two faces meet at an angle, as pairs of corners.</summary>
    public IEnumerable<(int A, int B)> Edges
    {
        get
        {
            var normals = new Dictionary<(int, int), Vector3>();
            for (var i = 0; i < Triangles.Length; i += 3)
            {
                var (a, b, c) = (Triangles[i], Triangles[i + 1], Triangles[i + 2]);
                var normal = Vector3.Cross(Corners[b] - Corners[a], Corners[c] - Corners[a]);
                foreach (var side in (ReadOnlySpan<(int, int)>)[(a, b), (b, c), (c, a)])
                    normals[side] = normal.LengthSquared() < 1e-16f ? Vector3.Zero : Vector3.Normalize(normal);
            }
            foreach (var ((a, b), normal) in normals)
                if (a < b && (!normals.TryGetValue((b, a), out var neighbour) || Vector3.Dot(normal, neighbour) < 0.999f))
                    yield return (a, b);
        }
    }

    public static ConvexSolid Box(Vector3 center, Vector3 size)
    {
        var corners = new Vector3[8];
        for (var i = 0; i < 8; i++)
            corners[i] = center + size / 2 * new Vector3((i & 4) == 0 ? -1 : 1, (i & 2) == 0 ? -1 : 1, (i & 1) == 0 ? -1 : 1);
        return new ConvexSolid(corners, BoxTriangles);
    }

    /// <summary>A ball, or a capsule whose ball centres lie at ± the given half axis.</summary>
    public static ConvexSolid Capsule(Vector3 center, float radius, Vector3 halfAxis)
    {
        var up = halfAxis == Vector3.Zero ? Vector3.UnitY : Vector3.Normalize(halfAxis);
        var side = Vector3.Normalize(MathF.Abs(up.Y) > 0.9f ? Vector3.Cross(up, Vector3.UnitX) : Vector3.Cross(up, Vector3.UnitY));
        var front = Vector3.Cross(side, up);

        var corners = new List<Vector3> { center + halfAxis + up * radius };
        for (var ring = 1; ring < Rings; ring++)
        {
            // A capsule has the middle ring twice, once at each ball's edge.
            var (sine, cosine) = MathF.SinCos(MathF.PI * ring / Rings);
            foreach (var shift in ring * 2 == Rings && halfAxis != Vector3.Zero ? (ReadOnlySpan<Vector3>)[halfAxis, -halfAxis] : [ring * 2 < Rings ? halfAxis : -halfAxis])
                for (var i = 0; i < Sides; i++)
                {
                    var (x, y) = MathF.SinCos(2 * MathF.PI * i / Sides);
                    corners.Add(center + shift + (up * cosine + (side * x + front * y) * sine) * radius);
                }
        }
        corners.Add(center - halfAxis - up * radius);
        return new ConvexSolid(corners.ToArray(), JoinRings(corners.Count));
    }

    /// <summary>Each face once: its normal outwards, and in w how far it lies from the origin along it.</summary>
    public Vector4[] FindPlanes()
    {
        var planes = new List<Vector4>();
        for (var i = 0; i < Triangles.Length; i += 3)
        {
            var (a, b, c) = (Corners[Triangles[i]], Corners[Triangles[i + 1]], Corners[Triangles[i + 2]]);
            var normal = Vector3.Cross(b - a, c - a);
            if (normal.LengthSquared() < 1e-14f)
                continue;
            normal = Vector3.Normalize(normal);
            var plane = new Vector4(normal, Vector3.Dot(normal, a));
            if (!planes.Exists(known => Vector4.DistanceSquared(known, plane) < 1e-6f))
                planes.Add(plane);
        }
        return [.. planes];
    }

    public ConvexSolid Transformed(in Matrix4x4 by)
    {
        var corners = new Vector3[Corners.Length];
        for (var i = 0; i < corners.Length; i++)
            corners[i] = Vector3.Transform(Corners[i], by);
        return new ConvexSolid(corners, by.GetDeterminant() < 0 ? Reversed(Triangles) : Triangles) { Tag = Tag, IsOpen = IsOpen };
    }

    private static int[] JoinRings(int corners)
    {
        var triangles = new List<int>();
        for (var i = 0; i < Sides; i++)
        {
            var next = (i + 1) % Sides;
            triangles.AddRange([0, 1 + i, 1 + next]);
            for (var ring = 1; ring + Sides < corners - 1; ring += Sides)
                triangles.AddRange([ring + i, ring + Sides + i, ring + next, ring + next, ring + Sides + i, ring + Sides + next]);
            triangles.AddRange([corners - 1, corners - 1 - Sides + next, corners - 1 - Sides + i]);
        }
        return triangles.ToArray();
    }

    private static int[] Reversed(int[] triangles)
    {
        var reversed = (int[])triangles.Clone();
        Array.Reverse(reversed);
        return reversed;
    }
}
