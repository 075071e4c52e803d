namespace Korvath;

public partial class SaveData
{
    /// <summary>When the record was last saved; the year 1 for a text that is no date.</summary>
    public DateTime LastSaveDate => Parse(date, nameof(LastSaveDate));

    /// <summary>The trusted clock as the record would store it.</summary>
    public string GetDate() => SaveDate.Now;

    /// <summary>Always later than before, also where the clock is behind: otherwise an older copy would look newer.
    /// A clock that has lost its date may say 2000, by which the record would count as never saved.</summary>
    public void SetDate()
    {
        var now = InternetChecker.currentDateTime;
        var last = SaveDate.TryParse(date, out var saved) && saved > SaveDate.EmptyLimit ? saved : SaveDate.EmptyLimit;
        if (now < last.AddSeconds(1))
            now = last.AddSeconds(1);
        Write(now);
    }

    /// <summary>Earlier versions stored such a clock's own date. It becomes the first that counts, for nobody knows when it was.</summary>
    internal void MendDate()
    {
        if (SaveDate.TryParse(date, out var saved) && saved > SaveDate.Never && saved <= SaveDate.EmptyLimit)
            Write(SaveDate.EmptyLimit.AddSeconds(1));
    }

    public DateTime GetLastDailyReward() =>
        string.IsNullOrEmpty(lastDailyReward) ? DateTime.MinValue : Parse(lastDailyReward, "GetLastDailyReward()");

    public void SetLastDailyReward(DateTime time)
    {
        lastDailyReward = AppUtilities.ConvertDateToString(time);
        AddUploadData("lastDailyReward", GetJson(lastDailyReward));
    }

    /// <summary>True for a record that was never saved. A date that can't be read is rewritten as the year 1.</summary>
    public bool MinValueDate()
    {
        if (date == "")
            return true;
        var saved = Parse(date, "MinValueDate()");
        date = AppUtilities.ConvertDateToString(saved);
        return saved <= SaveDate.EmptyLimit;
    }

    private void Write(DateTime saved)
    {
        date = AppUtilities.ConvertDateToString(saved);
        AddUploadData("date", GetJson(date));
    }

    private static DateTime Parse(string text, string asker)
    {
        if (SaveDate.TryParse(text, out var parsed))
            return parsed;
        Log.Warning($"SaveData.{asker} ERROR: date is invalid = {text}");
        return DateTime.MinValue;
    }
}
