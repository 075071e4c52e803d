using System.Globalization;
using System.Numerics;
using Benchmarks.Costs;
using Benchmarks.Sheets;
using Engine.Animation;
using Engine.Navigation;
using Engine.Physics;
using Engine.Platform;
using Engine.Rendering;
using Engine.Scenes;
using Korvath;

namespace Benchmarks.Flaws;

/// <summary>A place that stands still, and a guest who looks at it from wherever one can walk.</summary>
internal sealed class Scenery : IDisposable
{
    /// <summary>The game's own hall; its levels are called by their scenes.</summary>
    private const string Hub = "Hub";

    private const float Step = 0.5f;

    /// <summary>Metres between two floors that lie one over the other.</summary>
    private const float Storey = 0.6f;

    /// <summary>Metres from a place within which the ground belongs to it.</summary>
    private const float Near = 1.5f;

    private const int Settling = 60;

    /// <summary>A secret's leaf has turned by then.</summary>
    private const int Opening = 300;

    /// <summary>From the ground to the eyes of who stands on it.</summary>
    public static readonly Vector3 Eyes = new(0, 1.65f, 0);

    /// <summary>Metres around his breast and his head in which nothing may stand. Enemies walk where he doesn't.</summary>
    private const float Width = 0.35f;
    private static readonly float[] Body = [0.2f, 0.8f];
    private static readonly LayerMask Solids = LayerMask.Of("Default", "ShotOnly", "Barrier", "Target", "Destructible");

    /// <summary>Metres from which one looks at what has opened.</summary>
    private const float Sight = 10;

    private readonly IDisposable _world;
    private readonly Vector3 _arrival;
    private readonly List<Box> _opened = [];
    private List<Vector3>? _eyes;

    private Scenery(IDisposable world, Host host, Vector3 arrival)
    {
        (_world, Host, _arrival) = (world, host, arrival);
        Guest = new Guest(host);
        Guest.Eye.Layers = LayerMask.All.Without(GameLayers.FirstPerson);
        Guest.Look(arrival + Eyes, arrival + Eyes + Vector3.UnitZ);
        Rest(Settling);
    }

    public Host Host { get; }

    public Guest Guest { get; }

    /// <summary>Where the eyes of somebody are who goes wherever one can, half a metre apart. Once something has opened, those around it alone.</summary>
    public List<Vector3> AllEyes => _eyes ??= [.. FindGround().Select(static ground => ground + Eyes).Where(IsFree)
        .Where(eye => _opened.Count == 0 || _opened.Exists(box => Vector3.Distance(box.ClosestPoint(eye), eye) < Sight))];

    /// <summary>So few of them, so many metres apart, that they still see everything together.</summary>
    public List<Vector3> ChooseEyes(float apart)
    {
        var chosen = new List<Vector3>();
        foreach (var eye in AllEyes)
            if (chosen.TrueForAll(other => Vector3.Distance(other, eye) > apart))
                chosen.Add(eye);
        return chosen;
    }

    /// <summary>All places that the words name: a group and numbers of levels, the hub and states of it, or without a word everything.</summary>
    public static IEnumerable<string> Names(string[] words)
    {
        if (words is [Hub, .. var states])
            Words.CheckAll(states, House.States);
        var levels = words is [Hub, ..] ? [] : LevelsOf(words);
        var halls = words is [] or [Hub] ? House.States : words is [Hub, ..] ? words[1..] : [];
        return halls.Select(static state => $"{Hub} {state}").Concat(levels);
    }

    public static Scenery Enter(string name, int width, int height)
    {
        if (name.Split(' ') is [Hub, var state])
        {
            var world = House.Open(state, (width, height));
            return new Scenery(world, world.Host, FP_Controller.Instance!.Transform.Position - Vector3.UnitY);
        }
        var host = PlaceTable.Open(new HostOptions { Width = width, Height = height });
        var load = host.Scenes.Load(name);
        while (!load.IsDone)
            host.Frame();
        return new Scenery(host, host, GameObject.FindFirst<PlayerSpawnPoint>()!.Transform.Position);
    }

    /// <summary>The player's body fits below these eyes.</summary>
    public static bool IsFree(Vector3 eye) => Array.TrueForAll(Body, below => Physics.OverlapSphere(eye - Vector3.UnitY * below, Width, [], Solids) == 0);

