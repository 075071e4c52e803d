namespace Korvath;

// Events about transfers, for whoever wants to know how long they take.
public partial class DLC_Manager
{
    private static readonly (float Most, string Name)[] ConfigTimes =
    [
        (100, " < 100 ms."), .. Enumerable.Range(1, 9).Select(static step => ((step + 1) * 100f, $" = {step * 100} - {(step + 1) * 100} ms.")),
        (float.PositiveInfinity, " > 1000 ms."),
    ];

    private static readonly (float Most, string Name)[] AssetTimes =
    [
        (5000, " < 5 s."), (10000, " = 6 - 10 s."), (20000, " = 11 - 20 s."), (30000, " = 21 - 30 s."), (60000, " = 31 - 60 s."),
        (120000, " = 61 - 120 s."), (float.PositiveInfinity, " > 120 s."),
    ];

    public static string GetAnalyticsInternetFlag => InternetChecker.internetOn ? "Internet_On" : "Internet_Off";

    public static void SendAnalytics(string message, bool checkInternet)
    {
        if (!checkInternet || InternetChecker.internetOn)
            UniversalEventManager.Instance.OrNone()?.AddEvent(message);
    }

    public static void SendDownloadConfigAnalytics(string fileName, float milliseconds) =>
        SendAnalytics($"DLC: Download Config: {fileName}.DownloadTime{RangeOf(milliseconds, ConfigTimes)}", checkInternet: false);

    public static void SendDownloadDlcAnalytics(string fileName, float milliseconds) =>
        SendAnalytics($"DLC: Download Asset: {fileName}.DownloadTime{GetAssetTime(milliseconds)}", checkInternet: false);

    internal static string GetAssetTime(float milliseconds) => RangeOf(milliseconds, AssetTimes);

    /// <summary>A bound belongs to the lower range; what is no number has none.</summary>
    private static string RangeOf(float milliseconds, (float Most, string Name)[] ranges) =>
        Array.Find(ranges, range => milliseconds <= range.Most).Name ?? "";
}
