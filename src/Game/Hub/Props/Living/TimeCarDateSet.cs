using System.Globalization;

namespace Korvath;

/// <summary>The three dates of the time machine: where it goes, where it is, where it was.</summary>
public class TimeCarDateSet : Component
{
    public TimeCarDateRow Row1Destination = new();
    public TimeCarDateRow Row2Present = new();
    public TimeCarDateRow Row3Last = new();
    public PrologueDatesSO PrologueDatesAsset;

    /// <summary>The first minutes of the story lead to the player's own day.</summary>
    public void SetPrologueTime()
    {
        var now = Device.UtcNow.ToLocalTime();
        Row1Destination.Show(new TimeCarDateRowString
        {
            Month = InsertWhiteSpaces(now.ToString("MMM", CultureInfo.InvariantCulture).ToUpperInvariant()),
            Day = InsertWhiteSpaces(now.ToString("dd", CultureInfo.InvariantCulture)),
            Year = InsertWhiteSpaces(now.ToString("yyyy", CultureInfo.InvariantCulture)),
            Hour = InsertWhiteSpaces(now.ToString("HH", CultureInfo.InvariantCulture)),
            Minute = InsertWhiteSpaces(now.ToString("mm", CultureInfo.InvariantCulture)),
        });
        Row2Present.Show(PrologueDatesAsset.PresentTime);
        Row3Last.Show(PrologueDatesAsset.LastTime);
    }

    /// <summary>Each character stands in a field of its own.</summary>
    public static string InsertWhiteSpaces(string text) => string.Join(' ', text.AsEnumerable());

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
