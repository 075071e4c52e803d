using System.Numerics;
using Engine.Navigation;
using Engine.Rendering;
using Engine.Scenes;

namespace Benchmarks.Flaws;

/// <summary>Where somebody goes who sees all of a place, and walks through each halo that hangs low enough.</summary>
internal static class Ways
{
    /// <summary>Metres from one look to the next, and to the point at which he looks.</summary>
    private const float Stride = 0.5f;
    private const int Ahead = 4;

    /// <summary>He looks a little down: a halo would pass at one step through all of a wall at which he looks straight.</summary>
    private static readonly Vector3 Down = new(0, -0.1f, 0);

    /// <summary>Metres from all his goals within which a place needs none of its own.</summary>
    private const float Near = 7;

    /// <summary>Metres that he goes to a halo, and on.</summary>
    private const float Passing = 1.5f;

    public static IEnumerable<List<(Vector3 Eye, Vector3 Gaze)>> Through(Scenery place) => PastHalos(place.AllEyes).Concat(AllOver(place.AllEyes)).Select(Divide);

    private static IEnumerable<Vector3[]> PastHalos(List<Vector3> eyes)
    {
        foreach (var halo in GameObject.FindAll<SpriteRenderer>().Cast<SpriteRenderer>().Where(static halo => halo is { Glows: true, IsActiveAndEnabled: true }))
        {
            var nearest = eyes.MinBy(eye => Vector3.Distance(eye, halo.Transform.Position));
            if (Vector3.Distance(nearest, halo.Transform.Position) > halo.Bounds.Size.Y / 2)
                continue;
            var around = eyes.FindAll(eye => Vector3.Distance(eye, nearest) < Passing);
            var from = around.MaxBy(eye => Vector3.Distance(eye, nearest));
            yield return [from, nearest, around.MaxBy(eye => Vector3.Distance(eye, from))];
        }
    }

    /// <summary>From each goal to the nearest that is left.</summary>
    private static IEnumerable<Vector3[]> AllOver(List<Vector3> eyes)
    {
        var goals = new List<Vector3> { eyes[0] };
        while (eyes.MaxBy(eye => DistanceTo(goals, eye)) is var farthest && DistanceTo(goals, farthest) > Near)
            goals.Add(farthest);
        var path = new NavigationPath();
        for (var here = goals[0]; goals.Remove(here) && goals.Count > 0;)
        {
            var next = goals.MinBy(goal => Vector3.Distance(goal, here));
            if (Navigation.FindWholePath(here - Scenery.Eyes, next - Scenery.Eyes, path))
                yield return [.. path.Corners.Select(static corner => corner + Scenery.Eyes)];
            here = next;
        }
    }

    private static float DistanceTo(List<Vector3> goals, Vector3 eye) => goals.Min(goal => Vector3.Distance(goal, eye));

    private static List<(Vector3 Eye, Vector3 Gaze)> Divide(Vector3[] corners)
    {
        var eyes = new List<Vector3>();
        for (var i = 1; i < corners.Length; i++)
        {
            var length = Vector3.Distance(corners[i - 1], corners[i]);
            for (var gone = 0f; gone < length; gone += Stride)
                if (Navigation.FindPlace(Vector3.Lerp(corners[i - 1], corners[i], gone / length) - Scenery.Eyes, 1, out var ground) && Scenery.IsFree(ground + Scenery.Eyes))
                    eyes.Add(ground + Scenery.Eyes);
        }
        return [.. eyes.SkipLast(1).Select((eye, i) => (eye, Vector3.Normalize((eyes[Math.Min(i + Ahead, eyes.Count - 1)] - eye) with { Y = 0 }) + Down))];
    }
}
