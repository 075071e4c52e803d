namespace Korvath;

/// <summary>What comes out of somebody or something, when and how.</summary>
public abstract class AbstractLootData : DataAsset
{
    /// <summary>Seconds before the first thing is seen.</summary>
    public float spawnDelay = 5;

    [Optional] public GameObject? spawnEffectPrefab;

    /// <summary>How often a thing is drawn.</summary>
    public int lootCountToSpawn;
}
