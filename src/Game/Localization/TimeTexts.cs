using System.Globalization;

namespace Korvath;

public static partial class AppUtilities
{
    /// <summary>The typographic quotes are part of stored dates, not quoting marks.</summary>
    public const string DatePattern = "yyyy’-‘MM’-‘dd’T’HH’:’mm’:’ss";

    /// <summary>Count and word of the largest whole unit: "2 Days".</summary>
    public static string GetTimeWord(int seconds)
    {
        var (count, key) = seconds switch
        {
            >= 86400 => (seconds / 86400, "DAYS"),
            >= 3600 => (seconds / 3600, "HOURS"),
            >= 60 => (seconds / 60, "MINUTES"),
            _ => (seconds, "SECONDS"),
        };
        return $"{count} {Localization.Instance.GetTextByKey(GetTimeWordTail(key, count))}";
    }

    /// <summary>The key with the tail of the plural form that the present language wants.</summary>
    public static string GetTimeWordTail(string body, int count)
    {
        var form = count;
        if (MultiLanguages.Language == "ru")
            form = count % 100 is > 10 and < 20 || count % 10 == 0 ? 5 : count % 10;
        return form switch
        {
            <= 1 => body + "_1",
            <= 4 => body + "_2_4",
            _ => body,
        };
    }

    /// <summary>The two largest units, or the seconds alone: "1h. 2m.".</summary>
    public static string GetTimeWordShort(int secondsTotal)
    {
        var time = TimeSpan.FromSeconds(secondsTotal);
        var text = time switch
        {
            { Days: >= 1 } => Pair(time.Days, "DAYS_REDUCTION", time.Hours, "HOURS_REDUCTION"),
            { Hours: >= 1 } => Pair(time.Hours, "HOURS_REDUCTION", time.Minutes, "MINUTES_REDUCTION"),
            { Minutes: >= 1 } => Pair(time.Minutes, "MINUTES_REDUCTION", time.Seconds, "SECONDS_REDUCTION"),
            _ => $"{time.Seconds}{Localization.Instance.GetTextByKey("SECONDS_REDUCTION")}",
        };
        return text.ToLowerInvariant();

        static string Pair(int large, string largeKey, int small, string smallKey) =>
            $"{large}{Localization.Instance.GetTextByKey(largeKey)} {small}{Localization.Instance.GetTextByKey(smallKey)}";
    }

    /// <summary>"01:02:05", with a field for days from one day up.</summary>
    public static string GetTimeDigital(int seconds)
    {
        var time = TimeSpan.FromSeconds(seconds);
        return time.Days >= 1
            ? $"{time.Days:D2}:{time.Hours:D2}:{time.Minutes:D2}:{time.Seconds:D2}"
            : $"{time.Hours:D2}:{time.Minutes:D2}:{time.Seconds:D2}";
    }

    /// <summary>For what lasts for days: words from one day on.</summary>
    public static string GetTimeOfSale(int seconds) => seconds >= 86400 ? Localization.Capitals(GetTimeWord(seconds)) : GetTimeDigital(seconds);

    /// <summary>"05:09", from an hour on "2:05:09".</summary>
    public static string GetTimeLeft(int seconds) => seconds >= 3600
        ? string.Create(CultureInfo.InvariantCulture, $"{seconds / 3600}:{seconds / 60 % 60:00}:{seconds % 60:00}")
        : string.Create(CultureInfo.InvariantCulture, $"{seconds / 60:00}:{seconds % 60:00}");

    public static string FormatMoneyToString(int moneyCount) =>
        moneyCount == 0 ? "0" : moneyCount.ToString("#,#", CultureInfo.InvariantCulture);

    public static string ConvertDateToString(DateTime dateTime) => dateTime.ToString(DatePattern, CultureInfo.InvariantCulture);

    /// <summary>Puts a number into a text's "#&amp;#" marks.</summary>
    public static string AddValueToString(string s, int value) =>
        s.Replace("#&#", value.ToString(CultureInfo.InvariantCulture));

    /// <summary>Puts a name into the "&amp;#&amp;" marks, then a number into the "#&amp;#" marks.</summary>
    public static string AddValueToString(string s, string name, int value) => AddValueToString(s.Replace("&#&", name), value);
}
