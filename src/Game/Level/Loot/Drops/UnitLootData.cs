namespace Korvath;

/// <summary>What a killed unit drops: things that are drawn, and a sum of money in many parts.</summary>
public partial class UnitLootData : AbstractLootData
{
    /// <summary>Flies from the body to where a thing will lie.</summary>
    [Optional] public PoolObjectData? fireflyFxPrefab;

    /// <summary>Shown where it lands.</summary>
    [Optional] public PoolObjectData? fireflyEndFxPrefab;

    public List<LootPrefabsAndChance> lootItems = [];

    /// <summary>The spare loot comes after so many kills, the second number never.</summary>
    public int minKillUnit = 5;

    public int maxKillUnit = 7;

    /// <summary>The sum lies between these; the second one never comes.</summary>
    public int extraMoneyMin;

    public int extraMoneyMax;
    public int extraMoneyParts = 10;

    /// <summary>How much the parts differ.</summary>
    public int extraMoneyPartDeltaPercent = 10;

    [Optional] public AbstractPoolObject? extraMoneyLootPrefab;
}
