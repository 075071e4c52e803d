namespace Korvath;

/// <summary>What gives something when it is broken or opened; the numbers are stored.</summary>
public enum LootboxType
{
    DestructibleObject = 0,
    Chest = 1,
}

/// <summary>So many of one kind lie in a place, each on a spot drawn among those that it has.</summary>
[Record]
public class LootboxSpawnItem
{
    public LootboxType lootboxType;
    public int spawnCount;
}
