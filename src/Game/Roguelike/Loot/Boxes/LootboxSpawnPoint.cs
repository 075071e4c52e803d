using Engine.Physics;
using Engine.Rendering;

namespace Korvath;

/// <summary>A spot in a place of a run where a box or a chest may stand, its front towards +z.</summary>
public partial class LootboxSpawnPoint : Component
{
    /// <summary>Metres: a gift comes over the lid, and needs some room where it lies.</summary>
    private const float OverLid = 1.2f;
    private const float Gap = 0.4f;
    private const float BetweenGifts = 0.7f;
    private const float Knee = 0.6f;

    /// <summary>Degrees from the middle of what he sees, up or down as well.</summary>
    private const float SightAngle = 30;

    /// <summary>Metres around a ring: who steps to a gift there may step into it, and is asked whether he wants to end his run.</summary>
    private const float FromRing = 4;

    /// <summary>Degrees to the side of where it should lie, so many that it doesn't come to lie on the next one.</summary>
    private static readonly float[] Detours = [0, 60, -60, 90, -90, 30, -30];

    /// <summary>Of the way from the box to where it should lie: nearer only if all other places are worse.</summary>
    private static readonly float[] Shares = [1, 0.6f];

    /// <summary>Metres from the box to its sides, for who stands so close before it that the usual places are behind him.</summary>
    private static readonly Vector3[] Beside = [new(-1.2f, 0, 0.1f), new(1.2f, 0, 0.1f), new(-1.3f, 0, -0.7f), new(1.3f, 0, -0.7f)];

    /// <summary>For who stands right at it: before his eyes, over the open box.</summary>
    private static readonly Vector3[] Over = [new(0, 0.6f, 0), new(-0.75f, 0.6f, 0), new(0.75f, 0.6f, 0)];

    /// <summary>Those that are enabled, in the order in which they were.</summary>
    public static readonly List<LootboxSpawnPoint> all = [];

    /// <summary>Says what stands there.</summary>
    public LootboxSpawnPointData spawnPointData;

    private readonly List<Vector3> _given = [];

    public void SpawnObject()
    {
        if (spawnPointData.GetPrefab()?.Copy(Transform).GetComponent<AbstractLootbox>() is { } box)
            box.Init(this);
    }

    public Vector3 GetFireflyStartPosition(int path) => Transform.Position + spawnPointData.GetPath(path).fireflyStartPositionOffset;

    /// <summary>Where the next gift lies: before the player's eyes if there is room for it, or where he finds it when he looks at the box again.</summary>
    public Vector3 PlaceGift(int path)
    {
        var place = GetLootSpawnPosition(path);
        if (!IsInView(place))
            place = Find(Beside.Where(way => Transform.Point(way) is var spot && HasRoom(spot) && !IsAtRing(spot)), IsInView) ?? Find(Over, IsInView)
                ?? (IsSeenWithBox(place) ? null : Find(Over, static _ => true)) ?? place;
        _given.Add(place);
        return place;
    }

    /// <summary>Beside its place where something stands there, on another gift or at a ring only if there is room nowhere else, and nearer if there is none at all.</summary>
    public Vector3 GetLootSpawnPosition(int path)
    {
        var way = Vector3.Transform(spawnPointData.GetPath(path).lootSpawnPositionOffset, Turn.About(Vector3.UnitY, Transform.Angles.Y));
        var free = Shares.SelectMany(share => Detours.Select(turn => Transform.Position + Vector3.Transform(way * share, Turn.About(Vector3.UnitY, turn))))
            .Where(HasRoom).ToArray();
        if (free.Length > 0)
            return free.MinBy(place => (IsAtRing(place) ? 2 : 0) + (IsTaken(place) ? 1 : 0));
        var direction = Vector3.Normalize(way);
        var isShut = Physics.Ray(Transform.Position + Vector3.UnitY * OverLid, direction, out var wall, way.Length() + Gap, GameLayers.Solid);
        return Transform.Position + (isShut ? direction * Math.Max(0, wall.Distance - Gap) : way);
    }

    protected override void OnEnabled() => all.Add(this);

    protected override void OnDisabled() => all.Remove(this);

    private Vector3? Find(IEnumerable<Vector3> ways, Func<Vector3, bool> isSeen)
    {
        foreach (var way in ways)
            if (Transform.Point(way) is var place && isSeen(place) && !IsTaken(place))
                return place;
        return null;
    }

    private bool IsTaken(Vector3 place) => _given.Exists(other => Vector3.Distance(other, place) < BetweenGifts);

    private static bool IsInView(Vector3 place) => Camera.Main?.WorldToViewport(place + Vector3.UnitY * Knee) is { Z: > 0, X: > 0.05f and < 0.95f, Y: > 0 and < 1 };

    /// <summary>False for what lies behind him who stands before the box, or at his feet.</summary>
    private bool IsSeenWithBox(Vector3 place) => Camera.Main is not { } eye
        || Turn.Between(Transform.Position + Vector3.UnitY * Knee - eye.Transform.Position, place + Vector3.UnitY * Knee - eye.Transform.Position) < SightAngle;

    private static bool IsAtRing(Vector3 place) => AbstractDoorItem.all.Exists(ring => Vector3.Distance(ring.Transform.Position, place) < FromRing);

    /// <summary>No wall stands before the place, and nothing but the ground is there.</summary>
    private bool HasRoom(Vector3 place)
    {
        var (lid, above) = (Transform.Position + Vector3.UnitY * OverLid, place + Vector3.UnitY * OverLid);
        return !Physics.IsBlocked(lid, above, GameLayers.Solid)
            && Physics.SweepSphere(above, Gap / 2, -Vector3.UnitY, out var ground, OverLid, GameLayers.Solid) && ground.Distance > OverLid - Gap;
    }
}
