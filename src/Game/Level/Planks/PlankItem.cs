namespace Korvath;

/// <summary>Makes its kind of plank the one that is nailed up.</summary>
public class PlankItem : AbstractItem
{
    public PlankItemData Data => (PlankItemData)itemData;

    private static Records.Items Saved => PlayerDataManager.Data.Items;

    public override void UseItem() => Saved.CurrentPlank = (int)Data.plankID;

    public override void StopUseItem()
    {
        if (Saved.CurrentPlank == (int)Data.plankID)
            Saved.CurrentPlank = (int)PlankItemType.Wooden_Rotten;
    }

    public override int GetCount() => itemData.GetCount();

    public override void AddCount(int count) { }
}
