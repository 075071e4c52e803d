namespace Korvath;

/// <summary>The chests of the runs.</summary>
public class ChestLootData : DataAsset
{
    /// <summary>What opening one costs, in coins of the run.</summary>
    public int unlockPriceRcoins;
}
