namespace Korvath;

/// <summary>The bar of quick slots: what lies in them, how much is left, and which weapon is in hand.</summary>
public class ShortcutManager : Component
{
    private const float _maxTime = 0.2f;

    /// <summary>In the order of their slots: pick-ups find a button by its place.</summary>
    public List<ShortcutViewItem> shortcutsList = [];
    [Optional] public CountAddText? countAddPrefab;

    private Pace _updates;

    public static ShortcutManager? Instance => SceneInstance<ShortcutManager>.Get();

    public void UpdateShortcuts()
    {
        SetShortCuts();
        UpdateView();
    }

    public void SetShortCuts()
    {
        var inventory = Inventory.Instance.OrNone();
        foreach (var shortcut in shortcutsList)
            shortcut.currentItem = inventory?.GetItemByShortcutID(shortcut.ID);
    }

    public void UpdateView()
    {
        foreach (var shortcut in shortcutsList)
        {
            shortcut.SetShortcutState(shortcut.currentItem.OrNone() is { IsActiveAndEnabled: true });
            shortcut.UpdateView();
        }
    }

    /// <summary>Uses what lies there. Of a group only one thing can be in use.</summary>
    public void OnShortcutClicked(ShortcutViewItem clicked)
    {
        SetShortCuts(); // a weapon may have been built anew since the last look
        if (!clicked.currentItem.Exists() || Inventory.Instance.OrNone() is not { } inventory)
            return;
        if (!clicked.selectable)
        {
            inventory.UseItemByID(clicked.currentItem.itemData.itemID);
            return;
        }
        foreach (var shortcut in shortcutsList)
        {
            if (shortcut.groupID != clicked.groupID || !shortcut.currentItem.Exists())
                continue;
            if (shortcut == clicked)
                inventory.UseItemByID(shortcut.currentItem.itemData.itemID);
            else
                inventory.StopUseItemByID(shortcut.currentItem.itemData.itemID);
        }
        UpdateView();
    }

    public void SetActiveWeapon(AbstractItemData item)
    {
        SetShortCuts();
        if (shortcutsList.Find(shortcut => shortcut.currentItem.OrNone()?.itemData.itemID == item.itemID) is { } found)
            OnShortcutClicked(found);
    }

    /// <summary>Takes a weapon in hand that lies so many places further in the bar, or before. Behind the last comes the first.
    /// Who has a button of its own for the grenades goes past them, and from them back to what he held before.</summary>
    public void Step(int way, bool passesGrenades = false)
    {
        var weapons = shortcutsList.FindAll(shortcut => shortcut.selectable && shortcut.currentItem.Exists() && !shortcut.IsLastThrown
            && !(passesGrenades && shortcut.currentItem is ThrowingWeapon));
        if (passesGrenades && WeaponItemsManager.Instance.OrNone() is { currentWeaponItem: ThrowingWeapon } arsenal)
        {
            (weapons.Find(shortcut => shortcut.ID == arsenal.slotBefore) ?? weapons.FirstOrDefault())?.Press();
            return;
        }
        if (weapons.Count < 2)
            return;
        var present = weapons.FindIndex(shortcut => shortcut.isSelectedNow);
        weapons[((present + way) % weapons.Count + weapons.Count) % weapons.Count].Press();
    }

    public bool IsItemInSlot(AbstractItem item) => shortcutsList.Exists(shortcut => shortcut.currentItem == item);

    public bool IsItemInSlot(AbstractItemData item) => shortcutsList.Exists(shortcut => shortcut.currentItem.OrNone()?.itemData == item);

    public bool IsSlotEmpty(int shortcutID) => shortcutsList.Find(shortcut => shortcut.ID == shortcutID) is { } found && !found.currentItem.Exists();

    /// <summary>Lets a text rise from a button; nothing where there is no such button.</summary>
    public void SpawnCountTextAdd(int index, string text)
    {
        if (!countAddPrefab.Exists() || index < 0 || index >= shortcutsList.Count)
            return;
        var added = Copy(countAddPrefab, Transform);
        added.Transform.Position = shortcutsList[index].Transform.Position;
        added.Init(text);
    }

    protected override void OnEnabled() => ShortcutViewItem.onClick.Add(OnShortcutClicked);

    protected override void OnDisabled() => ShortcutViewItem.onClick.Remove(OnShortcutClicked);

    protected override void OnUpdate()
    {
        if (!_updates.IsDue(_maxTime))
            return;
        UpdateShortcuts();
    }

    /// <summary>What the hands fire is counted beside the bar, too, and both numbers change in the same frame.</summary>
    protected override void OnLateUpdate() => shortcutsList.Find(static shortcut => shortcut.isSelectedNow)?.UpdateCount();
}
