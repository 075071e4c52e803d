namespace Korvath;

/// <summary>Knows how items of one kind are used. The inventory asks the first manager that knows an item.</summary>
public abstract class AbstractItemsManager : Component
{
    /// <summary>Every living manager, in the order of their creation.</summary>
    public static readonly List<AbstractItemsManager> all = [];

    public List<AbstractItem> items = [];

    public virtual AbstractItem? GetItemByID(int itemID)
    {
        foreach (var item in items)
            if (item.Exists() && item.itemData.itemID == itemID)
                return item;
        return null;
    }

    public virtual void AddItemCount(int itemID, int count) => GetItemByID(itemID).OrNone()?.AddCount(count);

    public virtual bool HasItem(int itemID) => GetItemByID(itemID).Exists();

    public abstract void Init();

    public abstract void UseItemByItemID(int itemID, bool purchased);

    public abstract void StopUseItemByItemID(int itemID);

    public List<AbstractItem> GetItemsByID(int itemID) => items.FindAll(item => item.Exists() && item.itemData.itemID == itemID);

    protected override void OnCreated() => all.Add(this);

    protected override void OnDestroyed() => all.Remove(this);
}
