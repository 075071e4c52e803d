namespace Korvath;

/// <summary>How often something drops in the levels of one group. It grows rarer the longer one plays a level that is won.</summary>
public class LootLevelWavesData : DataAsset
{
    public LocationGroupType locationGroupType;

    /// <summary>Five steps: the first holds for the fewest free waves played, the last for the most.</summary>
    public List<LootRarityRange> lootRarityRanges = [];

    /// <summary>One for each level.</summary>
    public List<LootDropRange> lootDropRangeList = [];

    public int GreatestPenalty => lootRarityRanges.Count == 0 ? 0 : lootRarityRanges.Max(static step => step.dropPenalty);

    public LootDropRange? GetLootDropRange(int levelSerialNumber)
    {
        foreach (var range in lootDropRangeList)
            if (range.levelSerialNumber == levelSerialNumber)
                return range;
        return null;
    }

    /// <summary>The step for a level whose next free wave is this one.</summary>
    public LootRarityRange? GetRarity(int levelSerialNumber, int freeWave) =>
        GetLootDropRange(levelSerialNumber) is { } range && range.StepAt(freeWave) is var step && step < lootRarityRanges.Count ? lootRarityRanges[step] : null;
}

/// <summary>The same for ammunition.</summary>
public class AmmoLevelWavesData : LootLevelWavesData;

public class LootRarityRange
{
    /// <summary>So many gears the map of levels shows: about what a visit brings.</summary>
    public int dropRarityIndex;

    /// <summary>So many waves more pass between two drops.</summary>
    public int dropPenalty;
}

public class LootDropRange
{
    public int levelSerialNumber;

    /// <summary>The next drop comes after so many waves.</summary>
    public int minWave = 1;

    public int maxWave = 3;

    /// <summary>From these free waves on the next steps hold.</summary>
    public int rar4Wave = 5;

    public int rar3Wave = 10;
    public int rar2Wave = 20;
    public int rar1Wave = 35;

    public int StepAt(int freeWave) =>
        freeWave >= rar1Wave ? 4 : freeWave >= rar2Wave ? 3 : freeWave >= rar3Wave ? 2 : freeWave >= rar4Wave ? 1 : 0;
}
