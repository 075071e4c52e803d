using Benchmarks.Costs;
using System.Globalization;
using System.Numerics;
using Engine.Navigation;
using Engine.Physics;
using Engine.Platform;
using Engine.Rendering;
using Engine.Scenes;
using Korvath;

namespace Benchmarks.Sheets;

/// <summary>
/// What a stranger sees of each place: <c>views FOLDER [GROUP] [LEVEL …]</c> leaves a sheet of it from the arrival
/// and from the corners that lie furthest apart, without weapon, signs and enemies, and tells where each picture was taken.
/// The additional room of a run follows, shut and open.
/// </summary>
internal static class Views
{
    private const int Corners = 8;
    private const int Settling = 20;
    private const int Directions = 16;
    private const float Farthest = 30;

    /// <summary>Metres before the door of an additional room.</summary>
    private const float BeforeDoor = 2.6f;

    public static int Run(string[] words)
    {
        using var host = PlaceTable.Open(new HostOptions { Width = 1920, Height = 1080 });
        foreach (var level in PlaceTable.Levels(words[1..]))
            Draw(host, level, words[0]);
        return 0;
    }

    private static void Draw(Host host, LocationDataContainer level, string folder)
    {
        var arrival = PlaceTable.Enter(host, level);
        var guest = new Guest(host);
        var middle = arrival.Root.FindBelow("middle")?.Position ?? arrival.Position + arrival.Forward * 15;
        var views = new List<Picture>();
        void Look(Vector3 from, Vector3 towards)
        {
            guest.Look(from, towards);
            for (var frame = 0; frame < Settling; frame++)
                host.Frame();
            views.Add(Snapshot.Take(host, () => host.Frame()));
            Console.WriteLine(string.Create(CultureInfo.InvariantCulture, $"{level.sceneName} {views.Count}  --from \"{from:0.#}\" --towards \"{towards:0.#}\"").Replace("<", "").Replace(">", "").Replace(",", ""));
        }
        var eye = arrival.Position + Vector3.UnitY * 0.6f;
        Look(eye, eye + arrival.Forward * 10);
        foreach (var corner in FurthestApart([.. PlaceTable.Stands(arrival.Position)]))
        {
            var from = corner + Vector3.UnitY * 1.7f;
            Look(from, from + MostOpen(from, Vector3.Normalize((middle - from) with { Y = 0 })));
        }
        foreach (var room in GameObject.FindAll<LocationObjectsVisualModifier>().Cast<LocationObjectsVisualModifier>().ToArray())
            if (room.GetComponentsBelow<LootboxSpawnPoint>(withHidden: true) is [var chest, ..] && room.GetComponentsBelow<NavigationObstacle>() is [var door, ..])
            {
                var (inside, doorway) = (chest.Transform.Position, door.Transform.Point(door.Center));
                var outside = doorway + Vector3.Normalize((doorway - inside) with { Y = 0 }) * BeforeDoor;
                Look(outside with { Y = inside.Y + 1.6f }, inside + Vector3.UnitY * 0.8f);
                Open(room);
                Look(outside with { Y = inside.Y + 1.6f }, inside + Vector3.UnitY * 0.8f);
            }
        using var sheet = Picture.Sheet(views, columns: 3);
        sheet.Save(Path.Combine(folder, $"{level.sceneName}.png"));
        views.ForEach(static view => view.Dispose());
    }

    private static void Open(LocationObjectsVisualModifier room)
    {
        room.enableObjects.ForEach(static item => item.SetActive(true));
        room.disableObjects.ForEach(static item => item.SetActive(false));
        room.GetComponentsBelow<LootboxSpawnPoint>()[0].SpawnObject();
    }

    /// <summary>Where one sees furthest, rather towards the middle than away from it.</summary>
    private static Vector3 MostOpen(Vector3 from, Vector3 middle) => Enumerable.Range(0, Directions)
        .Select(static step => new Vector3(MathF.Sin(step * MathF.Tau / Directions), 0, MathF.Cos(step * MathF.Tau / Directions)))
        .MaxBy(way => (Physics.Ray(from, way, out var hit, Farthest) ? hit.Distance : Farthest) * (1.5f + Vector3.Dot(way, middle))) * 10;

    /// <summary>Each lies as far as it can from those before it; the first is the arrival, which has its picture.</summary>
    private static IEnumerable<Vector3> FurthestApart(List<Vector3> stands)
    {
        var chosen = new List<Vector3> { stands[0] };
        while (chosen.Count <= Corners)
            chosen.Add(stands.MaxBy(stand => chosen.Min(other => Vector3.Distance(stand, other))));
        return chosen.Skip(1);
    }
}
