using Engine.Content;
using Engine.Navigation;
using Engine.Physics;
using Engine.Platform;
using Engine.Scenes;
using Korvath;
using Ground = Engine.Navigation.Navigation;

namespace Tests.Levels;

/// <summary>Walks through every level before a player does: each place that he or his enemies need can be reached.</summary>
public sealed class TourTests : IDisposable
{
    /// <summary>Metres of way to the middle: nobody waits longer than ten seconds for somebody to fight.</summary>
    private const float FarthestWalk = 22;
    private const float FarthestRun = 32;

    /// <summary>Who falls into it lands in the level, and finds a way out.</summary>
    private const float DeepestShaft = 7;

    /// <summary>Metres from the middle of a ring within which nothing is put down.</summary>
    private const float RoomOfRing = 2.4f;

    private readonly Host _host = TestHost.Start([GameContent.Folder, .. BundleFiles.ServedBy(GameContent.Folder)]);
    private readonly NavigationPath _path = new();
    private readonly List<string> _faults = [];

    public void Dispose() => _host.Dispose();

    public static TheoryData<string> Scenes() =>
        [.. BundleFiles.ServedBy(GameContent.Folder).Prepend(GameContent.Folder).Select(static root => Path.Combine(root, "scenes")).Where(Directory.Exists)
            .SelectMany(static folder => Directory.GetFiles(folder, "Level_*.xml")).Select(static file => Path.GetFileNameWithoutExtension(file)).Order()];

    [Theory, MemberData(nameof(Scenes))]
    public void Every_level_can_be_played(string scene)
    {
        var groups = new[] { "ClassicLevels", "HardcoreLevels", "TimeShiftingLevels", "RoguelikeLevels" }.Select(static name => Resources.Asset<LocationGroupData>(name)!);
        Visit(groups.SelectMany(static group => group.locationsList).Append(Resources.Asset<LocationDataContainer>("Overrun_100")!).First(level => level.sceneName == scene));
        Assert.True(_faults.Count == 0, string.Join('\n', _faults));
    }

    private void Visit(LocationDataContainer level)
    {
        var load = _host.Scenes.Load(level.sceneName);
        while (!load.IsDone)
            _host.Frame();
        foreach (var spot in LootboxSpawnPoint.all.ToArray()) // whatever is drawn, nobody is to stand behind a chest
            spot.SpawnObject();
        _host.Run(0.5f);

        var arrival = PlayerSpawnPoint.GetActualSpawnPoint(level.spawnPointId, GameModeType.StoryMode)!.Position;
        foreach (var door in AbstractDoorItem.all.Where(static door => door.GetDoorBlock().Exists()))
            if (!IsReached(arrival, door.Transform.Position - door.Transform.Forward, "Humanoid"))
                Note(level, door, "isn't reached by the player");

        foreach (var spot in LootboxSpawnPoint.all)
            if (AbstractDoorItem.all.Exists(ring => Vector3.Distance(ring.Transform.Position, spot.Transform.Position) < RoomOfRing))
                Note(level, spot, $"at {spot.Transform.Position} stands in a ring");

        foreach (var place in GameObject.FindAll<SpawnLootZone>())
            if (!IsReached(arrival, place.Transform.Position, "Humanoid"))
                Note(level, place, "isn't reached by the player");
        foreach (var secret in GameObject.FindAll<SecretsOpen>())
            ((SecretsOpen)secret).secretDoor.ForEach(static leaf => leaf.GameObject.SetActive(false)); // nobody is safe behind them either

        foreach (var door in GameObject.FindAll<PrologueTutorialDoorController>().ToArray())
            door.GameObject.SetActive(false); // they open one after another

        LookForHoles(level, arrival);
        if (level.name == "Rest_212") // nobody comes where the player rests
            return;
        foreach (var door in AbstractDoorItem.all)
            door.GetDoorBlock().OrNone()?.SetActive(true);
        LookForRefuges(level, arrival, "Humanoid", reach: 2.5f);
        if (level.serialNumber == PrologueMission.SerialNumber) // its enemies are few, and called by its tutorial
            return;
        LookForRefuges(level, arrival, "Large", reach: 3.7f);
        foreach (var (type, count) in new[] { (UnitType.ZombieSlow, 6), (UnitType.ZombieFast, 4), (UnitType.ZombieBoss, 2) })
        {
            var points = UnitSpawnPoint.GetSpawnPointList(type);
            if (points.Count != count)
                _faults.Add($"{level.sceneName} has {points.Count} points for {type}");
            foreach (var point in points)
                Check(level, point, arrival);
        }
        LookBehindPlanks(level, arrival);
    }

