using Engine.Content;
using Engine.Platform;
using Engine.Scenes;

namespace Engine.Navigation;

/// <summary>Keeps the ground of all meshes up to date and lets the agents walk once a frame.</summary>
internal sealed class NavigationSystem : HostSystem
{
    /// <summary>How deep below an asked point its ground may lie: one who jumps is still a target.</summary>
    private const float Down = 4;

    /// <summary>How far from an asked point the mesh may begin.</summary>
    private const float Around = 3;

    private readonly List<NavigationMesh> _meshes = [];
    private readonly List<AgentType> _types = [];
    private readonly List<(NavigationMesh Mesh, Task<Ground> Ground)> _builds = [];
    private readonly List<Ground> _grounds = [];
    private readonly PathSearch _search = new();
    private NavigationSettings? _settings;

    public NavigationSystem() => Current = this;

    public override FrameWork Work => FrameWork.Paths;

    public static NavigationSystem Current { get; private set; } = null!;

    public NavigationSettings Settings => _settings ??= Resources.Asset<NavigationSettings>("navigation") ?? new NavigationSettings();

    public ObstacleSet Obstacles { get; } = new();

    public LinkSet Links { get; } = new();

    public Crowd Crowd { get; } = new();

    public IReadOnlyList<Ground> Grounds => _grounds;

    /// <summary>Grows whenever ground comes or goes, so that agents without any look again.</summary>
    public int MeshChanges { get; set; }

    public void Add(NavigationMesh mesh)
    {
        _meshes.Add(mesh);
        Use(Settings.agent[0]);
        foreach (var type in _types)
            Build(mesh, type);
    }

    public void Remove(NavigationMesh mesh)
    {
        _meshes.Remove(mesh);
        _builds.RemoveAll(build => ReferenceEquals(build.Mesh, mesh));
        _grounds.RemoveAll(ground => ReferenceEquals(ground.Mesh, mesh));
        MeshChanges++;
    }

    /// <summary>Has ground built for a type that nobody used before.</summary>
    public void Use(AgentType type)
    {
        if (_types.Contains(type))
            return;
        _types.Add(type);
        foreach (var mesh in _meshes)
            Build(mesh, type);
    }

    /// <summary>The ground on which a point stands, and where.</summary>
    public Ground? Locate(AgentType type, Vector3 point, out Place place, float down = Down, float around = Around)
    {
        using var _ = FrameMeter.Count(Work);
        place = default;
        Use(type);
        BringUpToDate();
        if (!Navigation.IsPlace(point))
            return null;
        Ground? best = null;
        foreach (var ground in _grounds)
        {
            if (!ground.IsShown || ground.Type != type || ground.Places.Find(point, down, around) is not { } found)
                continue;
            if (best is not null && Vector3.DistanceSquared(found.Point, point) >= Vector3.DistanceSquared(place.Point, point))
                continue;
            best = ground;
            place = found;
        }
        return best;
    }

    /// <summary>Agents with different whims choose different ways where several are about as long.</summary>
    /// <param name="isWhole">Fails if the way doesn't lead to the goal.</param>
    public bool FindPath(Ground? ground, Place start, Vector3 goal, int areas, NavigationPath path, int whim = 0, bool isWhole = false)
    {
        using var _ = FrameMeter.Count(Work);
        path.Clear();
        path.Goal = goal;
        if (ground is null || !Navigation.IsPlace(goal))
            return false;
        var end = ground.Places.Find(goal, Down, Around);
        if (isWhole && !(end is { } place && ground.Islands.AreJoined(start.Floor, place.Floor)))
            return false;
        _search.Find(ground, start, goal, end, areas, whim, path);
        return !isWhole || path.Status == PathStatus.Complete;
    }

    /// <summary>Takes over finished ground, obstacles and links, so that what has changed counts at once.</summary>
    public void BringUpToDate()
    {
        for (var i = 0; i < _builds.Count;)
            if (_builds[i].Ground.IsCompleted || Host.Current.IsStepped)
                TakeOver(i);
            else
                i++;
        Obstacles.Apply(_grounds);
        Links.Apply(_grounds);
    }

    public override void Animate()
    {
        Obstacles.Follow();
        BringUpToDate();
        Crowd.Walk(Time.Delta);
    }

    private void Build(NavigationMesh mesh, AgentType type) => _builds.Add((mesh, Task.Run(() => new Ground(mesh, type))));

    private void TakeOver(int build)
    {
        var (mesh, task) = _builds[build];
        _builds.RemoveAt(build);
        try
        {
            var ground = task.GetAwaiter().GetResult();
            if (ground.Obstacles is null)
            {
                _builds.Add((mesh, Obstacles.PutOnto(ground)));
                return;
            }
            Obstacles.CatchUp(ground);
            Links.ApplyAll(ground);
            _grounds.Add(ground);
            MeshChanges++;
        }
        catch (Exception error)
        {
            Log.Exception(error, mesh);
        }
    }
}
