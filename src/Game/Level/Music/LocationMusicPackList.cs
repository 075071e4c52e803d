namespace Korvath;

/// <summary>The levels that have music of their own.</summary>
public class LocationMusicPackList : DataAsset
{
    public List<LocationMusicPack> packs = [];

    public LocationMusicPack? GetPack(LocationGroupType group, int serialNumber) =>
        packs.Find(pack => pack.locationGroupType == group && pack.locationSerialNumber == serialNumber);
}
