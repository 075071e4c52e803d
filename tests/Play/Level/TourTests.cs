using System.Globalization;
using Engine.Content;
using Engine.Navigation;
using Engine.Physics;
using Engine.Platform;
using Engine.Scenes;
using Korvath;
using Ground = Engine.Navigation.Navigation;

namespace Tests.Level;

/// <summary>Walks through every level before a player does: each place that he or his enemies need can be reached.</summary>
public sealed class TourTests : IDisposable
{
    /// <summary>Metres of way to the middle: nobody waits longer than ten seconds for somebody to fight.</summary>
    private const float FarthestWalk = 22;
    private const float FarthestRun = 32;

    /// <summary>Of those few who join a later wave by a way of their own, while the others fight.</summary>
    private const float FarthestDetour = 45;

    /// <summary>Metres from the middle of a ring within which nothing is put down.</summary>
    private const float RoomOfRing = 2.4f;

    /// <summary>Where the lid of an open chest leans.</summary>
    private static readonly Vector3 OpenLid = new(0, 1.05f, -0.6f);
    private static readonly Vector3 OpenLidSize = new(1.2f, 0.7f, 0.34f);

    /// <summary>Metres around the arrival in which nobody sleeps who might wake.</summary>
    private const float QuietArrival = 9;

    private const float LongPlace = 50;
    private const float Body = 0.35f;

    /// <summary>The middle of his head above the ground: he is 2.1 m tall.</summary>
    private const float Head = 1.76f;

    /// <summary>Metres before a doorway at which he nails.</summary>
    private const float Elbowroom = 1.6f;

    /// <summary>Metres between two faults of a kind that are told.</summary>
    private const float Apart = 3;

    private readonly Host _host = TestHost.Start([GameContent.Folder, .. BundleFiles.ServedBy(GameContent.Folder)]);
    private readonly NavigationPath _path = new();
    private readonly List<string> _faults = [];
    private Climber? _climber;

    public void Dispose() => _host.Dispose();

    public static TheoryData<string> Scenes() =>
        [.. BundleFiles.ServedBy(GameContent.Folder).Prepend(GameContent.Folder).Select(static root => Path.Combine(root, "scenes")).Where(Directory.Exists)
            .SelectMany(static folder => Directory.GetFiles(folder, "Level_*.xml")).Select(static file => Path.GetFileNameWithoutExtension(file)).Order()];

    [Theory, MemberData(nameof(Scenes))]
    public void Every_level_can_be_played(string scene)
    {
        var groups = new[] { "ClassicLevels", "HardcoreLevels", "TimeShiftingLevels", "RoguelikeLevels" }.Select(static name => Resources.Asset<LocationGroupData>(name)!);
        Visit(groups.SelectMany(static group => group.locationsList).Append(Resources.Asset<LocationDataContainer>("Overrun_100")!).First(level => level.sceneName == scene));
        Assert.True(_faults.Count == 0, $"{scene}:\n{string.Join('\n', _faults)}");
    }

