namespace Korvath;

/// <summary>What a boss of a run leaves, and the light that carries it there.</summary>
public class RoguelikeBossLootData : DataAsset
{
    [Optional] public GameObject startFxPrefab;
    [Optional] public GameObject fireflyFxPrefab;
    [Optional] public GameObject spawnFxPrefab;
    public List<RoguelikeAbstractLootData> lootList = [];
}
