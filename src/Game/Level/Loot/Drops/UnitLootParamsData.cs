namespace Korvath;

/// <summary>What the first bosses drop for certain, instead of what would be drawn.</summary>
public class UnitLootParamsData : DataAsset
{
    public List<LootNumDataItem> hardcodedLoot = [];

    public AbstractPoolObject? GetHardcodedItem(int num) => hardcodedLoot.Find(item => item.num == num)?.lootPrefab;

    public class LootNumDataItem
    {
        /// <summary>The how manieth drop of a boss, counted from 1 over all launches.</summary>
        public int num;

        public AbstractPoolObject lootPrefab;
    }
}
