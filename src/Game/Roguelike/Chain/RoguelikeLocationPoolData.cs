namespace Korvath;

/// <summary>Places of which one is drawn.</summary>
public partial class RoguelikeLocationPoolData : DataAsset
{
    public List<LocationData> locations = [];

    public List<LocationData> Locations => locations;

    public LocationData? GetFirstLocation() => locations.FirstOrDefault();

    /// <summary>Never the last place again while there is another one. None where nothing can be loaded.</summary>
    public LocationData? GetLocationRandom(LocationDataContainer? last, bool onlyLoadable)
    {
        var candidates = locations.FindAll(entry => !onlyLoadable || entry.location is { canLoadScene: true });
        if (candidates.Count > 1 && candidates.FindIndex(entry => entry.location == last) is >= 0 and var known)
            candidates.RemoveAt(known);
        return candidates.Count == 0 ? null : candidates[Chance.Range(0, candidates.Count)];
    }

    /// <summary>A place as a run uses it. Stored are the numbers of its level.</summary>
    [Record]
    public class LocationData
    {
        [Optional] public LocationDataContainer? location;

        /// <summary>What daily levels hide or show applies here too.</summary>
        public bool useAdditionalRoom;

        [Optional] public int locationID;
        [Optional] public LocationGroupType locationGroupType;

        /// <summary>What may be broken or opened there.</summary>
        public List<LootboxSpawnItem> lootboxSpawnSettings = [];

        public void UpdateData()
        {
            if (location is null)
                return;
            locationID = location.serialNumber;
            locationGroupType = LocationManager.GetLocationGroupType(location);
        }

        public void UpdateLocation() => location = LocationManager.Instance.OrNone()?.GetLocationContainer(locationGroupType, locationID);
    }
}
