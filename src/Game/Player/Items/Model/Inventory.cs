namespace Korvath;

/// <summary>What the player owns and which of it lies in the quick slots.</summary>
public partial class Inventory : Component
{
    private const int NoItem = -1;
    private const int NoSlot = 0;

    public ItemsDataList itemsDataList;

    /// <summary>Every manager has been set up.</summary>
    [RunTime] public bool isLoaded;

    private List<AbstractItemData> _catalogue = [];
    private List<AbstractItemData> _owned = [];

    public static Inventory? Instance => SceneInstance<Inventory>.Get();

    /// <summary>The player is where weapons are lent without being owned.</summary>
    public static bool AreWeaponsLent => DailyMissionManager.Instance.OrNone()?.isDailyMissionNow == true
        || GameplayManager.Instance.OrNone()?.mission.OrNone() is RoguelikeMission or PrologueMission;

    private static Records.Items Saved => PlayerDataManager.Data.Items;

    private static bool IsSaveReady => PlayerDataManager.IsInitialize || !PlayerDataManager.Instance.Exists();

    /// <summary>False for what is no item of the game or owned already.</summary>
    public bool AddItem(AbstractItemData item)
    {
        if (!_catalogue.Contains(item) || _owned.Contains(item))
            return false;
        _owned.Add(item);
        item.BuyItem();
        item.onBuy.Raise();
        StopUsingWhatIsNotOwned();
        return true;
    }

    public void RemoveItem(AbstractItemData item)
    {
        if (item.consumableItem || !_owned.Remove(item))
            return;
        item.RemoveItem();
        RemoveItemFromShortcut(item.availableShortcut);
        StopUsingWhatIsNotOwned();
    }

    public bool IsItemPurchased(AbstractItemData item) => _owned.Contains(item);

    public bool AddItemCount(int itemID, int count)
    {
        if (ManagerOf(itemID) is not { } manager)
            return false;
        manager.AddItemCount(itemID, count);
        return true;
    }

    public void UseItemByID(int itemID)
    {
        if (IsKnown(itemID))
            ManagerOf(itemID)?.UseItemByItemID(itemID, purchased: true);
    }

    public void StopUseItemByID(int itemID)
    {
        if (IsKnown(itemID))
            ManagerOf(itemID)?.StopUseItemByItemID(itemID);
    }

    /// <summary>What may be used from a quick slot; below 1 for none.</summary>
    public int GetItemIDByShortcutID(int shortcutID)
    {
        var id = Saved.GetItemFromSlot(shortcutID);
        foreach (var item in _owned)
            if (item.itemID == id)
                return id;
        return AreWeaponsLent ? id : NoItem;
    }

    public WeaponItemData? GetCarriedWeapon(int shortcutID) => GetItemDataByItemID(GetItemIDByShortcutID(shortcutID)) as WeaponItemData;

    public AbstractItem? GetItemByShortcutID(int shortcutID) => GetItemByItemID(Saved.GetItemFromSlot(shortcutID));

    public void SetItemToShortcut(int shortcutID, int itemID, bool purchased) => Saved.SetItemToSlot(shortcutID, itemID, purchased);

    public void RemoveItemFromShortcut(int shortcutID) => Saved.SetItemToSlot(shortcutID, NoItem, purchased: false);

    /// <summary>It lies in a quick slot.</summary>
    public bool IsAtHand(AbstractItemData item) => Saved.GetItemFromSlot(item.availableShortcut) == item.itemID;

    public AbstractItem? GetItemByItemID(int itemID) => ManagerOf(itemID)?.GetItemByID(itemID);

    public List<AbstractItem> GetItemsByItemID(int itemID) => ManagerOf(itemID)?.GetItemsByID(itemID) ?? [];

    public AbstractItemData? GetItemDataByItemID(int itemID)
    {
        foreach (var item in _catalogue)
            if (item.itemID == itemID)
                return item;
        return null;
    }

    protected override void OnCreated() => _catalogue = itemsDataList.GetAll();

    /// <summary>By now every manager of the scene is known; the save may still be on its way.</summary>
    protected override void OnStarted() => StartRoutine(IESetUp());

    private IEnumerator<Wait> IESetUp()
    {
        if (!IsSaveReady)
            yield return Wait.Until(() => IsSaveReady);
        _owned = _catalogue.FindAll(item => item.consumableItem || item.IsItemPurchased());
        foreach (var item in itemsDataList.startItems)
            GiveAtStart(item);
        foreach (var manager in AbstractItemsManager.all.ToArray())
            manager.Init();
        isLoaded = true;
    }

    private void GiveAtStart(AbstractItemData item)
    {
        AddItem(item);
        if (item.availableShortcut == NoSlot)
            return;
        var isSlotFree = Saved.GetItemFromSlot(item.availableShortcut) < 1;
        if (item is not WeaponItemData || isSlotFree)
            SetItemToShortcut(item.availableShortcut, item.itemID, purchased: true);
    }

    private bool IsKnown(int itemID)
    {
        if (GetItemDataByItemID(itemID) is not null)
            return true;
        Log.Warning($"ERROR! NO ITEMS WITH itemID={itemID}", this);
        return false;
    }

    private static AbstractItemsManager? ManagerOf(int itemID)
    {
        foreach (var manager in AbstractItemsManager.all)
            if (manager.HasItem(itemID))
                return manager;
        return null;
    }

    /// <summary>One item of each manager at most is put away, and nothing that is lent.</summary>
    private static void StopUsingWhatIsNotOwned()
    {
        if (AreWeaponsLent)
            return;
        foreach (var manager in AbstractItemsManager.all.ToArray())
            manager.items.Find(item => item.Exists() && !item.IsItemPurchased()).OrNone()?.StopUseItem();
    }
}
