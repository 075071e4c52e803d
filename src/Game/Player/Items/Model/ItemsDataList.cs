namespace Korvath;

/// <summary>Everything that the player can own, and what he owns from the beginning.</summary>
public class ItemsDataList : DataAsset
{
    public WeaponsDataList weaponsDataList;
    [Optional] public PlanksDataList? planksDataList;
    public HPDataList hpDataList;
    public List<AbstractItemData> startItems = [];

    public List<AbstractItemData> GetAll() => [.. weaponsDataList.items, .. planksDataList?.items ?? [], .. hpDataList.items];
}
