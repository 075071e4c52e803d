namespace Korvath;

public static partial class MultiLanguages
{
    public static string DAYS_1 => Text();
    public static string DAYS_2_4 => Text();
    public static string DAYS => Text();
    public static string HOURS_1 => Text();
    public static string HOURS_2_4 => Text();
    public static string HOURS => Text();
    public static string MINUTES_1 => Text();
    public static string MINUTES_2_4 => Text();
    public static string MINUTES => Text();
    public static string SECONDS_1 => Text();
    public static string SECONDS_2_4 => Text();
    public static string SECONDS => Text();

    public static string DAYS_REDUCTION => Text();
    public static string HOURS_REDUCTION => Text();
    public static string MINUTES_REDUCTION => Text();
    public static string SECONDS_REDUCTION => Text();
}