    /// <summary>With every doorway boarded up, each enemy finds the player or a plank to strike at.</summary>
    private void LookBehindPlanks(LocationDataContainer level, Vector3 arrival)
    {
        foreach (var doorway in PlankPlace.all)
            doorway.OnPlankInstalled.Raise();
        _host.Run(0.5f);
        foreach (var point in UnitSpawnPoint.all)
            foreach (var agentType in (ReadOnlySpan<string>)["Humanoid", "Large"])
                if (!IsReached(point.GetPosition(), arrival, agentType) && (_path.Corners.Count == 0 || !IsAtPlanks(_path.Corners[^1])))
                    Note(level, point, $"leaves a {agentType} behind planks that it can't strike at");
    }

    private static bool IsAtPlanks(Vector3 place) => GameObject.FindAll<PlankZombie>().Any(planks => planks.GetComponent<Collider>()!.Bounds.Contains(place + Vector3.UnitY));

    /// <summary>Wherever one can walk, one step further there is a wall or more ground.</summary>
    private void LookForHoles(LocationDataContainer level, Vector3 arrival)
    {
        var middle = new Vector3(1000, 0, 0);
        for (var x = -32f; x <= 32; x++)
            for (var z = -22f; z <= 22; z++)
                if (Ground.FindPlace(middle + new Vector3(x, 0.5f, z), 0.6f, out var place) && Ground.FindPath(arrival, place, _path) && _path.Status == PathStatus.Complete)
                    for (var turn = 0; turn < 360; turn += 45)
                        if (IsHole(place, Vector3.Transform(Vector3.UnitZ, Turn.FromAngles(0, turn, 0))))
                            _faults.Add($"{level.sceneName}: at {place - middle} one can walk out of the world");
    }

    private static bool IsHole(Vector3 place, Vector3 way)
    {
        const float Step = 1.6f;
        return !Physics.SweepSphere(place + Vector3.UnitY, 0.35f, way, out _, Step) && !Physics.Ray(place + Vector3.UnitY + way * Step, -Vector3.UnitY, out _, DeepestShaft);
    }

    /// <summary>Wherever he stands, also on top of things, enemies come so near that they can strike his legs.</summary>
    private void LookForRefuges(LocationDataContainer level, Vector3 arrival, string agentType, float reach)
    {
        var middle = new Vector3(1000, 0, 0);
        var enemy = Stand(agentType, arrival);
        var last = Vector3.Zero;
        foreach (var place in new Climber(middle).FindPlaces(arrival - Vector3.UnitY))
        {
            enemy.FindPath(place + Vector3.UnitY * 1.05f, _path);
            if (Vector3.Distance(_path.Corners[^1], place + Vector3.UnitY * 0.4f) < reach || Vector3.Distance(place, last) < 3)
                continue;
            last = place;
            _faults.Add($"{level.sceneName}: at {place - middle} no {agentType} reaches him");
        }
        Component.Destroy(enemy.GameObject);
    }

    private void Check(LocationDataContainer level, UnitSpawnPoint point, Vector3 arrival)
    {
        var (place, middle) = (point.GetPosition(), point.Transform.Root.FindBelow("middle")!.Position);
        if (Vector3.Distance(place, arrival) < 12)
            Note(level, point, "lies too near to where the player arrives");
        foreach (var agentType in (ReadOnlySpan<string>)["Humanoid", "Large"])
            if (!IsReached(place, arrival, agentType))
                Note(level, point, $"has no way for a {agentType} to where the player arrives");
        Ground.FindPath(place, middle, _path);
        if (_path.Length > (point.spawnUnitType == UnitType.ZombieFast ? FarthestRun : FarthestWalk))
            Note(level, point, $"is {_path.Length:0} m of way from the middle");
        if (!Physics.IsBlocked(arrival + Vector3.UnitY * 0.65f, place + Vector3.UnitY * 1.7f))
            Note(level, point, "is seen from where the player arrives");
    }

    private bool IsReached(Vector3 from, Vector3 to, string agentType)
    {
        var agent = Stand(agentType, from);
        var isReached = agent.FindPath(to, _path) && _path.Status == PathStatus.Complete;
        Component.Destroy(agent.GameObject);
        return isReached;
    }

    private NavigationAgent Stand(string agentType, Vector3 place)
    {
        var item = new GameObject("walker");
        item.AddComponent<NavigationAgent>().AgentType = agentType;
        var agent = item.Copy(place, Quaternion.Identity).GetComponent<NavigationAgent>()!;
        _host.Frame();
        return agent;
    }

    private void Note(LocationDataContainer level, Component what, string fault) => _faults.Add($"{level.sceneName}: {what.GameObject.Name} {fault}");
}
