namespace Korvath;

public static partial class MultiLanguages
{
    public static string DAILY_QUEST => Text();
    public static string DAILY_QUEST_PASSED => Text();
    public static string PASSED => Text();
    public static string MISSIONS => Text();
    public static string OPENS_YESTERDAY => Text();
    public static string ADVENTURE => Text();
    public static string FREE_PLAY => Text();

    public static string COOLNESS => Text();
    public static string STYLE => Text();

    public static string BRUTAL => Text();
    public static string BUBBLE_HEAD => Text();
    public static string DRUNK => Text();
    public static string NARK => Text();
    public static string QUICK_DAILY => Text();
    public static string ACTION_DAILY => Text();
    public static string COMEDY_DAILY => Text();
    public static string HORROR_DAILY => Text();
    public static string THRILLER_DAILY => Text();
    public static string MIX => Text();
    public static string SLOW => Text();
    public static string SPECIAL => Text();
    public static string SCENARIO => Text();
}
