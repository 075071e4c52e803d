/*
 * Holds the state that each buildable part has in common, while CarSave and GunSave add only the
 * path under which they are uploaded. The id has no setter, as the collections find a part by it.
 * Each setter needs the part's current place in its list, because the upload path is made of PATH
 * and that place.
 */
using Korvath.Records;

namespace Korvath;

/// <summary>One part of something that the player builds in the base.</summary>
[Record]
public abstract class BuildSave : CollectionRecord
{
    private int id;
    private int count;
    private bool collected;
    private bool shown;

    protected BuildSave() { }

    protected BuildSave(int id, int count, bool collected, bool shown)
    {
        this.id = id;
        this.count = count;
        this.collected = collected;
        this.shown = shown;
    }

    public int ID => id;
    public int Count => count;
    public bool Collected => collected;

    /// <summary>The player has seen it built in.</summary>
    public bool Shown => shown;

    public void SetCount(int index, int value) => Set(ref count, value, index);

    public void SetCollected(int index, bool value) => Set(ref collected, value, index);

    public void SetShown(int index, bool value) => Set(ref shown, value, index);

    /// <summary>
    /// Copies everything but the id from another record of the same part. It compares first, so
    /// equal records cause no upload, and writes the fields directly, so that three changes cause
    /// one upload and not three.
    /// </summary>
    public void SetCar(int index, BuildSave other)
    {
        if (count == other.count && collected == other.collected && shown == other.shown)
            return;
        count = other.count;
        collected = other.collected;
        shown = other.shown;
        Upload(index);
    }
}

/// <summary>A part of the time machine.</summary>
[Record]
public class CarSave : BuildSave
{
    /// <summary>
    /// Leaves the fields at their defaults: id and count 0, neither collected nor shown.
    /// </summary>
    public CarSave() { }

    public CarSave(int id, int count, bool collected, bool shown) : base(id, count, collected, shown) { }

    public override string PATH => "progressCar/data/";
}

/// <summary>A part of the cannon.</summary>
[Record]
public class GunSave : BuildSave
{
    public GunSave() { }

    public GunSave(int id, int count, bool collected, bool shown) : base(id, count, collected, shown) { }

    public override string PATH => "progressGun/data/";
}
