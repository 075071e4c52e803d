using Engine.Scenes;

namespace Engine.Rendering;

/// <summary>The simple bodies of which all models consist.</summary>
internal static class Solids
{
    private const float ShellThickness = 0.4f;

    /// <summary>Around its middle. The taper is the size of the top against that of the bottom, along x and z.</summary>
    public static SolidShape Box(Vector3 size, Vector2 taper)
    {
        var shape = new SolidShape();
        var half = size / 2;
        shape.AddBody(Ring(-half.Y, Vector2.One), Ring(half.Y, taper));
        return shape;

        Vector3[] Ring(float y, Vector2 scale) =>
        [
            new(-half.X * scale.X, y, -half.Z * scale.Y), new(half.X * scale.X, y, -half.Z * scale.Y),
            new(half.X * scale.X, y, half.Z * scale.Y), new(-half.X * scale.X, y, half.Z * scale.Y),
        ];
    }

    /// <summary>A cut gem more than a globe: every second ring is turned by half a side.</summary>
    public static SolidShape Ball(Vector3 size, int sides)
    {
        var shape = new SolidShape();
        var rows = Math.Max(2, (sides + 1) / 2);
        var rings = new Vector3[rows + 1][];
        for (var row = 0; row <= rows; row++)
        {
            var angle = MathF.PI * (row / (float)rows - 0.5f);
            rings[row] = Circle(sides, MathF.Cos(angle), MathF.Sin(angle), row % 2 / 2f);
            for (var i = 0; i < sides; i++)
                rings[row][i] *= size / 2;
        }

        for (var row = 0; row < rows; row++)
            for (var i = 0; i < sides; i++)
                AddDiamond(shape.Faces, rings[row], rings[row + 1], i, row % 2);
        shape.Faces.RemoveAll(face => IsFlat(face));
        shape.AddPiece(shape.Faces);
        return shape;
    }

    /// <summary>From the origin to a point. The taper is the thickness at the end against that at the start.</summary>
    public static SolidShape Rod(Vector3 to, Vector2 thickness, float taper, int sides) =>
        Bent([Vector3.Zero, to], [thickness, thickness * taper], sides);

    /// <summary>A rod along a path, like a finger: its sides meet cleanly where it bends. Each point may have its own thickness.</summary>
    public static SolidShape Bent(Vector3[] path, Vector2[] thickness, int sides)
    {
        var shape = new SolidShape();
        var along = Vector3.Normalize(path[1] - path[0]);
        var turn = Turn.FromTo(Vector3.UnitY, along);
        var ring = Ring(0, along);
        shape.Faces.Add(SolidShape.Reversed(ring));
        for (var i = 1; i < path.Length; i++)
        {
            var next = i + 1 < path.Length ? Vector3.Normalize(path[i + 1] - path[i]) : along;
            var (low, high) = (ring, Ring(i, Vector3.Normalize(along + next)));
            shape.Faces.AddRange(SolidShape.Sides(low, high));
            shape.AddPiece([.. SolidShape.Sides(low, high), high, SolidShape.Reversed(low)]);
            (turn, along, ring) = (Turn.FromTo(along, next) * turn, next, high);
        }
        shape.Faces.Add(ring);
        return shape;

        // what runs along the piece before the bend, cut off where the next one starts
        Vector3[] Ring(int point, Vector3 cut) => Array.ConvertAll(Circle(sides, 0.5f, 0, sides == 4 ? 0.5f : 0), corner =>
        {
            var size = thickness[Math.Min(point, thickness.Length - 1)];
            var aside = Vector3.Transform(corner * new Vector3(size.X, 1, size.Y), turn);
            return path[point] + aside - along * (Vector3.Dot(aside, cut) / Vector3.Dot(along, cut));
        });
    }

    /// <summary>An outline of radius and height, from the bottom up, spun about y.</summary>
    public static SolidShape Turned(Vector2[] outline, int sides)
    {
        var shape = new SolidShape();
        for (var i = 1; i < outline.Length; i++)
        {
            var low = Circle(sides, outline[i - 1].X, outline[i - 1].Y, 0);
            var high = Circle(sides, outline[i].X, outline[i].Y, 0);
            shape.Faces.AddRange(SolidShape.Sides(low, high).Where(face => !IsFlat(face)));
            if (outline[i].Y > outline[i - 1].Y)
                shape.AddPiece([.. SolidShape.Sides(low, high), high, SolidShape.Reversed(low)], IsOpen(outline, outline[i - 1].Y, outline[i].Y));
        }
        return shape;
    }

