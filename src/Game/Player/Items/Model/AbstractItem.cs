namespace Korvath;

/// <summary>An item as it lives in the scene.</summary>
public abstract class AbstractItem : Component
{
    public AbstractItemData itemData;

    public abstract void UseItem();

    public abstract void StopUseItem();

    public abstract int GetCount();

    public abstract void AddCount(int count);

    public void AddItem() => Inventory.Instance.OrNone()?.AddItem(itemData);

    public void RemoveItem() => Inventory.Instance.OrNone()?.RemoveItem(itemData);

    public bool IsItemPurchased() => itemData.IsItemPurchased();
}