    private void Visit(LocationDataContainer level)
    {
        var load = _host.Scenes.Load(level.sceneName);
        while (!load.IsDone)
            _host.Frame();
        foreach (var spot in LootboxSpawnPoint.all)
            if (Physics.SweepSphere(spot.Transform.Position + Vector3.UnitY * 0.6f, 0.15f, Vector3.UnitY, out var around, 0.2f, LayerMask.Of(GameLayers.Default)))
                Note(spot, $"stands in '{around.GameObject.Name}'");
        var behind = new List<Collider>();
        foreach (var spot in LootboxSpawnPoint.all.Where(static spot => spot.spawnPointData.lootboxType == LootboxType.Chest))
            if (Physics.OverlapBox(spot.Transform.Point(OpenLid), OpenLidSize, spot.Transform.Rotation, behind, LayerMask.Of(GameLayers.Default)) > 0)
                Note(spot, $"opens its lid into '{behind[0].GameObject.Name}'");
        foreach (var spot in LootboxSpawnPoint.all.ToArray()) // whatever is drawn, nobody is to stand behind a chest
            spot.SpawnObject();
        _host.Run(0.5f);

        var arrival = PlayerSpawnPoint.GetActualSpawnPoint(level.spawnPointId, GameModeType.StoryMode)!.Position;
        foreach (var door in AbstractDoorItem.all.Where(static door => door.GetDoorBlock().Exists()))
            if (!IsReached(arrival, door.Transform.Position - door.Transform.Forward, "Humanoid"))
                Note(door, "isn't reached by the player");

        foreach (var spot in LootboxSpawnPoint.all)
            if (AbstractDoorItem.all.Exists(ring => Vector3.Distance(ring.Transform.Position, spot.Transform.Position) < RoomOfRing))
                Note(spot, "stands in a ring");
            else
                for (var gift = 0; gift < spot.spawnPointData.fireflyPathList.Count; gift++)
                    if (spot.GetLootSpawnPosition(gift) is var place && Physics.Ray(place + Vector3.UnitY * 1.2f, -Vector3.UnitY, out var under, 1, LayerMask.Of(GameLayers.Default)))
                        Note(spot, $"lays its gift into '{under.GameObject.Name}'");

        foreach (var place in GameObject.FindAll<SpawnLootZone>())
            if (!IsReached(arrival, place.Transform.Position, "Humanoid"))
                Note(place, "isn't reached by the player");

        var hasWaves = level.name != "Rest_212" && level.serialNumber != PrologueMission.SerialNumber; // some rest there, others are called by a tutorial
        var holes = UnitSpawnPoint.all.ToArray();
        if (hasWaves)
            foreach (var hole in holes)
            {
                Check(hole, arrival);
                if (!Physics.IsBlocked(arrival + Vector3.UnitY * 0.65f, hole.GetPosition() + Vector3.UnitY * 1.7f))
                    Note(hole, "is seen from where the player arrives");
            }

        OpenAll();
        foreach (var guard in GameObject.FindAll<RoomGuard>())
            if (!IsReached(guard.Transform.Position, arrival, "Humanoid"))
                Note(guard, "can't leave his room");
            else if (Vector3.Distance(guard.Transform.Position, arrival) < QuietArrival)
                Note(guard, "sleeps too near to where the player arrives");
        foreach (var spot in LootboxSpawnPoint.all.Where(static spot => spot.spawnPointData.additionalRoom))
            if (!IsReached(arrival, spot.GetLootSpawnPosition(0), "Humanoid"))
                Note(spot, "gives what the player doesn't reach");
        _climber = new Climber(arrival - Vector3.UnitY);
        var places = _climber.FindPlaces();
        foreach (var place in GameObject.FindAll<SpawnLootZone>())
            if (!places.Exists(feet => IsTaken(place.Transform.Position + Vector3.UnitY * 0.6f, feet)))
                Note(place, "lies in a wall or behind it");
        foreach (var spot in LootZone.all)
            foreach (var thing in FindCorners(spot))
                if (!places.Exists(feet => IsTaken(thing, feet)))
                    Note(spot, $"lays a thing into a wall or behind it at {Local(thing)}");
        LookForGaps(places);
        LookForLowDoors(places);
        if (level.name == "Rest_212")
            return;
        foreach (var door in AbstractDoorItem.all)
            door.GetDoorBlock().OrNone()?.SetActive(true);
        LookForRefuges(places, "Humanoid", reach: 2.5f);
        if (!hasWaves)
            return;
        LookForRefuges(places, "Large", reach: 3.7f);
        CountHoles(holes, places);
        foreach (var hole in UnitSpawnPoint.all.Except(holes))
            Check(hole, arrival, isLate: true);
        LookBehindPlanks(arrival);
    }

    /// <summary>Secrets, additional rooms, and what opens with the waves: nobody is safe there either.</summary>
    private void OpenAll()
    {
        foreach (var room in GameObject.FindAll<LocationObjectsVisualModifier>().Cast<LocationObjectsVisualModifier>().ToArray())
        {
            room.enableObjects.ForEach(static item => item.SetActive(true));
            room.disableObjects.ForEach(static item => item.SetActive(false));
        }
        foreach (var spot in LootboxSpawnPoint.all.Where(static spot => spot.spawnPointData.additionalRoom).ToArray())
            spot.SpawnObject();
        foreach (var secret in GameObject.FindAll<SecretsOpen>())
            ((SecretsOpen)secret).secretDoor.ForEach(static leaf => leaf.GameObject.SetActive(false));
        foreach (var door in GameObject.FindAll<PrologueTutorialDoorController>().ToArray())
            door.GameObject.SetActive(false); // they open one after another
        foreach (var change in GameObject.FindAll<WaveChange>().Cast<WaveChange>().ToArray())
        {
            change.shows.ForEach(static item => item.SetActive(true));
            change.hides.ForEach(static item => item.SetActive(false));
        }
        _host.Run(0.5f);
    }

