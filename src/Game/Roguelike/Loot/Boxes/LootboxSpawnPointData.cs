namespace Korvath;

/// <summary>What stands on a spot of a run's place, and how its gift flies out.</summary>
public partial class LootboxSpawnPointData : DataAsset
{
    private static readonly FireflyPathItem Straight = new() { lootSpawnPositionOffset = default, fireflyArcHeight = 2 };

    public LootboxType lootboxType;

    /// <summary>In use on every visit until the runs have been explained.</summary>
    public bool hardcodedTutorialPoint;

    /// <summary>In use only where the place opens its additional room.</summary>
    public bool additionalRoom;

    /// <summary>What stands there where nothing else is named.</summary>
    [Optional] public GameObject? prefabToSpawn;

    /// <summary>What belongs to certain places.</summary>
    public List<BoxesOfPlace> places = [];
    public float fireflySpeed = 1;

    /// <summary>One for each gift.</summary>
    public List<FireflyPathItem> fireflyPathList = [new()];

    public GameObject? GetPrefab()
    {
        var present = RoguelikeManager.Mission?.LocationData.location;
        return places.Find(row => present is not null && row.locations.Contains(present)) is { boxes: { Count: > 0 } own } ? own[Chance.Range(0, own.Count)] : prefabToSpawn;
    }

    /// <summary>The first one serves gifts that have none of their own.</summary>
    public FireflyPathItem GetPath(int index) => fireflyPathList.ElementAtOrDefault(index) ?? fireflyPathList.FirstOrDefault(Straight);

    public class BoxesOfPlace
    {
        public List<LocationDataContainer> locations = [];
        public List<GameObject> boxes = [];
    }

    /// <summary>From the box to the ground before it.</summary>
    public class FireflyPathItem
    {
        public Vector3 fireflyStartPositionOffset;

        /// <summary>Turned with the spot.</summary>
        public Vector3 lootSpawnPositionOffset = Vector3.UnitZ;
        public float fireflyArcHeight = 1;
    }
}
