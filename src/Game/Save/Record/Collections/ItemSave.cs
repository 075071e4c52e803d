/*
 * Holds one item's count, quick slot, ownership and ammunition, and uploads itself after a change
 * under the place that the caller passes in. SetPurchased and SetCount skip the upload when the
 * value stays the same; the other setters upload each time.
 */
using Korvath.Records;

namespace Korvath;

/// <summary>What the player has of one item.</summary>
[Record]
public class ItemSave : CollectionRecord
{
    /// <summary>In place of a slot or of ammunition that was never saved.</summary>
    public const int None = -1;

    private int id;
    private int count;
    private int slot = None;
    private bool purchased;
    /// <summary>
    /// Starts at None and not at 0, since 0 is a real amount: an empty magazine that was saved.
    /// </summary>
    private int ammoInMag = None;
    private int ammoInPack = None;

    public ItemSave() { }

    public ItemSave(int id, int count, bool purchased) : this(id, count, None, purchased) { }

    public ItemSave(int id, int count, int slot, bool purchased)
    {
        this.id = id;
        this.count = count;
        this.slot = slot;
        this.purchased = purchased;
    }

    public override string PATH => "items/data/";

    public int ID => id;
    public int Count => count;
    public int Slot => slot;
    public bool Purchased => purchased;
    public int AmmoInMag => ammoInMag;
    public int AmmoInPack => ammoInPack;

    /// <summary>
    /// Also takes the item out of its quick slot, but leaves the saved ammunition as it is.
    /// </summary>
    public void SetItem(int index, int count, bool purchased)
    {
        this.purchased = purchased;
        this.count = count;
        slot = None;
        Upload(index);
    }

    public void SetPurchased(int index, bool purchased) => Set(ref this.purchased, purchased, index);

    public void SetCount(int index, int count) => Set(ref this.count, count, index);

    public void SetSlot(int index, int slot)
    {
        this.slot = slot;
        Upload(index);
    }

    public void SetAmmoInMag(int index, int count)
    {
        ammoInMag = count;
        Upload(index);
    }

    public void SetAmmoInPack(int index, int count)
    {
        // Once the pack is saved the magazine counts as saved too. With neither saved yet, a pack
        // of 30 gives 0 in the magazine and 30 in the pack.
        if (ammoInMag == None)
            ammoInMag = 0;
        ammoInPack = count;
        Upload(index);
    }
}
