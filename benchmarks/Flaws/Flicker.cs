using System.Numerics;
using Engine.Platform;
using Engine.Rendering;
using Engine.Scenes;

namespace Benchmarks.Flaws;

/// <summary>
/// Which surfaces lie in one plane and flicker before who walks by: of each he sees some pixels, and after a step others.
/// Looks find what shares a plane. Pictures tell how much of it one notices: much has one colour, or changes it with the light alone.
/// </summary>
internal sealed class Flicker
{
    /// <summary>Metres from stand to stand. On each he turns until he has seen all around him, and looks at so many points of each view.</summary>
    private const float Apart = 3;
    private const int Sides = 4;
    private const int Columns = 80;
    private const int Rows = 45;
    private const int FewestPoints = 2;
    private const float Furthest = 100;

    /// <summary>Metres between two surfaces that a picture can't tell apart: a place lies a kilometre away, where numbers are coarse, and depths get coarser with the square of the distance.</summary>
    private const float Rounding = 2e-4f;
    private const float Blur = 2e-6f;

    /// <summary>Who passes by sees the worst of so many steps. At each the eye moves by a hair from picture to picture. Both in metres.</summary>
    private const int Steps = 4;
    private const float Step = 0.1f;
    private const int Pictures = 4;
    private const float Hair = 3e-4f;

    /// <summary>By so many of 255 steps a colour changes with the light when the eye goes on.</summary>
    private const int Faint = 2;

    /// <summary>What moves is seen long before what stands still.</summary>
    private const float Weight = 20;

    private readonly Scenery _place;
    private readonly Surfaces _surfaces;

    private Flicker(Scenery place)
    {
        _place = place;
        _surfaces = new Surfaces(thing => place.Guest.Eye.Layers.Contains(thing.GameObject.Layer));
    }

    public static IEnumerable<Flaw> Find(Scenery place)
    {
        var quality = Quality.Level;
        Quality.Level = 0; // without shadows a picture takes a third of the time
        var found = new Flicker(place).Find();
        Quality.Level = quality;
        return found;
    }

    private List<Flaw> Find()
    {
        var shared = new List<Flaw>();
        foreach (var eye in _place.ChooseEyes(Apart))
            for (var side = 0; side < Sides; side++)
                shared.AddRange(Look(eye, eye + Vector3.Transform(Vector3.UnitZ, Turn.FromAngles(0, side * 360f / Sides, 0))));
        var found = new List<Flaw>();
        foreach (var most in shared.Where(static plane => plane.Worth >= FewestPoints).OrderByDescending(static plane => plane.Worth))
            if (!found.Exists(most.IsSame))
                found.Add(most with { Worth = PassBy(most) });
        return found;
    }

    /// <summary>What shares a plane in one view, each with the number of points at which it does.</summary>
    private List<Flaw> Look(Vector3 eye, Vector3 towards)
    {
        var found = new List<Flaw>();
        _place.Guest.Look(eye, towards);
        for (var point = 0; point < Columns * Rows; point++)
            if (FindShared(_place.Guest.Eye.ViewportPointToRay(new Vector2((point % Columns + 0.5f) / Columns, (point / Columns + 0.5f) / Rows))) is { } shared)
            {
                var same = found.FindIndex(shared.IsSame);
                if (same < 0)
                    found.Add(shared);
                else
                    found[same] = found[same] with { Worth = found[same].Worth + 1 };
            }
        return found;
    }

    private Flaw? FindShared(Ray way)
    {
        if (_surfaces.Look(way.Origin, way.Direction, Furthest) is not { } first)
            return null;
        var gap = Rounding + Blur * first.Distance * first.Distance;
        var before = way.At(first.Distance - gap);
        var second = _surfaces.Look(before, way.Direction, 2 * gap, except: first.Face) ?? _surfaces.Look(before, way.Direction, 2 * gap, isClear: true);
        return second is { } other ? new Flaw(1, string.Join(" in ", new[] { first.Name, other.Name }.Distinct().Order()), way.Origin, way.At(first.Distance)) : null;
    }

    private float PassBy(Flaw shared)
    {
        var aside = Vector3.Normalize(Vector3.Cross(Vector3.UnitY, shared.Goal - shared.Eye)) * Step;
        return Enumerable.Range(0, Steps).Max(step => Weigh(shared with { Eye = shared.Eye + aside * step }));
    }

    private float Weigh(Flaw shared)
    {
        var hair = Vector3.Transform(new Vector3(Hair, Hair, 0), Turn.Towards(shared.Goal - shared.Eye));
        var pictures = Enumerable.Range(0, Pictures).Select(time => _place.DrawPixels(shared.Eye + hair * time, shared.Goal + hair * time)).ToArray();
        var pixels = pictures[0].Length / 4;
        var changes = 0;
        for (var pixel = 0; pixel < pixels; pixel++)
            if (CountChanges(pictures, pixel) is > 0 and var change && FindShared(_place.WayTo(pixel)) is { } here && here.IsSame(shared))
                changes += change;
        return changes / 255f / (Pictures - 1) / pixels * 1000 * Weight;
    }

    /// <summary>How far its colour goes to and fro. Where an edge has passed it only goes.</summary>
    private static int CountChanges(byte[][] pictures, int pixel)
    {
        var most = 0;
        for (var colour = pixel * 4; colour < pixel * 4 + 3; colour++)
        {
            var way = 0;
            for (var time = 1; time < Pictures; time++)
                if (Math.Abs(pictures[time][colour] - pictures[time - 1][colour]) is > Faint and var change)
                    way += change;
            if (way > 0)
                most = Math.Max(most, way - Math.Abs(pictures[^1][colour] - pictures[0][colour]));
        }
        return most;
    }
}
