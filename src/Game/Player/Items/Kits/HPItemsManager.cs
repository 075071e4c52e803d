namespace Korvath;

/// <summary>Knows how medkits and armour kits are used.</summary>
public class HPItemsManager : AbstractItemsManager
{
    public override void Init() { }

    public override void UseItemByItemID(int itemID, bool purchased)
    {
        foreach (var item in items)
            if (item.itemData.itemID == itemID)
                item.UseItem();
            else
                item.StopUseItem();
    }

    public override void StopUseItemByItemID(int itemID)
    {
        foreach (var item in items)
            if (item.itemData.itemID == itemID)
                item.StopUseItem();
    }
}
