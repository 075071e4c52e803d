namespace Korvath;

/// <summary>How leagues are called and which emblem they have.</summary>
public static class LeagueNames
{
    public static string Of(League league) => Localization.Instance.GetTextByKey(league.ToString().ToUpperInvariant() + "_LEAGUE") ?? "";

    public static string EmblemOf(League league) => $"league_{(int)league + 1}";
}
