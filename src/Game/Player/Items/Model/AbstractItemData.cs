namespace Korvath;

/// <summary>What is authored about a thing that the player can own: a weapon, a medkit, a plank.</summary>
public abstract class AbstractItemData : DataAsset
{
    /// <summary>The item has become the player's.</summary>
    [RunTime] public BindableEvent onBuy = new();

    /// <summary>Unique over all kinds of items; 1 to 499 are weapons.</summary>
    public int itemID;
    public string itemName = "";
    public int priceItem;

    /// <summary>The quick slot that it goes to.</summary>
    public int availableShortcut;

    /// <summary>Always owned, however many are left.</summary>
    public bool consumableItem;
    public bool hasLocalization;
    [TextKey] public string localizationKey = "";
    public bool hasShopLevelLock;
    public int shopLevelLock;

    /// <summary>Where older versions of the game kept whether it was bought.</summary>
    public string purchaseSaveKey = "";
    [SpriteKey] public string imageSpriteName = "";

    private static Records.Items Saved => PlayerDataManager.Data.Items;

    public abstract int GetCount();

    public abstract void AddCount(int count);

    public bool IsItemPurchased() => Saved.IsItemPurchased(itemID);

    /// <summary>Only notes it in the save; <see cref="Inventory.AddItem"/> gives the item to the player.</summary>
    public void BuyItem() => Saved.SetItemPurchased(itemID, true);

    public void RemoveItem() => Saved.SetItemPurchased(itemID, false);
}
