namespace Korvath;

/// <summary>Tells the trackers what the player buys, and how far he is then.</summary>
internal static class ShopReports
{
    public static int LastCompletedLevel => LocationManager.Instance.OrNone()?.GetSerialNumberOfLastCompletedLevel() ?? 0;

    /// <summary>Each detail lies within the one before it; level and day lie in the last.</summary>
    public static void Send(string name, params ReadOnlySpan<string> details)
    {
        var report = new Dictionary<string, object?>
        {
            [$"last_level: {LastCompletedLevel}"] = null,
            [$"day: {PlayerDataManager.Data.CohortDays.GetCohortDay()}"] = null,
        };
        for (var i = details.Length - 1; i >= 0; i--)
            report = new Dictionary<string, object?> { [details[i]] = report };
        UniversalEventManager.Instance.OrNone()?.AddEvent(name, report);
    }
}
