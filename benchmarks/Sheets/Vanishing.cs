using System.Globalization;
using System.Numerics;
using Benchmarks.Costs;
using Engine.Navigation;
using Engine.Platform;
using Engine.Rendering;
using Engine.Scenes;
using Korvath;

namespace Benchmarks.Sheets;

/// <summary>
/// What vanishes before the eyes of somebody who walks away from it: <c>vanishing [GROUP] [LEVEL …]</c>. Each thing with a distance from which it isn't drawn
/// is looked at from just beyond it, with the thing and without; it tells how much of the picture differs. More than half a percent catches the eye.
/// </summary>
internal static class Vanishing
{
    private const int Settling = 60;
    private const int Directions = 10;
    private const float Step = 0.3f;
    private const float EyeHeight = 1.7f;

    /// <summary>Colours that lie closer together look the same; a flame moves more than that.</summary>
    private const int Noticed = 40;

    private const int Still = 12;
    private const float LeastShare = 0.002f;

    public static int Run(string[] words)
    {
        using var host = PlaceTable.Open(new HostOptions { Width = 480, Height = 270 });
        foreach (var level in PlaceTable.Levels(words))
            Look(host, level);
        return 0;
    }

    private static void Look(Host host, LocationDataContainer level)
    {
        var arrival = PlaceTable.Enter(host, level).Position;
        var guest = new Guest(host);
        guest.Look(arrival, arrival + Vector3.UnitZ);
        for (var frame = 0; frame < Settling; frame++)
            guest.CountTriangles();
        Console.WriteLine(level.sceneName);
        var found = GameObject.FindAll<Renderer>().Cast<Renderer>().Where(static thing => thing.Farthest > 0 && thing.IsActiveAndEnabled).ToArray()
            .Select(thing => (Thing: thing, Worst: Stands(thing, arrival).Select(eye => (Share: ShareOf(host, guest, thing, eye), Eye: eye)).DefaultIfEmpty().MaxBy(static view => view.Share)))
            .Where(static item => item.Worst.Share > LeastShare);
        foreach (var (thing, worst) in found.OrderByDescending(static item => item.Worst.Share))
            Console.WriteLine(string.Create(CultureInfo.InvariantCulture,
                $"{worst.Share,8:0.0%}  {(thing as ModelRenderer)?.Mesh?.name ?? thing.GameObject.Name}, gone from {thing.Farthest} m on   --from \"{Write(worst.Eye)}\" --towards \"{Write(thing.Bounds.Center)}\""));
    }

    /// <summary>Eyes just too far away for it, all around it, where one can walk.</summary>
    private static IEnumerable<Vector3> Stands(Renderer thing, Vector3 arrival)
    {
        var bounds = thing.Bounds;
        var path = new NavigationPath();
        for (var direction = 0; direction < Directions; direction++)
        {
            var angle = direction * MathF.Tau / Directions;
            var away = new Vector3(MathF.Sin(angle), 0, MathF.Cos(angle)) * Step;
            var point = bounds.Center;
            while (thing.IsWithinReach(point, bounds))
                point += away;
            if (Navigation.FindPlace(point with { Y = bounds.Min.Y }, 1, out var place) && !thing.IsWithinReach(place + Vector3.UnitY * EyeHeight, bounds)
                && Navigation.FindPath(arrival, place, path) && path.Status == PathStatus.Complete)
                yield return place + Vector3.UnitY * EyeHeight;
        }
    }

    private static float ShareOf(Host host, Guest guest, Renderer thing, Vector3 eye)
    {
        guest.Look(eye, thing.Bounds.Center);
        var farthest = thing.Farthest;
        var without = Shot(host);
        thing.Farthest = 0;
        var with = Shot(host);
        thing.Farthest = farthest;
        var again = Shot(host);
        var seen = 0;
        for (var i = 0; i < with.Length; i += 4)
            if (Distance(without, again, i) < Still && Distance(without, with, i) > Noticed)
                seen++;
        return seen / (with.Length / 4f);
    }

    private static byte[] Shot(Host host)
    {
        using var picture = Snapshot.Take(host, () => host.Frame());
        return picture.Part(0, 0, picture.Width, picture.Height);
    }

    private static int Distance(byte[] one, byte[] other, int pixel) =>
        Math.Abs(one[pixel] - other[pixel]) + Math.Abs(one[pixel + 1] - other[pixel + 1]) + Math.Abs(one[pixel + 2] - other[pixel + 2]);

    private static string Write(Vector3 place) => string.Create(CultureInfo.InvariantCulture, $"{place.X:0.#} {place.Y:0.#} {place.Z:0.#}");
}
