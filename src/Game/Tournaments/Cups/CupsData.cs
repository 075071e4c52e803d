namespace Korvath;

/// <summary>All cups that there are.</summary>
public class CupsData : DataAsset
{
    public List<AbstractCup> allCups = [];

    public AbstractCup? GetCup(int id) => allCups.Find(cup => cup.ID == id);

    /// <summary>Counts a contest for one kind of cup, and marks those that it has earned.</summary>
    public void UpdateParams<T>(bool statusGame) where T : AbstractCup
    {
        var cups = allCups.OfType<T>().ToList();
        cups.FirstOrDefault()?.UpdateParams(statusGame);
        cups.ForEach(static cup => cup.CheckCollect());
    }
}
