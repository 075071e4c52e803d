using System.Globalization;

namespace Korvath;

/// <summary>Dates as the save record holds them.</summary>
internal static class SaveDate
{
    /// <summary>Up to here a record counts as never saved.</summary>
    public static readonly DateTime EmptyLimit = new(2007, 1, 1, 0, 0, 0, DateTimeKind.Utc);

    /// <summary>That of a new record.</summary>
    public static readonly DateTime Never = new(1901, 1, 1, 0, 0, 0, DateTimeKind.Utc);

    public static string Now => AppUtilities.ConvertDateToString(InternetChecker.currentDateTime);

    public static bool TryParse(string text, out DateTime date) =>
        DateTime.TryParseExact(text, AppUtilities.DatePattern, CultureInfo.InvariantCulture, DateTimeStyles.AssumeUniversal | DateTimeStyles.AdjustToUniversal, out date);
}
