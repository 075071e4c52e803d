/*
 * Looks up item records by id or by quick slot and passes each change on to the record together
 * with its place, so that the record can upload itself. Both searches run through the list from
 * the start and answer with the first match. Setters for count and ownership create a missing
 * record, while those for ammunition leave the save as it is.
 */
namespace Korvath.Records;

/// <summary>Everything the player owns: weapons, planks, medkits, upgrades. What he carries in a run are <see cref="Korvath.Items"/>.</summary>
[Record]
public class Items : DataCollection<ItemSave>
{
    private const int LastWeaponID = 499;

    private int currentPlank;

    public override string PATH => "items/data/";

    /// <summary>The kind of plank that the player nails up.</summary>
    public int CurrentPlank { get => currentPlank; set => PlayerDataManager.Data.Change(ref currentPlank, value, "items/currentPlank"); }

    /// <summary>
    /// Keeps one record for each id. A known item takes over count and ownership, not the slot of
    /// the new value: SetItem empties its slot.
    /// </summary>
    public override void Add(ItemSave value)
    {
        if (Find(value.ID, out var index) is { } item)
            item.SetItem(index, value.Count, value.Purchased);
        else
            base.Add(value);
    }

    /// <summary>Without a record it answers with a new one that isn't part of the save.</summary>
    public ItemSave GetItem(int id) => Find(id, out _) ?? new ItemSave(id, 1, false);

    public bool IsItemPurchased(int id) => Find(id, out _)?.Purchased == true;

    public void SetItemPurchased(int id, bool value)
    {
        if (Find(id, out var index) is { } item)
            item.SetPurchased(index, value);
        else
            Add(new ItemSave(id, 1, value));
    }

    public int GetItemsCount(int id, int startCount = 0) => Find(id, out _)?.Count ?? startCount;

    /// <summary>
    /// A record that is first made here counts as purchased, unlike the one that GetItem makes up.
    /// </summary>
    public void SetItemsCount(int id, int count)
    {
        if (Find(id, out var index) is { } item)
            item.SetCount(index, count);
        else
            Add(new ItemSave(id, count, true));
    }

    /// <summary>
    /// The start count matters only without a record: start 5 and add 2 store 7, but with 3 on
    /// record the result is 5. Nothing stops the sum from going below 0.
    /// </summary>
    public void AddItemsCount(int id, int addCount, int startCount = 0) => SetItemsCount(id, GetItemsCount(id, startCount) + addCount);

    /// <summary>0 for an empty slot.</summary>
    public int GetItemFromSlot(int slotId) => FindSlot(slotId, out _)?.ID ?? 0;

    /// <summary>Puts an item into a quick slot in place of what was there; -1 only empties the slot.</summary>
    public void SetItemToSlot(int slotId, int itemId, bool purchased)
    {
        // Has to come before the new item is put in; otherwise two records could claim the slot
        // and the search would find whichever comes first.
        FindSlot(slotId, out var present)?.SetSlot(present, ItemSave.None);
        // An item has a single slot field, so putting it here also takes it out of its former
        // slot. The purchased flag is used only for a new record.
        if (Find(itemId, out var index) is { } item)
            item.SetSlot(index, slotId);
        else if (itemId != -1)
            Add(new ItemSave(itemId, 1, slotId, purchased));
    }

    public bool HasSavedAmmoInMag(int itemId) => Find(itemId, out _) is { AmmoInMag: not ItemSave.None };

    /// <summary>
    /// Gives 0 without a record but -1 for a record whose magazine was never saved;
    /// HasSavedAmmoInMag tells these apart.
    /// </summary>
    public int GetCurrentAmmoInMag(int itemId) => Find(itemId, out _)?.AmmoInMag ?? 0;

    /// <summary>
    /// The search runs before the arguments are read, so the index is already set when the record
    /// gets it.
    /// </summary>
    public void SetCurrentAmmoInMag(int itemId, int count) => Find(itemId, out var index)?.SetAmmoInMag(index, count);

    public bool HasSavedAmmoInPack(int itemId) => Find(itemId, out _) is { AmmoInPack: not ItemSave.None };

    public int GetCurrentAmmoInPack(int itemId) => Find(itemId, out _)?.AmmoInPack ?? 0;

    public void SetCurrentAmmoInPack(int itemId, int count) => Find(itemId, out var index)?.SetAmmoInPack(index, count);

    /// <summary>
    /// An amount that was never saved is -1 and must not lower the sum: 12 in the magazine and no
    /// saved pack give 12, not 11.
    /// </summary>
    public int GetAllAmmoInPack(int itemId) =>
        Find(itemId, out _) is { } item ? Math.Max(0, item.AmmoInMag) + Math.Max(0, item.AmmoInPack) : 0;

    public void RemoveItem(int itemId)
    {
        if (Find(itemId, out var index) is null)
            return;
        data.RemoveAt(index);
        // Removing an entry moves all later ones up by one place, so their paths no longer fit;
        // the whole collection is uploaded instead of one record.
        PlayerDataManager.Data.AddUploadData("items/", Json.Write(this));
    }

    public int[] GetOpenedWeapon() => WeaponIDs(purchased: true);

    public int[] GetCloseWeapon() => WeaponIDs(purchased: false);

    /// <summary>
    /// Only ids from 1 to 499 count as weapons; other items in the same list are left out. The
    /// order is that of the list.
    /// </summary>
    private int[] WeaponIDs(bool purchased) =>
        data.Where(item => item.ID is >= 1 and <= LastWeaponID && item.Purchased == purchased).Select(item => item.ID).ToArray();

    private ItemSave? Find(int id, out int index)
    {
        for (index = 0; index < data.Count; index++)
            if (data[index].ID == id)
                return data[index];
        return null;
    }

    private ItemSave? FindSlot(int slotId, out int index)
    {
        for (index = 0; index < data.Count; index++)
            if (data[index].Slot == slotId)
                return data[index];
        return null;
    }
}
