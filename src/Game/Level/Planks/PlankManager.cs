namespace Korvath;

/// <summary>Knows the kinds of planks, and which of them the player nails up.</summary>
public class PlankManager : AbstractItemsManager
{
    public static PlankManager? Instance => SceneInstance<PlankManager>.Get();

    public int currentPlankID => PlayerDataManager.Data.Items.CurrentPlank;

    public override void Init() { }

    public override void UseItemByItemID(int itemID, bool purchased) => GetPlankItemByItemID(itemID)?.UseItem();

    public override void StopUseItemByItemID(int itemID) => GetPlankItemByItemID(itemID)?.StopUseItem();

    public PlankItem? GetPlankItemByItemID(int itemID) => GetItemByID(itemID) as PlankItem;

    public PlankItemData? GetPlankDataByPlankID(int plankID)
    {
        foreach (var item in items)
            if (item is PlankItem plank && (int)plank.Data.plankID == plankID)
                return plank.Data;
        return null;
    }

    public bool HasPlank(int plankID) =>
        GetPlankDataByPlankID(plankID) is { } data && Inventory.Instance.OrNone()?.IsItemPurchased(data) == true;

    /// <summary>He nails it up from now on, unless he has better ones.</summary>
    public void BuyPlank(int plankID)
    {
        if (GetPlankDataByPlankID(plankID) is not { } data)
            return;
        Inventory.Instance.OrNone()?.AddItem(data);
        if (data.plankHP > GetPlankHP(currentPlankID))
            UseItemByItemID(data.itemID, purchased: true);
    }

    public void RemovePlank(int plankID)
    {
        if (GetPlankDataByPlankID(plankID) is not { } data)
            return;
        Inventory.Instance.OrNone()?.RemoveItem(data);
        StopUseItemByItemID(data.itemID);
    }

    public int GetPlankPrice(int plankID) => GetPlankDataByPlankID(plankID)?.priceItem ?? 0;

    public int GetPlankHP(int plankID) => GetPlankDataByPlankID(plankID)?.plankHP ?? 0;

    /// <summary>A record may name a kind that the game doesn't have: then the first one serves.</summary>
    public Plank? GetCurrentPlankPrefab() =>
        (GetPlankDataByPlankID(currentPlankID) ?? GetPlankDataByPlankID((int)PlankItemType.Wooden_Rotten))?.prefab;

    public bool IsCurrentPlank(AbstractItemData data) => data is PlankItemData plank && (int)plank.plankID == currentPlankID;
}
