namespace Korvath;

/// <summary>A spot in a place of a run where a box or a chest may stand, its front towards +z.</summary>
public partial class LootboxSpawnPoint : Component
{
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

    public Vector3 GetLootSpawnPosition(int path) =>
        Transform.Position + Vector3.Transform(spawnPointData.GetPath(path).lootSpawnPositionOffset, Quaternion.CreateFromYawPitchRoll(float.DegreesToRadians(Transform.Angles.Y), 0, 0));

    protected override void OnEnabled() => all.Add(this);

    protected override void OnDisabled() => all.Remove(this);
}
