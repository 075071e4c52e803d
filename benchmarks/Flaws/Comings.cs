using System.Numerics;
using Engine.Rendering;
using Engine.Scenes;

namespace Benchmarks.Flaws;

/// <summary>What isn't drawn from afar, and appears before who comes nearer. Each thing is looked at from just beyond its distance, with it and without.</summary>
internal static class Comings
{
    /// <summary>Metres beyond its distance.</summary>
    private const float Beyond = 0.7f;

    /// <summary>From how many places, and how many metres lie between them.</summary>
    private const int Most = 3;
    private const float Apart = 3;

    /// <summary>Of its box. Where others stand before them, it isn't seen.</summary>
    private const int Points = 16;

    /// <summary>Thousandths of the picture that its box fills at its distance. Of less nobody sees enough.</summary>
    private const float Least = 2;

    /// <summary>The player's picture at a distance of one metre, in square metres.</summary>
    private const float Picture = 2.57f;

    public static Renderer[] All => [.. GameObject.FindAll<Renderer>().Cast<Renderer>().Where(static thing => thing is { Farthest: > 0, IsActiveAndEnabled: true })];

    public static IEnumerable<Flaw> Find(Scenery place, Surfaces surfaces)
    {
        foreach (var thing in All.Where(IsLarge))
        {
            var asked = new List<Vector3>();
            foreach (var (eye, points) in FindViews(place, surfaces, thing))
                if (asked.Count < Most && asked.TrueForAll(other => Vector3.Distance(other, eye) > Apart))
                {
                    asked.Add(eye);
                    yield return Compare(place, thing, eye, points.Aggregate(Vector3.Add) / points.Count);
                }
        }
    }

    public static string Tell(Renderer thing) => $"{Surfaces.NameOf(thing)} comes at {thing.Farthest} m";

    private static bool IsLarge(Renderer thing)
    {
        var size = thing.Bounds.Size;
        return Vector3.Dot(size, new Vector3(size.Y, size.Z, size.X)) / (thing.Farthest * thing.Farthest * Picture) > Least / 1000;
    }

    /// <summary>Those that see most of it first.</summary>
    private static IEnumerable<(Vector3 Eye, List<Vector3> Points)> FindViews(Scenery place, Surfaces surfaces, Renderer thing)
    {
        var bounds = thing.Bounds;
        var points = Enumerable.Range(1, Points).Select(i => bounds.Min + bounds.Size * new Vector3(i * 0.618f % 1, i * 0.377f % 1, i * 0.271f % 1)).ToList();
        return place.AllEyes.Where(eye => Vector3.Distance(bounds.ClosestPoint(eye), eye) - thing.Farthest is > 0 and < Beyond)
            .Select(eye => (Eye: eye, Points: points.FindAll(point => surfaces.Look(eye, point - eye, Vector3.Distance(eye, point)) is not { } sight || sight.Thing == thing)))
            .Where(static view => view.Points.Count > 0).OrderByDescending(static view => view.Points.Count);
    }

    private static Flaw Compare(Scenery place, Renderer thing, Vector3 eye, Vector3 goal)
    {
        var farthest = thing.Farthest;
        var without = place.DrawPixels(eye, goal);
        thing.Farthest = 0;
        var with = place.DrawPixels(eye, goal);
        thing.Farthest = farthest;
        var pixels = Enumerable.Range(0, with.Length / 4);
        return new Flaw(pixels.Average(pixel => Glimpse.Contrast(with, pixel, without, pixel)) * 1000 * Steps.Weight, Tell(thing), eye, goal);
    }
}
