using System.Numerics;
using Benchmarks.Costs;
using Engine.Platform;
using Engine.Rendering;
using Engine.Scenes;
using Korvath;

namespace Benchmarks.Flaws;

/// <summary>
/// Where the sky shows through what should be closed: something stands there and isn't drawn from so far, the world ends below the horizon, or two things leave a crack between them.
/// What one thing leaves open was meant by who made it, a window is wider, and between planks, bars and leaves lies as much sky as wood.
/// </summary>
internal sealed class Holes
{
    /// <summary>The sky's while one looks for it. Nothing else has it.</summary>
    private static readonly Vector4 Unreal = new(1, 0, 1, 1);

    /// <summary>First one looks around with a wide eye, from places so many metres apart, and reads each fourth line of the picture.</summary>
    private const float Apart = 2.5f;
    private const float WideView = 90;
    private const int Lines = 4;
    private static readonly Vector3[] Ways = [Vector3.UnitZ, new(0.87f, 0, -0.5f), new(-0.87f, 0, -0.5f), new(0.01f, 1, 0)];

    /// <summary>Then as the player at the largest holes of a kind, also from the nearest places beyond this distance: who comes close sees most of a crack.</summary>
    private const int Largest = 3;
    private const int Nearest = 2;
    private const float Closest = 1;

    /// <summary>Metres across a crack, and from its nearer side to the other one. Both sides are at least twice as wide.</summary>
    private const float Width = 0.3f;
    private const float Depth = 0.5f;

    /// <summary>Metres from the eye at which the world around a place begins and ends, and the slope from which on one should see its ground.</summary>
    private const float Near = 10;
    private const float Far = 200;
    private const float Down = -0.05f;

    private readonly Scenery _place;
    private readonly Surfaces _surfaces = new(static thing => thing.GetComponentAbove<FP_Controller>().OrNone() is null);

    private Holes(Scenery place) => _place = place;

    public static IEnumerable<Flaw> Find(Scenery place)
    {
        var holes = new Holes(place);
        return holes.Search().GroupBy(static hole => hole.What)
            .Select(kind => kind.OrderByDescending(static hole => hole.Worth).Take(Largest).SelectMany(holes.StepNearer).MaxBy(static hole => hole.Worth)!);
    }

    /// <summary>What may be a hole, worth as much as it is large.</summary>
    private List<Flaw> Search()
    {
        var (found, quality) = (new List<Flaw>(), Quality.Level);
        (Quality.Level, _place.Guest.Eye.FieldOfView) = (0, WideView);
        foreach (var eye in _place.ChooseEyes(Apart))
            foreach (var way in Ways)
                found.AddRange(FindGaps(Paint(eye, eye + way), Lines).GroupBy(static gap => gap.What)
                    .Select(gaps => new Flaw(gaps.Sum(static gap => gap.Length), gaps.Key, eye, gaps.First().Goal)));
        (Quality.Level, _place.Guest.Eye.FieldOfView) = (quality, Guest.ViewOfPlayer);
        return found;
    }

    private IEnumerable<Flaw> StepNearer(Flaw hole) => _place.AllEyes
        .Where(eye => Vector3.Distance(eye, hole.Goal) > Closest && (See(new Ray(eye, hole.Goal - eye)) is not { } met || IsUndrawn(met.Thing, eye)))
        .OrderBy(eye => Vector3.Distance(eye, hole.Goal)).Take(Nearest).Prepend(hole.Eye).Select(eye => Weigh(hole with { Eye = eye }));

    private Flaw Weigh(Flaw hole)
    {
        var painted = Paint(hole.Eye, hole.Goal);
        var gaps = FindGaps(painted, 1).Where(gap => gap.What == hole.What)
            .GroupBy(static gap => gap.IsLevel).MaxBy(static lines => lines.Sum(static gap => gap.Length))?.ToList(); // rows and columns cross the same sky
        if (gaps is null || !IsClosed(painted, gaps[gaps.Count / 2].Middle, 2 * gaps.Sum(static gap => gap.Length)))
            return hole with { Worth = 0 };
        var pixels = _place.DrawPixels(hole.Eye, hole.Goal);
        return hole with { Worth = gaps.Sum(gap => gap.Length * MathF.Min(Contrast(gap.Before, gap.Middle), Contrast(gap.Middle, gap.After))) * 1000 / (pixels.Length / 4) };

        float Contrast(int one, int other) => Vector3.Distance(ColourOf(one), ColourOf(other)) / Vector3.One.Length();
        Vector3 ColourOf(int pixel) => new Vector3(pixels[pixel * 4], pixels[pixel * 4 + 1], pixels[pixel * 4 + 2]) / 255;
    }

