namespace Korvath;

/// <summary>One group of levels. A level's place in the list is its serial number.</summary>
public partial class LocationGroupData : DataAsset
{
    public LocationGroupType locationGroupType;
    public List<LocationDataContainer> locationsList = [];
}
