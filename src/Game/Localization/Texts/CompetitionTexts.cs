namespace Korvath;

public static partial class MultiLanguages
{
    public static string REMAINING_TIME => Text();
    public static string TOURNAMENT_END => Text();
    public static string REMAINING_TIME_START => Text();
    public static string TOURNAMENT_WITH_NEXT_RUN => Text();
    public static string TOURNAMENT => Text();
    public static string PLACE => Text();
    public static string SCORE => Text();
    public static string RATING => Text();
    public static string RATING_DESC => Text();
    public static string MINI_RATING_DESC => Text();
    public static string FIRST_PLACE => Text();
    public static string SCORE_ROGUELIKE_LOCATION => Text();
    public static string SCORE_ROGUELIKE_GAME => Text();
    public static string TOURNAMENT_ROGUELIKE_STATS => Text();
    public static string CONFIRMATION_TOURNAMENT => Text();

    public static string RACE => Text();
    public static string RACE_INFO => Text();
    public static string RACE_START => Text();
    public static string TIME => Text();
    public static string ATTEMPTS => Text();
    public static string YOUR_PLACE => Text();
    public static string FINISH_RACE_MESSAGE => Text();
    public static string START => Text();
    public static string RACE_WINER => Text();
    public static string RACE_PLACE => Text();
    public static string CONFIRMATION_RACE => Text();
    public static string RACE_PRIZES => Text();
    public static string FREE_RACE => Text();

    public static string NEWBIE_LEAGUE => Text();
    public static string MERCENARY_LEAGUE => Text();
    public static string PROFESSIONAL_LEAGUE => Text();
    public static string CHALLENGER_LEAGUE => Text();
    public static string MASTER_LEAGUE => Text();
    public static string GRANDMASTER_LEAGUE => Text();
    public static string LEGEND_LEAGUE => Text();
    public static string LEAGUE_PROMOTION => Text();
    public static string LEAGUE_DEMOTION => Text();

    public static string AWARDS => Text();
    public static string CUP => Text();
    public static string MEDAL => Text();
    public static string TOURNAMENT_EASY_CUP => Text();
    public static string TOURNAMENT_HARD_CUP => Text();
    public static string RACE_EASY_CUP => Text();
    public static string RACE_HARD_CUP => Text();
    public static string LEAGUE_CUP => Text();
    public static string FIRST_LEAGUE_CUP => Text();
}