    /// <summary>No more pixels of sky than this hang together there, above the horizon or below it.</summary>
    private bool IsClosed(byte[] painted, int start, int most)
    {
        var isBelow = IsBelow(_place.WayTo(start));
        var seen = new HashSet<int> { start };
        var open = new Stack<int>(seen);
        while (seen.Count <= most && open.TryPop(out var pixel))
            foreach (var next in (ReadOnlySpan<int>)[pixel - 1, pixel + 1, pixel - Screen.Width, pixel + Screen.Width])
                if (next >= 0 && next < Screen.Width * Screen.Height && IsSky(painted, next) && IsBelow(_place.WayTo(next)) == isBelow && seen.Add(next))
                    open.Push(next);
        return open.Count == 0;
    }

    private byte[] Paint(Vector3 eye, Vector3 towards)
    {
        var camera = _place.Guest.Eye;
        (camera.Clear, camera.Colour) = (CameraClear.Colour, Unreal);
        var painted = _place.DrawPixels(eye, towards);
        camera.Clear = CameraClear.Sky;
        return painted;
    }

    private List<Gap> FindGaps(byte[] painted, int step)
    {
        var gaps = new List<Gap>();
        for (var row = 0; row < Screen.Height; row += step)
            Read(painted, row * Screen.Width, 1, Screen.Width, gaps);
        for (var column = 0; column < Screen.Width; column += step)
            Read(painted, column, Screen.Width, Screen.Height, gaps);
        return gaps;
    }

    /// <summary>Along a line of the picture things and sky take turns.</summary>
    private void Read(byte[] painted, int first, int stride, int count, List<Gap> gaps)
    {
        var turns = new List<int> { 0 };
        for (var i = 0; i < count; i++)
            if (IsSky(painted, first + i * stride) == (turns.Count % 2 == 1))
                turns.Add(i);
        turns.Add(count);
        for (var i = turns[1] > 0 ? 1 : 3; i + 2 < turns.Count; i += 2)
        {
            var (sky, before, after) = (turns[i + 1] - turns[i], i == 1 ? count : turns[i] - turns[i - 1], i + 3 == turns.Count ? count : turns[i + 2] - turns[i + 1]);
            var gap = new Gap("", default, sky, first + (turns[i] - 1) * stride, first + (turns[i] + sky / 2) * stride, first + turns[i + 1] * stride, stride == 1);
            if (Judge(gap, isNarrow: sky * 2 < Math.Min(before, after)) is var (what, goal))
                gaps.Add(gap with { What = what, Goal = goal });
        }
    }

    private (string What, Vector3 Goal)? Judge(Gap gap, bool isNarrow)
    {
        var (before, way, after) = (_place.WayTo(gap.Before), _place.WayTo(gap.Middle), _place.WayTo(gap.After));
        if (See(way) is { } met && IsUndrawn(met.Thing, way.Origin))
            return ($"{met.Name} isn't drawn", way.At(met.Distance));
        if (!IsBelow(way) && !isNarrow || See(before) is not { } one || See(after) is not { } other)
            return null;
        var (near, far) = (MathF.Min(one.Distance, other.Distance), MathF.Max(one.Distance, other.Distance));
        if (IsBelow(way) && near > Near)
            return ($"the world ends beside {one.Name}", way.At(near));
        if (isNarrow && far - near < Depth && Vector3.Distance(before.At(near), after.At(near)) < Width && one.Name != other.Name && WholeOf(one.Thing) != WholeOf(other.Thing))
            return ($"sky between {string.Join(" and ", new[] { one.Name, other.Name }.Order())}", way.At(near));
        return null;
    }

    private static bool IsSky(byte[] painted, int pixel) => painted[pixel * 4] > 235 && painted[pixel * 4 + 1] < 20 && painted[pixel * 4 + 2] > 235;

    private static bool IsBelow(Ray way) => way.Direction.Y < Down;

    private static bool IsUndrawn(Renderer thing, Vector3 eye) => !thing.IsWithinReach(eye, thing.Bounds);

    /// <summary>The leaves of a gate belong to it.</summary>
    private static Renderer WholeOf(Renderer thing) => thing.Transform.Parent?.GameObject.GetComponentAbove<Renderer>() is { } above ? WholeOf(above) : thing;

    private Sight? See(Ray way) => _surfaces.Look(way.Origin, way.Direction, Far);

    /// <summary>Sky between two things in a line of the picture: its length and the pixels before, in and behind it.</summary>
    private readonly record struct Gap(string What, Vector3 Goal, int Length, int Before, int Middle, int After, bool IsLevel);
}
