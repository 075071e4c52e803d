/*
 * Tracks the parts of the two things that can be built, with the shared logic in ProgressBuild and
 * only the path and the record's type in ProgressCar and ProgressGun. The interface lets callers
 * work with either without knowing the record type. Each query goes through IndexOf and then the
 * list's indexer, which gives null for a missing part, so an unknown part counts as 0, not
 * collected and not shown.
 */
namespace Korvath;

/// <summary>How far the player is with something that he builds.</summary>
public interface IProgressBuild
{
    int GetCollectedBuildDetailsCount(int detailId);

    bool IsBuildDetailCollected(int detailId);

    bool IsBuildDetailShown(int detailId);

    void SetBuildDetailCollected(int detailId);

    void SetBuildDetailShown(int detailId);
}

/// <summary>The parts of something that the player builds; a part's id is its place.</summary>
[Record]
public abstract class ProgressBuild<T> : Records.DataCollection<T>, IProgressBuild where T : BuildSave
{
    public override void Add(T value)
    {
        // Keeps one record for each id; a known part takes over the new values with at most one
        // upload.
        var index = data.FindIndex(part => part.ID == value.ID);
        if (index >= 0)
            data[index].SetCar(index, value);
        else
            base.Add(value);
    }

    public int GetCollectedBuildDetailsCount(int detailId) => this[IndexOf(detailId)]?.Count ?? 0;

    public bool IsBuildDetailCollected(int detailId) => this[IndexOf(detailId)]?.Collected == true;

    public bool IsBuildDetailShown(int detailId) => this[IndexOf(detailId)]?.Shown == true;

    public void SetBuildDetailCollected(int detailId)
    {
        // A missing part is created with a count of 1. For a part on record only the flag changes,
        // not its count.
        if (this[IndexOf(detailId)] is { } part)
            part.SetCollected(IndexOf(detailId), true);
        else
            Add(Create(detailId, isCollected: true, isShown: false));
    }

    public void SetBuildDetailShown(int detailId)
    {
        if (this[IndexOf(detailId)] is { } part)
            part.SetShown(IndexOf(detailId), true);
        else
            Add(Create(detailId, isCollected: false, isShown: true));
    }

    /// <summary>
    /// The base class can't construct a T with arguments itself, so each subclass does it.
    /// </summary>
    protected abstract T Create(int id, bool isCollected, bool isShown);

    /// <summary>A damaged record may hold them in another order; no part is ever taken for another.</summary>
    private int IndexOf(int detailId)
    {
        var index = data.FindIndex(part => part.ID == detailId);
        if (index >= 0 && index != detailId)
            Log.Warning($"{GetType().Name} holds part {detailId} at place {index}.");
        // The list's length stands for not found, because the indexer answers null there, while -1
        // would make it throw. In a list of 3 parts an unknown id gives 3.
        return index >= 0 ? index : data.Count;
    }
}

/// <summary>The time machine.</summary>
[Record]
public class ProgressCar : ProgressBuild<CarSave>
{
    public override string PATH => "progressCar/data/";

    protected override CarSave Create(int id, bool isCollected, bool isShown) => new(id, 1, isCollected, isShown);

    /// <summary>
    /// Begins with part 0 at count 0. The list is set directly, so nothing is uploaded.
    /// </summary>
    internal static ProgressCar OfNewPlayer() => new() { data = [new CarSave(0, 0, false, false)] };
}

/// <summary>The cannon.</summary>
[Record]
public class ProgressGun : ProgressBuild<GunSave>
{
    public override string PATH => "progressGun/data/";

    protected override GunSave Create(int id, bool isCollected, bool isShown) => new(id, 1, isCollected, isShown);
}