    /// <summary>A long place may have more, so that nobody waits for those who come from its other end.</summary>
    private void CountHoles(UnitSpawnPoint[] holes, List<Vector3> places)
    {
        var isLong = Math.Max(places.Max(static place => place.X) - places.Min(static place => place.X), places.Max(static place => place.Z) - places.Min(static place => place.Z)) > LongPlace;
        foreach (var (type, least, most) in new[] { (UnitType.ZombieSlow, 6, 10), (UnitType.ZombieFast, 4, 6), (UnitType.ZombieBoss, 2, 3) })
            if (holes.Count(hole => hole.spawnUnitType == type) is var count && (count < least || count > (isLong ? most : least)))
                _faults.Add($"There are {count} points for {type}");
    }

    /// <summary>With every doorway boarded up, each enemy finds the player or a plank to strike at, and the player hasn't shut himself in.</summary>
    private void LookBehindPlanks(Vector3 arrival)
    {
        foreach (var doorway in PlankPlace.all)
            doorway.OnPlankInstalled.Raise();
        _host.Run(0.5f);
        foreach (var doorway in PlankPlace.all)
            if (doorway.hasWayAround && !IsReached(doorway.Transform.Point(-Vector3.UnitZ * Elbowroom), arrival, "Humanoid"))
                Note(doorway, "has no way around");
        foreach (var hole in UnitSpawnPoint.all)
            foreach (var agentType in (ReadOnlySpan<string>)["Humanoid", "Large"])
                if (!IsReached(hole.GetPosition(), arrival, agentType) && (_path.Corners.Count == 0 || !IsAtPlanks(_path.Corners[^1])))
                    Note(hole, $"leaves a {agentType} behind planks that it can't strike at");
    }

    /// <summary>He is near enough to what lies at a place, and no wall is between it and his eyes.</summary>
    private static bool IsTaken(Vector3 thing, Vector3 feet) =>
        Vector3.Distance(feet + Vector3.UnitY, thing) < 2 && !Physics.IsBlocked(feet + Vector3.UnitY * Head, thing, LayerMask.Of(GameLayers.Default));

    /// <summary>Where the things of a secret room may lie at the most.</summary>
    private static IEnumerable<Vector3> FindCorners(LootZone spot)
    {
        var half = spot.Transform.LocalScale / 2;
        foreach (var (x, z) in new[] { (-1, -1), (-1, 1), (1, -1), (1, 1) })
        {
            var place = spot.Transform.Position + new Vector3(half.X * x, 0, half.Z * z);
            if (Physics.Ray(place, -Vector3.UnitY, out var ground, 3, LayerMask.Of(GameLayers.Default)))
                yield return ground.Point + Vector3.UnitY * 0.6f;
        }
    }

    private static bool IsAtPlanks(Vector3 place) => GameObject.FindAll<PlankZombie>().Any(planks => planks.GetComponent<Collider>()!.Bounds.Contains(place + Vector3.UnitY));

    /// <summary>Wherever he stands, one step further there is a wall, or ground on which he can stand, too.</summary>
    private void LookForGaps(List<Vector3> places)
    {
        var lowest = places.Min(static place => place.Y) - 1;
        var told = new List<Vector3>();
        foreach (var place in places)
            for (var turn = 0; turn < 360 && IsNew(place, told); turn += 45)
                if (FindGap(place, Vector3.Transform(Vector3.UnitZ, Turn.FromAngles(0, turn, 0)), lowest) is { } gap)
                    Tell(place, told, $"one falls out of the world at {Local(gap)}");
    }

