using System.Runtime.CompilerServices;
using Engine.Physics;

namespace Engine.Rendering;

/// <summary>The outline in which a solid meets a surface, and the darkness around it.</summary>
internal sealed class Footprint
{
    /// <summary>Metres above the surface: what is flatter throws no darkness, and what hangs higher neither.</summary>
    public const float LeastHeight = 0.15f;
    private const float MostGap = 0.5f;

    /// <summary>Metres: what is thinner darkens nothing. Of a pole half counts.</summary>
    private const float LeastThickness = 0.03f;

    private const float LeastReach = 0.12f;
    public const float MostReach = 0.5f;

    /// <summary>Where the outline is taken: things are bevelled, and stand a little in the ground.</summary>
    private const float Level = 0.02f;

    /// <summary>Where another solid begins this near, nobody sees the edge between them.</summary>
    private const float Beside = 0.03f;

    /// <summary>Corners rounder than this need no pieces of their own.</summary>
    private const float Round = 0.7f;

    /// <summary>Sides that lean away further than this leave the surface open.</summary>
    private const float MostLean = 0.6f;

    private readonly Vector3[] _outline;
    private readonly Vector4[] _sides;
    private readonly Vector3 _normal;
    private readonly float _nearness;
    private readonly float _reach;
    private readonly float _gap;

    private Footprint(Vector3[] outline, Vector4[] sides, Vector4 plane, float height, float gap)
    {
        (_outline, _sides, _normal, _gap) = (outline, sides, FlatOutline.NormalOf(plane), gap);
        _nearness = 1 - gap / MostGap;
        var thickness = 2 * FlatOutline.Area(outline) / FlatOutline.Length(outline);
        _reach = Math.Clamp(Math.Min(height * 0.7f, LeastReach + 3 * thickness), LeastReach, MostReach);
    }

    /// <summary>None where the solid is too low or too far from the plane.</summary>
    public static Footprint? Of(ConvexSolid solid, Vector4[] sides, Vector4 plane)
    {
        var (lowest, highest) = (float.PositiveInfinity, float.NegativeInfinity);
        foreach (var corner in solid.Corners)
        {
            var height = Vector3.Dot(FlatOutline.NormalOf(plane), corner) - plane.W;
            (lowest, highest) = (Math.Min(lowest, height), Math.Max(highest, height));
        }
        if (highest < LeastHeight || lowest > MostGap)
            return null;
        var gap = Math.Max(0, lowest);
        var outline = FlatOutline.Around(Cut(solid, plane with { W = plane.W + gap + Level }), plane);
        return outline.Length < 3 || 2 * FlatOutline.Area(outline) < LeastThickness * FlatOutline.Length(outline) ? null : new Footprint(outline, sides, plane, highest, gap);
    }

    /// <summary>Adds flat pieces around it, whose w tells how near it is. Asks which places lie within other solids.</summary>
    public void AddTo(List<Vector4[]> pieces, Predicate<Vector3> isHidden)
    {
        if (_gap > Level)
            pieces.Add(Array.ConvertAll(_outline, Near));
        for (var i = 0; i < _outline.Length; i++)
        {
            var (before, own, after) = (Outwards(i + _outline.Length - 1), Outwards(i), Outwards(i + 1));
            var (from, to) = (_outline[i], _outline[(i + 1) % _outline.Length]);
            var above = (own + _normal) * Beside;
            if (LeansAway((from + to) / 2, own))
                continue;
            if (!IsHidden(from + above, to + above, isHidden))
                pieces.Add([Near(from), Far(from, End(before, own)), Far(to, End(after, own)), Near(to)]);
            if (Vector3.Dot(before, own) >= Round || isHidden(Past(from, before, own)) || isHidden(Past(from, own, before)))
                continue; // no corner, or another solid goes on from there
            var middle = Far(from, Vector3.Normalize(before + own));
            pieces.Add([Near(from), Far(from, before), middle]);
            pieces.Add([Near(from), middle, Far(from, own)]);
        }
    }

    /// <summary>A little further along one edge of a corner, behind the line of the other.</summary>
    private Vector3 Past(Vector3 corner, Vector3 along, Vector3 across) => corner + (along + _normal) * Beside - across * (Beside / 2);

    private static bool IsHidden(Vector3 from, Vector3 to, Predicate<Vector3> isHidden)
    {
        var looks = Math.Min(8, 3 + (int)Vector3.Distance(from, to));
        for (var i = 0; i < looks; i++)
            if (!isHidden(Vector3.Lerp(from, to, (i + 0.5f) / looks)))
                return false;
        return true;
    }

    /// <summary>Where the solid's edges pass through the plane.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    private static Vector3[] Cut(ConvexSolid solid, Vector4 plane)
    {
        var cut = new List<Vector3>();
        for (var i = 0; i < solid.Triangles.Length; i++)
        {
            var (a, b) = (solid.Corners[solid.Triangles[i]], solid.Corners[solid.Triangles[i % 3 == 2 ? i - 2 : i + 1]]);
            var (low, high) = (Vector3.Dot(FlatOutline.NormalOf(plane), a) - plane.W, Vector3.Dot(FlatOutline.NormalOf(plane), b) - plane.W);
            if (low <= 0 && high > 0) // each edge has a twin that runs the other way
                cut.Add(Vector3.Lerp(a, b, low / (low - high)));
        }
        return [.. cut];
    }

    private Vector4 Near(Vector3 point) => new(point, _nearness);

    private Vector4 Far(Vector3 point, Vector3 way) => new(point + way * _reach, 0);

    private Vector3 Outwards(int edge) => Vector3.Normalize(Vector3.Cross(_outline[(edge + 1) % _outline.Length] - _outline[edge % _outline.Length], _normal));

    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    private bool LeansAway(Vector3 edge, Vector3 outwards)
    {
        var (most, lean) = (0f, 0f);
        foreach (var side in _sides)
        {
            var normal = FlatOutline.NormalOf(side);
            var facing = Vector3.Dot(normal, outwards);
            if (facing > most && Math.Abs(Vector3.Dot(normal, edge + _normal * (_gap + Level)) - side.W) < Level)
                (most, lean) = (facing, Vector3.Dot(normal, _normal));
        }
        return lean > MostLean;
    }

    /// <summary>Where an edge's strip ends: at its neighbour's, or square where pieces between them make the corner round.</summary>
    private static Vector3 End(Vector3 neighbour, Vector3 own)
    {
        var alike = Vector3.Dot(neighbour, own);
        return alike < Round ? own : (neighbour + own) / (1 + alike);
    }
}
