namespace Korvath;

/// <summary>Everything that the player can own, and what he owns from the beginning.</summary>
public class ItemsDataList : DataAsset
{
    public WeaponsDataList weaponsDataList;
    [Optional] public PlanksDataList? planksDataList;
    [Optional] public UpgradesDataList? upgradesDataList;
    public HPDataList hpDataList;
    public List<AbstractItemData> startItems = [];

    public List<AbstractItemData> GetAll() => [.. weaponsDataList.items, .. planksDataList?.items ?? [], .. upgradesDataList?.items ?? [], .. hpDataList.items];
}
