using SkiaSharp;

namespace Engine.Interface;

/// <summary>Straight lines drawn with a broad pen. Their corners are sharp, but nothing reaches further up or down than half the pen beyond the points.</summary>
internal sealed class PenStroke(Vector2[] points, float half)
{
    private const float Steep = 1.2f; // rise for each step aside

    private readonly float _top = points.Min(static point => point.Y) - half;
    private readonly float _bottom = points.Max(static point => point.Y) + half;

    private bool IsClosed => points.Length > 1 && points[0] == points[^1];

    /// <summary>Adds pieces and corners that overlap and all turn the same way round, so that together they fill one shape.</summary>
    public void AddTo(SKPathBuilder outline)
    {
        if (points.Length == 1)
            AddLine(outline, points[0] - new Vector2(half, 0), points[0] + new Vector2(half, 0));
        for (var i = 1; i < points.Length; i++)
        {
            var isLast = i == points.Length - 1;
            var (from, to) = (points[i - 1], points[i]);
            AddLine(outline, i == 1 && !IsClosed ? from + Reach(to, from) : from, isLast && !IsClosed ? to + Reach(from, to) : to);
            if (!isLast || IsClosed)
                AddCorner(outline, from, to, points[isLast ? 1 : i + 1]);
        }
    }

    /// <summary>Ends go as far as corners do. Steep ones go on until they can be cut level, slanting ones stay as they are.</summary>
    private Vector2 Reach(Vector2 from, Vector2 end)
    {
        var way = Vector2.Normalize(end - from);
        var (aside, up) = (MathF.Abs(way.X), MathF.Abs(way.Y));
        if (up > aside * Steep)
            return way * half * (1 + aside) / up;
        return up < 0.01f ? way * half : Vector2.Zero;
    }

    private void AddLine(SKPathBuilder outline, Vector2 from, Vector2 to)
    {
        var aside = Aside(from, to);
        Add(outline, from + aside, to + aside, to - aside, from - aside);
    }

    private void AddCorner(SKPathBuilder outline, Vector2 before, Vector2 corner, Vector2 after)
    {
        var (one, other) = (Aside(before, corner), Aside(corner, after));
        if (one.X * other.Y < one.Y * other.X)
            (one, other) = (-other, -one);
        var tip = (one + other) * (half * half / (half * half + Vector2.Dot(one, other)));
        Add(outline, corner + one, corner + tip, corner + other, corner - (one + other) / 4);
    }

    private Vector2 Aside(Vector2 from, Vector2 to)
    {
        var way = Vector2.Normalize(to - from) * half;
        return new Vector2(way.Y, -way.X);
    }

    private void Add(SKPathBuilder outline, params Vector2[] piece)
    {
        var level = Cut(Cut(piece, _top, 1), _bottom, -1);
        outline.AddPoly(Array.ConvertAll(level, static point => new SKPoint(point.X, point.Y)), close: true);
    }

    /// <summary>What of a piece lies below a height, or above it.</summary>
    private static Vector2[] Cut(Vector2[] piece, float height, int side)
    {
        var kept = new List<Vector2>();
        for (var i = 0; i < piece.Length; i++)
        {
            var (from, to) = (piece[i], piece[(i + 1) % piece.Length]);
            if ((from.Y - height) * side >= 0)
                kept.Add(from);
            if ((from.Y - height) * (to.Y - height) < 0)
                kept.Add(Vector2.Lerp(from, to, (height - from.Y) / (to.Y - from.Y)));
        }
        return [.. kept];
    }
}
