using Engine.Content;

namespace Engine.Rendering;

/// <summary>A way that many feet have trodden: the pieces of uneven ground along it take its colour.
/// Written inside the ground: <c>&lt;path along="-20 -7, 3 -8, 14 -2" width="3" colour="sand"/&gt;</c>.</summary>
internal sealed record GroundPath(Vector2[] Points, float Width, Vector4 Paint)
{
    /// <summary>How far its edges wander, as a share of its width.</summary>
    private const float Wander = 0.15f;

    public static GroundPath Read(ContentNode node)
    {
        if (node.Name != "path")
            node.Report($"ground has paths, not <{node.Name}>");
        var path = new GroundPath(node.Get("along", Array.Empty<Vector2>()), node.Get("width", 2f), node.Get("colour", Vector4.One));
        if (path.Points.Length == 0)
            node.Report("a path runs along points of x and z with commas between");
        node.ReportUnused();
        return path;
    }

    /// <summary>None beside all paths.</summary>
    public static Vector4? Colour(GroundPath[] paths, Vector3 place)
    {
        for (var i = paths.Length - 1; i >= 0; i--)
            if (paths[i].Covers(place))
                return paths[i].Paint;
        return null;
    }

    private bool Covers(Vector3 place)
    {
        var point = new Vector2(place.X, place.Z);
        var reach = Width / 2 * (1 + FaceGrid.Chance(place, 5) * Wander);
        for (var i = 0; i < Points.Length; i++)
            if (Vector2.DistanceSquared(point, Nearest(Points[Math.Max(0, i - 1)], Points[i], point)) < reach * reach)
                return true;
        return false;
    }

    private static Vector2 Nearest(Vector2 from, Vector2 to, Vector2 point)
    {
        var way = to - from;
        var length = way.LengthSquared();
        return length == 0 ? from : from + way * Math.Clamp(Vector2.Dot(point - from, way) / length, 0, 1);
    }
}
