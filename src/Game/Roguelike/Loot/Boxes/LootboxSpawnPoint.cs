using Engine.Physics;

namespace Korvath;

/// <summary>A spot in a place of a run where a box or a chest may stand, its front towards +z.</summary>
public partial class LootboxSpawnPoint : Component
{
    /// <summary>Metres: what stands higher than a lid is a wall, and a gift needs some room before it.</summary>
    private const float OverLid = 1.2f;
    private const float Gap = 0.4f;

    private static readonly LayerMask Walls = LayerMask.Of(GameLayers.Default);

    /// <summary>Those that are enabled, in the order in which they were.</summary>
    public static readonly List<LootboxSpawnPoint> all = [];

    /// <summary>Says what stands there.</summary>
    public LootboxSpawnPointData spawnPointData;

    public void SpawnObject()
    {
        if (spawnPointData.GetPrefab()?.Copy(Transform).GetComponent<AbstractLootbox>() is { } box)
            box.Init(this);
    }

    public Vector3 GetFireflyStartPosition(int path) => Transform.Position + spawnPointData.GetPath(path).fireflyStartPositionOffset;

    /// <summary>Nearer where a wall stands in the way.</summary>
    public Vector3 GetLootSpawnPosition(int path)
    {
        var way = Vector3.Transform(spawnPointData.GetPath(path).lootSpawnPositionOffset, Quaternion.CreateFromYawPitchRoll(float.DegreesToRadians(Transform.Angles.Y), 0, 0));
        var (length, direction) = (way.Length(), Vector3.Normalize(way));
        if (Physics.Ray(Transform.Position + Vector3.UnitY * OverLid, direction, out var wall, length + Gap, Walls))
            way = direction * Math.Max(0, wall.Distance - Gap);
        return Transform.Position + way;
    }

    protected override void OnEnabled() => all.Add(this);

    protected override void OnDisabled() => all.Remove(this);
}
