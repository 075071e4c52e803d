using System.Globalization;
using System.Numerics;
using Engine.Content;
using Engine.Navigation;
using Engine.Platform;
using Engine.Scenes;
using Korvath;

namespace Benchmarks.Costs;

/// <summary>
/// How many triangles each place shows to somebody who goes wherever one can walk and turns around there: <c>places [GROUP] [LEVEL]</c>.
/// At most 24,000 with those of the shadows that each frame draws; they come to "more" when the kept shadows are drawn anew.
/// </summary>
internal static class PlaceTable
{
    private const int MostTriangles = 24_000;
    private const int Settling = 60;
    private const int Directions = 8;
    private const int Told = 12;
    private const float Step = 7;
    private const float Reach = 45;

    public static int Run(string[] words)
    {
        using var host = Open(new HostOptions());
        var isTooRich = false;
        Console.WriteLine("place                        stands   median     most  shadows     more   where, and what is in view there");
        foreach (var level in Levels(words))
            isTooRich |= Look(host, level);
        return isTooRich ? 1 : 0;
    }

    /// <summary>A host with all places, which draws when it is asked to.</summary>
    internal static Host Open(HostOptions options)
    {
        _ = typeof(GameplayManager).Assembly; // loads the assembly, or content would not find its classes
        return new Host(options with { IsOffscreen = true, IsStepped = true, Seed = 1, ContentRoots = [.. Roots()] }) { IsDrawing = false };
    }

    /// <summary>Of one group those whose numbers stand behind it, or all; without a word those of all groups.</summary>
    internal static IEnumerable<LocationDataContainer> Levels(string[] words)
    {
        string[] groups = ["Classic", "Hardcore", "TimeShifting", "Roguelike"];
        Words.CheckAll(words.Take(1), groups);
        var levels = (words.Length > 0 ? words[..1] : groups).SelectMany(static name => Resources.Asset<LocationGroupData>($"{name}Levels")!.locationsList.Skip(1)).ToArray();
        Words.CheckAll(words.Skip(1), levels.Select(NumberOf));
        return levels.Where(level => words.Length < 2 || words.Skip(1).Contains(NumberOf(level)));
    }

    private static string NumberOf(LocationDataContainer level) => level.serialNumber.ToString(CultureInfo.InvariantCulture);

    /// <summary>Loads the place and tells where one arrives.</summary>
    internal static Transform Enter(Host host, LocationDataContainer level)
    {
        var load = host.Scenes.Load(level.sceneName);
        while (!load.IsDone)
            host.Frame();
        return PlayerSpawnPoint.GetActualSpawnPoint(level.spawnPointId, GameModeType.StoryMode)!;
    }

    /// <summary>Also those that arrive later.</summary>
    private static IEnumerable<string> Roots()
    {
        var own = Path.GetFullPath("content");
        return BundleFiles.ServedBy(own).Prepend(own);
    }

    private static bool Look(Host host, LocationDataContainer level)
    {
        var arrival = Enter(host, level).Position;
        var guest = new Guest(host);
        guest.Look(arrival, arrival + Vector3.UnitZ);
        for (var frame = 0; frame < Settling; frame++)
            guest.CountTriangles();

        var views = new List<(int All, int Shadows, Vector3 From, Vector3 Towards)>();
        var stands = Stands(arrival).ToList();
        foreach (var stand in stands)
            for (var direction = 0; direction < Directions; direction++)
            {
                var angle = direction * MathF.Tau / Directions;
                var eye = stand + new Vector3(0, 1.7f, 0);
                var towards = eye + new Vector3(MathF.Sin(angle), 0, MathF.Cos(angle)) * 10;
                guest.Look(eye, towards);
                var (all, shadows) = guest.CountTriangles();
                views.Add((all, shadows, eye, towards));
            }
        var usual = views.Select(static view => view.Shadows).Order().ElementAt(views.Count / 2);
        var seen = views.Select(static view => view.All - view.Shadows).Order().ToArray();
        var worst = views.MaxBy(static view => view.All - view.Shadows);
        guest.Look(worst.From, worst.Towards);
        host.Frame();
        Console.WriteLine(string.Create(CultureInfo.InvariantCulture,
            $"{level.sceneName,-28} {stands.Count,6} {seen[seen.Length / 2] + usual,8} {seen[^1] + usual,8} {usual,8} {views.Max(static view => view.Shadows) - usual,8}   --from \"{Write(worst.From)}\" --towards \"{Write(worst.Towards)}\"; {Guest.TellHeaviest(Told)}"));
        return seen[^1] + usual > MostTriangles;
    }

    /// <summary>As the options of the program read it.</summary>
    private static string Write(Vector3 place) => string.Create(CultureInfo.InvariantCulture, $"{place.X:0} {place.Y:0} {place.Z:0}");

    internal static IEnumerable<Vector3> Stands(Vector3 arrival)
    {
        yield return arrival;
        var path = new NavigationPath();
        for (var x = -Reach; x <= Reach; x += Step)
            for (var z = -Reach; z <= Reach; z += Step)
                if (Navigation.FindPlace(arrival + new Vector3(x, 0, z), Step / 2, out var place)
                    && Navigation.FindPath(arrival, place, path) && path.Status == PathStatus.Complete)
                    yield return place;
    }
}
