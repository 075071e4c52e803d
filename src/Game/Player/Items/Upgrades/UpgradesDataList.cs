namespace Korvath;

/// <summary>What makes the player stronger for good.</summary>
public class UpgradesDataList : AbstractDataList
{
    /// <summary>What all that he has bought gives him together.</summary>
    public int SumOwned<T>(Func<T, int> points) where T : PlayerUpgradeItemData
    {
        var sum = 0;
        foreach (var item in items)
            if (item is T upgrade && upgrade.IsItemPurchased())
                sum += points(upgrade);
        return sum;
    }
}
