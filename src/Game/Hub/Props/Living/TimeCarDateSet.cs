using System.Globalization;

namespace Korvath;

/// <summary>The three dates of the time machine: where it goes, where it is, where it was.</summary>
public class TimeCarDateSet : Component
{
    private const int HoursOfHistory = 24 * 365 * 1800;

    public TimeCarDateRow Row1Destination = new();
    public TimeCarDateRow Row2Present = new();
    public TimeCarDateRow Row3Last = new();
    public PrologueDatesSO PrologueDatesAsset;

    private static readonly DateTime FirstYear = new(1000, 1, 1, 0, 17, 0);

    private Routine? _search;

    /// <summary>Shows where it is and was. Where it goes still has to be found.</summary>
    public void ShowPresent()
    {
        Row2Present.Show(PrologueDatesAsset.PresentTime);
        Row3Last.Show(PrologueDatesAsset.LastTime);
    }

    public void SeekDestination()
    {
        ShowPresent();
        _search = StartRoutine(Seek());
    }

    /// <summary>The first minutes of the story lead to the player's own day.</summary>
    public void SetPrologueTime()
    {
        StopRoutine(_search);
        ShowPresent();
        Row1Destination.Show(Write(Device.UtcNow.ToLocalTime()));
    }

    /// <summary>Each character stands in a field of its own.</summary>
    public static string InsertWhiteSpaces(string text) => string.Join(' ', text.AsEnumerable());

    private IEnumerator<Wait> Seek()
    {
        while (true)
        {
            Row1Destination.Show(Write(FirstYear.AddHours(Chance.Range(0, HoursOfHistory))));
            yield return Wait.Seconds(0.06f);
        }
    }

    private static TimeCarDateRowString Write(DateTime date)
    {
        string Part(string format) => InsertWhiteSpaces(date.ToString(format, CultureInfo.InvariantCulture).ToUpperInvariant());
        return new TimeCarDateRowString { Month = Part("MMM"), Day = Part("dd"), Year = Part("yyyy"), Hour = Part("HH"), Minute = Part("mm") };
    }

    public class TimeCarDateRow
    {
        public WorldText Month;
        public WorldText Day;
        public WorldText Year;
        public WorldText Hour;
        public WorldText Minute;

        public void Show(TimeCarDateRowString date) =>
            (Month.Content, Day.Content, Year.Content, Hour.Content, Minute.Content) = (date.Month, date.Day, date.Year, date.Hour, date.Minute);
    }
}

/// <summary>The dates that the time machine shows when the story begins.</summary>
public class PrologueDatesSO : DataAsset
{
    public TimeCarDateRowString PresentTime = new();
    public TimeCarDateRowString LastTime = new();
}

public class TimeCarDateRowString
{
    public string Month = "";
    public string Day = "";
    public string Year = "";
    public string Hour = "";
    public string Minute = "";
}
