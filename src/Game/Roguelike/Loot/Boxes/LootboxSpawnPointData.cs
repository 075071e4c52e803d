namespace Korvath;

/// <summary>What stands on a spot of a run's place.</summary>
public partial class LootboxSpawnPointData : DataAsset
{
    public LootboxType lootboxType;

    /// <summary>In use on every visit until the runs have been explained.</summary>
    public bool hardcodedTutorialPoint;

    /// <summary>In use only where the place opens its additional room.</summary>
    public bool additionalRoom;
}
