namespace Korvath;

/// <summary>A named group of rewards.</summary>
public class ItemLootGroupData : DataAsset
{
    public List<RewardItemAsset> items = [];
}
