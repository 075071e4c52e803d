using System.Numerics;
using Engine.Platform;

namespace Benchmarks.Flaws;

/// <summary>What differs between two glimpses.</summary>
/// <param name="Worth">Thousandths of the picture, each as much as it stands out.</param>
/// <param name="What">The thing on which most of it lies.</param>
/// <param name="Where">The point of it that changes most.</param>
internal readonly record struct Change(float Worth, string What, Vector3 Where);

/// <summary>Points of surfaces and their colours, as the player sees them from one place. From the next he finds the same points elsewhere in his picture, and in the same colours.</summary>
internal sealed class Glimpse
{
    /// <summary>Spread over the picture without rows, since one edge would cover a whole row.</summary>
    private const int Points = 2000;

    /// <summary>Metres: what is nearer brushes past the eye.</summary>
    private const float Nearest = 0.4f;
    private const float Sky = 500;

    /// <summary>Metres before a point in which nothing hides it.</summary>
    private const float Margin = 0.05f;

    /// <summary>From black to white. Less nobody sees.</summary>
    private const float Noticed = 0.01f;

    private readonly Scenery _place;
    private readonly Surfaces _surfaces;
    private readonly byte[] _picture;
    private readonly List<(Vector3 Place, int Pixel, string Name)> _points = [];

    public Glimpse(Scenery place, Surfaces surfaces, Vector3 eye, Vector3 gaze)
    {
        (_place, _surfaces, Eye, Gaze) = (place, surfaces, eye, Vector3.Normalize(gaze));
        _picture = place.DrawPixels(Eye, Eye + Gaze);
        for (var i = 1; i <= Points; i++)
        {
            var (column, row) = (1 + (int)(i * 0.7548777 % 1 * (Screen.Width - 2)), 1 + (int)(i * 0.5698403 % 1 * (Screen.Height - 2)));
            var pixel = row * Screen.Width + column;
            if (Array.Exists(Around(pixel), beside => Contrast(_picture, pixel, _picture, beside) > Noticed))
                continue; // an edge, where each step shows something else
            var way = place.WayTo(pixel);
            var sight = surfaces.Look(Eye, way.Direction, Sky);
            if (sight is not { Distance: < Nearest } && surfaces.Look(Eye, way.Direction, Nearest, isClear: true) is null)
                _points.Add((way.At(sight?.Distance ?? Sky), pixel, sight?.Name ?? "sky"));
        }
    }

    public Vector3 Eye { get; }

    public Vector3 Gaze { get; }

    /// <summary>How much two pixels differ, from 0 to 1 for black and white.</summary>
    public static float Contrast(byte[] one, int pixel, byte[] other, int otherPixel)
    {
        var sum = 0;
        for (var colour = 0; colour < 3; colour++)
            sum += Math.Abs(one[pixel * 4 + colour] - other[otherPixel * 4 + colour]);
        return sum / 765f;
    }

    public Change ChangeTo(Glimpse next)
    {
        _place.Guest.Look(next.Eye, next.Eye + next.Gaze);
        var changes = new List<(float Contrast, Vector3 Place, string Name)>();
        foreach (var (point, pixel, name) in _points)
            if (next.FindPixel(point) is { } there && Around(there).Min(beside => Contrast(_picture, pixel, next._picture, beside)) is > Noticed and var contrast && next.Sees(point))
                changes.Add((contrast, point, name));
        if (changes.Count == 0)
            return default;
        var most = changes.GroupBy(static change => change.Name).MaxBy(static group => group.Sum(static change => change.Contrast))!;
        return new Change(changes.Sum(static change => change.Contrast) * 1000 / Points, most.Key, most.MaxBy(static change => change.Contrast).Place);
    }

    /// <summary>The pixel and its neighbours.</summary>
    private static int[] Around(int pixel)
    {
        var (above, below) = (pixel - Screen.Width, pixel + Screen.Width);
        return [above - 1, above, above + 1, pixel - 1, pixel, pixel + 1, below - 1, below, below + 1];
    }

    /// <summary>Where the guest sees a point, unless it lies at the rim or beyond.</summary>
    private int? FindPixel(Vector3 point)
    {
        var seen = _place.Guest.Eye.WorldToScreen(point);
        var (column, row) = ((int)seen.X, Screen.Height - 1 - (int)seen.Y);
        return seen.Z > 0 && column > 0 && column < Screen.Width - 1 && row > 0 && row < Screen.Height - 1 ? row * Screen.Width + column : null;
    }

    private bool Sees(Vector3 point) => _surfaces.Look(Eye, point - Eye, Vector3.Distance(Eye, point) - Margin) is null;
}