    private static Vector3? FindGap(Vector3 place, Vector3 way, float lowest)
    {
        const float Step = 1.6f;
        var next = place + Vector3.UnitY + way * Step;
        return Physics.SweepSphere(place + Vector3.UnitY, Body, way, out _, Step) || Physics.SweepSphere(next, Body, -Vector3.UnitY, out _, next.Y - lowest) ? null : next;
    }

    /// <summary>He gets upright through each doorway that looks high enough: a lintel that barely touches his head stops him dead.</summary>
    private void LookForLowDoors(List<Vector3> places)
    {
        var told = new List<Vector3>();
        foreach (var place in places)
            for (var turn = 0; turn < 360 && IsNew(place, told); turn += 90)
                if (FindLowLintel(place, Vector3.Transform(Vector3.UnitZ, Turn.FromAngles(0, turn, 0))) is { } lintel)
                    Tell(place, told, $"his head strikes the doorway at {Local(lintel)}");
    }

    private static Vector3? FindLowLintel(Vector3 place, Vector3 way)
    {
        const float Step = 1;
        const float LooksHigh = 1.93f;
        const float HalfDoor = 1.6f;
        var (chest, head, aside) = (place + Vector3.UnitY * 1.5f, place + Vector3.UnitY * Head, Vector3.Cross(way, Vector3.UnitY));
        if (Physics.SweepSphere(place + Vector3.UnitY * 0.8f, Body, way, out _, Step) || Physics.SweepSphere(chest, Body, way, out _, Step)
            || !Physics.SweepSphere(head, Body, way, out var lintel, Step) || lintel.Point.Y - place.Y < LooksHigh
            || Physics.SweepSphere(head + way * 1.2f, Body, way, out _, 0.3f)) // no doorway, but a roof that goes on
            return null;
        var between = (lintel.Point + way * 0.03f) with { Y = chest.Y - 0.3f };
        return Physics.Ray(between, aside, out _, HalfDoor) && Physics.Ray(between, -aside, out _, HalfDoor) ? lintel.Point : null;
    }

    private static bool IsNew(Vector3 place, List<Vector3> told) => !told.Exists(other => Vector3.Distance(place, other) < Apart);

    private void Tell(Vector3 place, List<Vector3> told, string fault)
    {
        told.Add(place);
        _faults.Add($"At {Local(place)} {fault}; the way there: {string.Join(' ', _climber!.WayTo(place).Take(6).Select(static step => Local(step)))}");
    }

    /// <summary>Wherever he stands, also on top of things, enemies come so near that they can strike his legs.</summary>
    private void LookForRefuges(List<Vector3> places, string agentType, float reach)
    {
        var enemy = Stand(agentType, places[0] + Vector3.UnitY);
        var told = new List<Vector3>();
        foreach (var place in places)
        {
            enemy.FindPath(place + Vector3.UnitY * 1.05f, _path);
            if (Vector3.Distance(_path.Corners[^1], place + Vector3.UnitY * 0.4f) >= reach && IsNew(place, told))
                Tell(place, told, $"no {agentType} reaches him, it stops at {Local(_path.Corners[^1])}");
        }
        Component.Destroy(enemy.GameObject);
    }

    private void Check(UnitSpawnPoint hole, Vector3 arrival, bool isLate = false)
    {
        var (place, middle) = (hole.GetPosition(), hole.Transform.Root.FindBelow("middle")!.Position);
        if (Vector3.Distance(place, arrival) < 12)
            Note(hole, "lies too near to where the player arrives");
        foreach (var agentType in (ReadOnlySpan<string>)["Humanoid", "Large"])
            if (!IsReached(place, arrival, agentType))
                Note(hole, $"has no way for a {agentType} to where the player arrives");
        Ground.FindPath(place, middle, _path);
        if (_path.Length > (isLate ? FarthestDetour : hole.spawnUnitType == UnitType.ZombieFast ? FarthestRun : FarthestWalk))
            Note(hole, $"is {_path.Length:0} m of way from the middle");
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

    private void Note(Component what, string fault) => _faults.Add($"{what.GameObject.Name} at {Local(what.Transform.Position)} {fault}");

    /// <summary>As its scene's file has it.</summary>
    private static string Local(Vector3 place) => string.Create(CultureInfo.InvariantCulture, $"({place.X - 1000:0.#} {place.Y:0.#} {place.Z:0.#})");
}
