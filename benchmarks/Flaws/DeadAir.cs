using System.Numerics;
using Engine.Physics;
using Engine.Rendering;
using Engine.Scenes;
using Korvath;

namespace Benchmarks.Flaws;

/// <summary>Where shots burst in the air: one sees somebody stand there, and nothing before him, but what the shot meets stands in the way.</summary>
internal static class DeadAir
{
    private const int Lines = 150_000;
    private const float Shortest = 2;
    private const float Longest = 35;

    /// <summary>Metres between the eyes of who shoots and who is shot at, up or down: breast and head.</summary>
    private static readonly float[] Heights = [-0.4f, 0];

    /// <summary>Metres around a line within which nothing is seen, or the shot was just badly aimed.</summary>
    private const float Margin = 0.1f;
    private const int Sides = 6;

    /// <summary>Metres before somebody in which he is hit himself.</summary>
    private const float Body = 0.3f;

    /// <summary>Metres from which one sees what is meant.</summary>
    private const float Overlooked = 4;

    /// <summary>How many thousandths of the picture a thousandth of all lines is worth: a fight has more shots than looks.</summary>
    private const float Weight = 4;

    public static IEnumerable<Flaw> Find(Scenery place)
    {
        var surfaces = new Surfaces(static thing => thing.GetComponentAbove<FP_Controller>().OrNone() is null);
        var eyes = place.AllEyes;
        var chance = new Random(1);
        var seen = 0;
        var stopped = new Dictionary<Collider, List<(Vector3 Eye, Vector3 Goal)>>();
        for (var line = 0; line < Lines; line++)
        {
            var (eye, goal) = (eyes[chance.Next(eyes.Count)], eyes[chance.Next(eyes.Count)] + Vector3.UnitY * Heights[line % Heights.Length]);
            var length = Vector3.Distance(eye, goal);
            if (length is < Shortest or > Longest || surfaces.Look(eye, goal - eye, length) is not null)
                continue;
            seen++;
            if (!Physics.Ray(eye, goal - eye, out var hit, length - Body, AbstractWeapon.ShotLayers) || !IsFree(surfaces, eye, goal, hit.Point))
                continue;
            if (!stopped.TryGetValue(hit.Collider, out var lines))
                stopped[hit.Collider] = lines = [];
            lines.Add((eye, hit.Point));
        }
        foreach (var (collider, lines) in stopped)
        {
            var (eye, goal) = lines.MinBy(static line => MathF.Abs(Vector3.Distance(line.Eye, line.Goal) - Overlooked));
            yield return new Flaw(lines.Count * 1000f / seen * Weight, $"{Surfaces.PathOf(collider.Transform)} stops shots", eye, goal);
        }
    }

    /// <summary>Nothing is seen around the place at which a shot bursts, not even glass.</summary>
    private static bool IsFree(Surfaces surfaces, Vector3 eye, Vector3 goal, Vector3 burst)
    {
        var way = Vector3.Normalize(goal - eye);
        if (surfaces.Look(burst - way * Margin, way, 2 * Margin, isClear: true) is not null)
            return false;
        var side = Vector3.Normalize(Vector3.Cross(way, Vector3.UnitY)) * Margin;
        for (var i = 0; i < Sides; i++)
        {
            var beside = burst + Vector3.Transform(side, Quaternion.CreateFromAxisAngle(way, i * MathF.Tau / Sides));
            if (surfaces.Look(eye, beside - eye, Vector3.Distance(eye, beside) + Margin) is not null)
                return false;
        }
        return true;
    }
}
