using System.Globalization;

namespace Korvath;

// How the time of contests is written.
public partial class TournamentMenu
{
    /// <summary>The time that is left, or until the next tournament.</summary>
    public static string GetRemainingText(Tournament? tournament) => tournament is null or { IsUnpaid: true } ? ""
        : TournamentManager.IsTournamentDue ? MultiLanguages.TOURNAMENT_WITH_NEXT_RUN
        : Localization.Fill(tournament.IsActive ? MultiLanguages.REMAINING_TIME : MultiLanguages.REMAINING_TIME_START,
            GetFormattedTime(TournamentManager.GetRemainingTimeTournament()).ToLowerInvariant());

    /// <summary>The two largest units.</summary>
    public static string GetFormattedTime(TimeSpan time) => time switch
    {
        { TotalDays: >= 1 } => $"{Write(time.Days, "DAYS")} {Write(time.Hours, "HOURS")}",
        { TotalHours: >= 1 } => $"{Write(time.Hours, "HOURS")} {Write(time.Minutes, "MINUTES")}",
        _ => $"{Write(time.Minutes, "MINUTES")} {Write(time.Seconds, "SECONDS")}",
    };

    /// <summary>The largest unit alone, down to minutes.</summary>
    public static string GetFormattedShortTime(TimeSpan time) => time switch
    {
        { TotalDays: >= 1 } => Write(time.Days, "DAYS"),
        { TotalHours: >= 1 } => Write(time.Hours, "HOURS"),
        _ => Write(time.Minutes, "MINUTES"),
    };

    private static string Write(int count, string unit) =>
        count.ToString(CultureInfo.InvariantCulture) + Localization.Instance.GetTextByKey(unit + "_REDUCTION");
}
