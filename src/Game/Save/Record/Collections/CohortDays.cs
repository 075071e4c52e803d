using Korvath.Storage;

namespace Korvath;

/// <summary>The calendar days on which the player has played.</summary>
[Record]
public class CohortDays : Records.DataCollection<string>
{
    public override string PATH => "cohortDays/data/";

    /// <summary>Counts today too and answers how many days there are.</summary>
    public int GetCohortDay()
    {
        var today = DateTime.SpecifyKind(InternetChecker.currentDateTime.Date, DateTimeKind.Unspecified);
        var days = GetValue();
        if (!days.Contains(today))
        {
            days.Add(today);
            SetValue(days);
            PlayerDataManager.Data.MarkCloudIncomplete();
        }
        return days.Count;
    }

    public List<DateTime> GetValue()
    {
        var days = new List<DateTime>();
        foreach (var text in data)
            if (PackedDate.TryRead(text, out var day))
                days.Add(day);
        return days;
    }

    public void SetValue(List<DateTime> days) => data = days.ConvertAll(PackedDate.Write);
}
