namespace Korvath;

/// <summary>The parts of something that the player builds; a part's id is its place.</summary>
[Record]
public abstract class ProgressBuild<T> : Records.DataCollection<T> where T : BuildSave
{
    public override void Add(T value)
    {
        var index = data.FindIndex(part => part.ID == value.ID);
        if (index >= 0)
            data[index].SetCar(index, value);
        else
            base.Add(value);
    }

    public int GetCollectedBuildDetailsCount(int detailId) => this[detailId]?.Count ?? 0;

    public bool IsBuildDetailCollected(int detailId) => this[detailId]?.Collected == true;

    public bool IsBuildDetailShown(int detailId) => this[detailId]?.Shown == true;
}

/// <summary>The time machine.</summary>
[Record]
public class ProgressCar : ProgressBuild<CarSave>
{
    public override string PATH => "progressCar/data/";

    internal static ProgressCar OfNewPlayer() => new() { data = [new CarSave(0, 0, false, false)] };
}

/// <summary>The cannon.</summary>
[Record]
public class ProgressGun : ProgressBuild<GunSave>
{
    public override string PATH => "progressGun/data/";
}
