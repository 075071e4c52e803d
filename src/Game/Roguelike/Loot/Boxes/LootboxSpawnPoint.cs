namespace Korvath;

/// <summary>A spot in a place of a run where a box or a chest may stand, its front towards +z.</summary>
public partial class LootboxSpawnPoint : Component
{
    /// <summary>Those that are enabled, in the order in which they were.</summary>
    public static readonly List<LootboxSpawnPoint> all = [];

    /// <summary>Says what stands there.</summary>
    public LootboxSpawnPointData spawnPointData;

    protected override void OnEnabled() => all.Add(this);

    protected override void OnDisabled() => all.Remove(this);
}
