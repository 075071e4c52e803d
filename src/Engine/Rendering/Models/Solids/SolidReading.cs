using Engine.Content;

namespace Engine.Rendering;

/// <summary>The solids as model files write them.</summary>
internal static class SolidReading
{
    private const int MostSides = 64;

    /// <summary>None, after a report, for an unknown or impossible solid.</summary>
    public static SolidShape? Read(ContentNode node) => node.Name switch
    {
        "box" => Solids.Box(Size(node), Taper(node)),
        "ball" => Solids.Ball(Size(node), Sides(node, 8)),
        "rod" => Rod(node),
        "bent" => Bent(node),
        "turned" when node.Get("hollow", false) => Solids.Hollow(Outline(node), Sides(node, 8), node.Get("open", 0)),
        "turned" => Solids.Turned(Outline(node), Sides(node, 8)),
        "plate" => Solids.Plate(Outline(node), Length(node, "thick", 0.05f)),
        "wall" => Wall(node),
        _ => Unknown(node),
    };

    private static SolidShape? Unknown(ContentNode node)
    {
        node.Report($"there is no solid <{node.Name}>");
        return null;
    }

    private static SolidShape? Rod(ContentNode node)
    {
        var to = node.Get("to", Vector3.UnitY);
        if (to == Vector3.Zero)
        {
            node.Report("a rod needs a length");
            return null;
        }
        return Solids.Rod(to, OneOrTwo(node, "size", 0.1f), node.Get("taper", 1f), Sides(node, 6));
    }

    /// <summary>The last thickness holds for all further points.</summary>
    private static SolidShape? Bent(ContentNode node)
    {
        var path = node.Get("path", Array.Empty<Vector3>());
        var sizes = node.Get("sizes", new[] { new Vector2(0.1f) });
        if (path.Length >= 2 && sizes.Length > 0 && !path.Zip(path.Skip(1)).Any(piece => piece.First == piece.Second))
            return Solids.Bent(path, sizes, Sides(node, 6));
        node.Report("a bent rod needs a path of different points with commas between");
        return null;
    }

    /// <summary>Stands on the ground between two points of x and z. Gaps are measured along it, and from the ground up.</summary>
    private static SolidShape Wall(ContentNode node)
    {
        var (from, to) = (node.Get("from", Vector2.Zero), node.Get("to", Vector2.UnitX));
        var (height, thick) = (Length(node, "height", 3), Length(node, "thick", 0.3f));
        var shape = new SolidShape();
        var along = Vector2.Normalize(to - from);
        var length = Vector2.Distance(from, to);

        var done = 0f;
        foreach (var gap in node.Children.OrderBy(gap => gap.Get("from", 0f)))
        {
            var (start, end) = (gap.Get("from", 0f), gap.Get("to", 0f));
            var (bottom, top) = (gap.Get("bottom", 0f), gap.Get("top", height));
            if (gap.Name != "gap" || start < done || end > length || end <= start || top > height || bottom >= top)
                gap.Report($"a wall of {length:0.##} m and {height:0.##} m height can't have this gap");
            else
            {
                Piece(done, start, 0, height);
                Piece(start, end, 0, bottom);
                Piece(start, end, top, height);
                done = end;
            }
            gap.ReportUnused();
        }
        Piece(done, length, 0, height);
        return shape;

        void Piece(float start, float end, float bottom, float top)
        {
            if (end - start < 1e-4f || top - bottom < 1e-4f)
                return;
            var (a, b, aside) = (from + along * start, from + along * end, new Vector2(along.Y, -along.X) * thick / 2);
            Vector3[] Ring(float y) => Array.ConvertAll([a + aside, b + aside, b - aside, a - aside], point => new Vector3(point.X, y, point.Y));
            shape.AddBody(Ring(bottom), Ring(top));
        }
    }

    private static Vector2[] Outline(ContentNode node)
    {
        var outline = node.Get("outline", Array.Empty<Vector2>());
        if (outline.Length >= 2)
            return outline;
        node.Report($"<{node.Name}> needs an outline of points with commas between");
        return [Vector2.Zero, Vector2.UnitX, Vector2.One];
    }

    private static Vector2 Taper(ContentNode node) => OneOrTwo(node, "taper", 1);

    /// <summary>One number stands for both.</summary>
    private static Vector2 OneOrTwo(ContentNode node, string attribute, float present)
    {
        var both = node.Text(attribute)?.Trim().Contains(' ') == true ? node.Get(attribute, Vector2.One) : new Vector2(node.Get(attribute, present));
        if (both is { X: >= 0, Y: >= 0 })
            return both;
        node.Report($"{attribute} must not be below 0");
        return new Vector2(present);
    }

    private static Vector3 Size(ContentNode node)
    {
        var size = node.Get("size", Vector3.One);
        if (size is { X: > 0, Y: > 0, Z: > 0 })
            return size;
        node.Report($"<{node.Name}> needs a size above 0");
        return Vector3.One;
    }

    private static float Length(ContentNode node, string attribute, float present)
    {
        var length = node.Get(attribute, present);
        if (length > 0)
            return length;
        node.Report($"{attribute} must be above 0");
        return present;
    }

    private static int Sides(ContentNode node, int present) => Math.Clamp(node.Get("sides", present), 3, MostSides);
}