    /// <summary>Between two heights a spun outline leaves room within: it never reaches its axis, or it comes down again inside.</summary>
    private static bool IsOpen(Vector2[] outline, float low, float high)
    {
        if (outline[0].X > 0 && outline[^1].X > 0)
            return true;
        for (var i = 1; i < outline.Length; i++)
            if (Math.Min(high, outline[i - 1].Y) > Math.Max(low, outline[i].Y))
                return true;
        return false;
    }

    /// <summary>
    /// The same as a shell with a collider behind each face. An outline from the top down is seen from inside, like a cave.
    /// The first sides may be left open as a way in.
    /// </summary>
    public static SolidShape Hollow(Vector2[] outline, int sides, int open)
    {
        var shape = new SolidShape();
        for (var i = 1; i < outline.Length; i++)
            foreach (var face in SolidShape.Sides(Circle(sides, outline[i - 1].X, outline[i - 1].Y, 0), Circle(sides, outline[i].X, outline[i].Y, 0)).Skip(open))
            {
                var behind = MeshBuilder.NormalOf(face) * -ShellThickness;
                var back = Array.ConvertAll(face, corner => corner + behind);
                shape.Faces.Add(face);
                shape.AddPiece([.. SolidShape.Sides(back, face), face, SolidShape.Reversed(back)]);
            }
        return shape;
    }

    /// <summary>An outline in x and y with a thickness along z.</summary>
    public static SolidShape Plate(Vector2[] outline, float thickness)
    {
        var shape = new SolidShape();
        if (Area(outline) < 0)
            Array.Reverse(outline);
        var front = Array.ConvertAll(outline, point => new Vector3(point, -thickness / 2));
        var back = Array.ConvertAll(outline, point => new Vector3(point, thickness / 2));
        shape.Faces.AddRange(SolidShape.Sides(back, front));
        foreach (var (a, b, c) in Triangles(outline))
        {
            Vector3[] near = [front[a], front[b], front[c]], far = [back[a], back[b], back[c]];
            shape.Faces.Add(near);
            shape.Faces.Add(SolidShape.Reversed(far));
            shape.AddPiece([.. SolidShape.Sides(far, near), near, SolidShape.Reversed(far)]);
        }
        return shape;
    }

    private static Vector3[] Circle(int sides, float radius, float y, float turn)
    {
        var ring = new Vector3[sides];
        for (var i = 0; i < sides; i++)
        {
            var (sin, cos) = MathF.SinCos((i + turn) * MathF.Tau / sides);
            ring[i] = new Vector3(cos * radius, y, sin * radius);
        }
        return ring;
    }

    private static void AddDiamond(List<Vector3[]> faces, Vector3[] low, Vector3[] high, int i, int shift)
    {
        var next = (i + 1) % low.Length;
        if (shift == 0)
        {
            faces.Add([low[i], low[next], high[i]]);
            faces.Add([low[next], high[next], high[i]]);
        }
        else
        {
            faces.Add([low[i], low[next], high[next]]);
            faces.Add([low[i], high[next], high[i]]);
        }
    }

    private static bool IsFlat(Vector3[] face)
    {
        var corners = face.Distinct().Count();
        return corners < 3 || MeshBuilder.NormalOf(face) == Vector3.Zero;
    }

    private static float Area(Vector2[] outline)
    {
        var sum = 0f;
        for (var i = 0; i < outline.Length; i++)
        {
            var (a, b) = (outline[i], outline[(i + 1) % outline.Length]);
            sum += a.X * b.Y - b.X * a.Y;
        }
        return sum;
    }

    /// <summary>Cuts ear after ear off an outline that runs counter-clockwise.</summary>
    private static IEnumerable<(int A, int B, int C)> Triangles(Vector2[] outline)
    {
        var left = Enumerable.Range(0, outline.Length).ToList();
        while (left.Count > 3)
        {
            var ear = left.FindIndex(place => IsEar(outline, left, left.IndexOf(place)));
            if (ear < 0)
                yield break; // the outline crosses itself
            yield return Corner(left, ear);
            left.RemoveAt(ear);
        }
        yield return (left[0], left[1], left[2]);
    }

    private static (int A, int B, int C) Corner(List<int> left, int at) =>
        (left[(at + left.Count - 1) % left.Count], left[at], left[(at + 1) % left.Count]);

    private static bool IsEar(Vector2[] outline, List<int> left, int at)
    {
        var (a, b, c) = Corner(left, at);
        if (Side(outline[a], outline[b], outline[c]) <= 0)
            return false;
        return !left.Exists(other => other != a && other != b && other != c
            && Side(outline[a], outline[b], outline[other]) >= 0
            && Side(outline[b], outline[c], outline[other]) >= 0
            && Side(outline[c], outline[a], outline[other]) >= 0);
    }

    private static float Side(Vector2 a, Vector2 b, Vector2 point) => (b.X - a.X) * (point.Y - a.Y) - (b.Y - a.Y) * (point.X - a.X);
}
