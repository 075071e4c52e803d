namespace Korvath;

/// <summary>A cup or medal. It is earned in a contest, and collected when the player sees it appear on the shelf.</summary>
public abstract class AbstractCup : DataAsset
{
    /// <summary>Its place on the shelf and in the save.</summary>
    public int id;

    /// <summary>So many wins, or the league that has to be reached.</summary>
    public int value;

    public int ID => id;
    public int Value => value;

    /// <summary>Earned, and not shown yet.</summary>
    public bool IsTempCollected => PlayerLocalDataController.Instance.GetCupTempCollected(id);

    public bool IsUnlock => Saved.IsCollected(id);

    protected static CupsRoguelike Saved => PlayerDataManager.Data.RoguelikeData.Cups;

    protected abstract bool IsEarned { get; }

    /// <summary>Counts a contest that is over; once for all cups of a kind.</summary>
    public abstract void UpdateParams(bool statusGame);

    public abstract string GetDescription();

    public abstract string GetName();

    public void CheckCollect()
    {
        if (!IsUnlock && IsEarned)
            OnTempCollected();
    }

    public void OnTempCollected() => PlayerLocalDataController.Instance.SetCupTempCollect(id, true);

    public void Unlock()
    {
        Saved.SetCollected(id, true);
        PlayerLocalDataController.Instance.SetCupTempCollect(id, false);
        PlayerDataManager.Save();
    }

    /// <summary>What Russian adds to the word for "times".</summary>
    public static string GetEnding(int value) => MultiLanguages.Language == "ru" && value is 2 or 3 or 4 ? "a" : "";

    protected string Describe(string text) => Localization.Fill(text, value, GetEnding(value));
}
