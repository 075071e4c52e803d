using System.Runtime.CompilerServices;
using Engine.Scenes;

namespace Engine.Rendering;

/// <summary>A flat convex face on which darkness may lie.</summary>
internal sealed class SeamFace
{
    private const float Skin = 0.01f;
    private const float Near = 0.1f;

    private readonly Vector3[] _outline;

    /// <summary>Takes the outline in the order in which meshes have it.</summary>
    public SeamFace(Vector3[] outline)
    {
        Array.Reverse(outline);
        _outline = outline;
        Area = FlatOutline.Area(outline);
        var normal = Vector3.Normalize(Vector3.Cross(outline[1] - outline[0], outline[2] - outline[0]));
        Plane = new Vector4(normal, Vector3.Dot(normal, outline[0]));
        foreach (var corner in outline)
            Bounds = Bounds.With(corner);
    }

    /// <summary>The normal, and in w how far it lies from the origin along it.</summary>
    public Vector4 Plane { get; }

    public float Area { get; }

    /// <summary>That of a strip; of a square, half of it.</summary>
    public float Width => 2 * Area / FlatOutline.Length(_outline);

    public Box Bounds { get; } = Box.Empty;

    /// <summary>Lies against a solid with these sides or within it, where nobody sees it.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    public bool IsWithin(Vector4[] sides)
    {
        var outwards = FlatOutline.NormalOf(Plane) * Skin;
        foreach (var side in sides)
            foreach (var corner in _outline)
                if (Vector3.Dot(FlatOutline.NormalOf(side), corner + outwards) > side.W + 1e-4f)
                    return false;
        return true;
    }

    /// <summary>A solid with these sides ends here, or little above: the face may be its own, and uneven.</summary>
    public bool IsTopOf(Vector4[] sides)
    {
        foreach (var side in sides)
            if (Vector3.Dot(FlatOutline.NormalOf(side), FlatOutline.NormalOf(Plane)) > 0.85f
                && side.W - Vector3.Dot(FlatOutline.NormalOf(side), Bounds.Center) < Footprint.LeastHeight)
                return true;
        return false;
    }

    /// <summary>Whether the point, which may lie above or below, is within the outline.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    public bool Holds(Vector3 point)
    {
        if (Vector3.DistanceSquared(Bounds.ClosestPoint(point), point) > Near * Near)
            return false;
        for (var i = 0; i < _outline.Length; i++)
        {
            var (from, to) = (_outline[i], _outline[(i + 1) % _outline.Length]);
            if (Vector3.Dot(Vector3.Cross(FlatOutline.NormalOf(Plane), to - from), point - from) < -Skin * Vector3.Distance(from, to))
                return false;
        }
        return true;
    }

    /// <summary>What of a piece lies on the face; w is blended along.</summary>
    public Vector4[] Clip(Vector4[] piece)
    {
        for (var i = 0; i < _outline.Length && piece.Length > 2; i++)
        {
            var (from, to) = (_outline[i], _outline[(i + 1) % _outline.Length]);
            var inwards = Vector3.Cross(FlatOutline.NormalOf(Plane), to - from);
            piece = Clip(piece, new Vector4(inwards, -Vector3.Dot(inwards, from)));
        }
        return piece;
    }

    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    private static Vector4[] Clip(Vector4[] piece, Vector4 side)
    {
        var left = new List<Vector4>(piece.Length + 1);
        for (var i = 0; i < piece.Length; i++)
        {
            var (here, next) = (piece[i], piece[(i + 1) % piece.Length]);
            var (own, other) = (Inside(here, side), Inside(next, side));
            if (own >= 0)
                left.Add(here);
            if (own >= 0 != other >= 0)
                left.Add(Vector4.Lerp(here, next, own / (own - other)));
        }
        return [.. left];
    }

    private static float Inside(Vector4 point, Vector4 side) => point.X * side.X + point.Y * side.Y + point.Z * side.Z + side.W;
}
