using System.Globalization;

namespace Korvath.Storage;

/// <summary>A date as a whole number in decimal text: its ticks, and its kind in the two top bits.</summary>
public static class PackedDate
{
    private const long Ticks = 0x3FFF_FFFF_FFFF_FFFF;
    private const long Universal = 1L << 62;
    private const long Local = 1L << 63;

    public static string Write(DateTime date) => Pack(date).ToString(CultureInfo.InvariantCulture);

    /// <summary>False for a text that is no packed date.</summary>
    public static bool TryRead(string? text, out DateTime date)
    {
        date = default;
        return long.TryParse(text, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out var packed) && TryUnpack(packed, out date);
    }

    private static long Pack(DateTime date) => date.Kind switch
    {
        DateTimeKind.Local => ((date.Ticks - TimeZoneInfo.Local.GetUtcOffset(date).Ticks) & Ticks) | Local,
        DateTimeKind.Utc => date.Ticks | Universal,
        _ => date.Ticks,
    };

    private static bool TryUnpack(long packed, out DateTime date)
    {
        date = default;
        var ticks = packed & Ticks;
        if (packed < 0)
        {
            // Close to the year 1 the universal time of a local date lies before the calendar's start.
            if (ticks > Ticks - TimeSpan.TicksPerDay)
                ticks -= Ticks + 1;
            ticks += TimeZoneInfo.Local.GetUtcOffset(new DateTime(Math.Clamp(ticks, 0, DateTime.MaxValue.Ticks), DateTimeKind.Utc)).Ticks;
        }
        if (ticks < 0 || ticks > DateTime.MaxValue.Ticks)
            return false;
        date = new DateTime(ticks, packed < 0 ? DateTimeKind.Local : (packed & Universal) != 0 ? DateTimeKind.Utc : DateTimeKind.Unspecified);
        return true;
    }
}