    /// <summary>From now on all is there that levers, waves and runs bring. False where they bring nothing.</summary>
    public bool Open()
    {
        foreach (var secret in GameObject.FindAll<SecretsOpen>().Cast<SecretsOpen>().ToArray())
            foreach (var part in secret.secretDoor.Append(secret.leverHandle).OfType<Animator>())
            {
                part.Enabled = true;
                Note(part.GameObject);
            }
        foreach (var change in GameObject.FindAll<WaveChange>().Cast<WaveChange>().ToArray())
            Swap(change.shows, change.hides);
        foreach (var room in GameObject.FindAll<LocationObjectsVisualModifier>().Cast<LocationObjectsVisualModifier>().ToArray())
            Swap(room.enableObjects, room.disableObjects);
        if (_opened.Count == 0)
            return false;
        Rest(Opening);
        _eyes = null;
        return true;
    }

    /// <summary>What the guest sees from a place.</summary>
    public Picture Draw(Vector3 eye, Vector3 towards)
    {
        Guest.Look(eye, towards);
        return Snapshot.Take(Host, () => Host.Frame());
    }

    /// <summary>The same as red, green, blue and alpha, row by row from the upper left.</summary>
    public byte[] DrawPixels(Vector3 eye, Vector3 towards)
    {
        using var picture = Draw(eye, towards);
        return picture.Part(0, 0, picture.Width, picture.Height);
    }

    /// <summary>Where one looks by a pixel of the last picture.</summary>
    public Ray WayTo(int pixel) => Guest.Eye.ScreenPointToRay(new Vector2(pixel % Screen.Width + 0.5f, Screen.Height - pixel / Screen.Width - 0.5f));

    public void Dispose() => _world.Dispose();

    private static IEnumerable<string> LevelsOf(string[] words)
    {
        using var host = PlaceTable.Open(new HostOptions { IsHeadless = true });
        return [.. PlaceTable.Levels(words).Select(static level => level.sceneName)];
    }

    private void Swap(List<GameObject> shown, List<GameObject> hidden)
    {
        hidden.ForEach(Note);
        hidden.ForEach(static item => item.SetActive(false));
        shown.ForEach(static item => item.SetActive(true));
        shown.ForEach(Note);
    }

    private void Note(GameObject item)
    {
        foreach (var part in item.GetComponentsBelow<Renderer>())
            _opened.Add(part.Bounds);
    }

    /// <summary>Then nothing moves any more: two pictures differ by what one asks for alone.</summary>
    private void Rest(int frames)
    {
        Time.Scale = 1;
        for (var frame = 0; frame < frames; frame++)
            Guest.CountTriangles();
        Time.Scale = 1e-7f;
    }

    private List<Vector3> FindGround()
    {
        var path = new NavigationPath();
        var found = new List<Vector3>();
        var seen = new HashSet<(int, int, int)>();
        var open = new Queue<Vector3>();
        void Add(Vector3 place)
        {
            if (seen.Add(((int)MathF.Round(place.X / Step), (int)MathF.Round(place.Y / Storey), (int)MathF.Round(place.Z / Step))))
                open.Enqueue(place);
        }
        Component[] doors = [.. GameObject.FindAll<LootboxSpawnPoint>(), .. GameObject.FindAll<LootZone>(), .. UnitSpawnPoint.all]; // jumps and ladders lead to some floors
        foreach (var start in doors.Select(static door => door.Transform.Position).Prepend(_arrival))
            if (Navigation.FindPlace(start, Near, out var ground) && (found.Count == 0 || Navigation.FindWholePath(_arrival, ground, path)))
            {
                Add(ground);
                while (open.TryDequeue(out var place))
                {
                    found.Add(place);
                    foreach (var way in (ReadOnlySpan<Vector3>)[Vector3.UnitX, Vector3.UnitZ, -Vector3.UnitX, -Vector3.UnitZ])
                    {
                        var next = Navigation.FindPlace(place + way * Step, Step / 2, out var beside) ? beside : place;
                        if (next != place)
                            Add(next);
                    }
                }
            }
        return found;
    }
}
