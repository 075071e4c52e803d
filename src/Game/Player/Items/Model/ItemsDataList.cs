namespace Korvath;

/// <summary>Everything that the player can own, and what he owns from the beginning.</summary>
public class ItemsDataList : DataAsset
{
    public WeaponsDataList weaponsDataList;
    public HPDataList hpDataList;
    public List<AbstractItemData> startItems = [];

    public List<AbstractItemData> GetAll() => [.. weaponsDataList.items, .. hpDataList.items];
}
