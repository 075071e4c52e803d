using Services.Events;

namespace Korvath;

/// <summary>Sends the events that tell how the game is played. No failure of a service reaches the caller.</summary>
public class UniversalEventManager : Component
{
    public static UniversalEventManager? Instance => SceneInstance<UniversalEventManager>.Get();

    /// <summary>Tells both trackers of an event without details.</summary>
    public void AddEvent(string name)
    {
        Report(OutsideServices.FirstTracker, name, null);
        Report(OutsideServices.SecondTracker, name, null);
    }

    /// <summary>Tells both trackers of an event with a tree of details: texts, numbers, maps of the same kind or nothing.</summary>
    public void AddEvent(string name, Dictionary<string, object?> parameters)
    {
        Report(OutsideServices.FirstTracker, name, parameters);
        Report(OutsideServices.SecondTracker, name, parameters);
    }

    /// <summary>Tells the cloud's own statistics, as soon as the cloud can be used.</summary>
    public void LogCloudEvent(string name) => LogCloudEvent(name, []);

    public void LogCloudEvent(string name, string key, string value) => LogCloudEvent(name, new Dictionary<string, string> { [key] = value });

    public void LogCloudEvent(string name, Dictionary<string, string> attributes) => _ = ReportToCloud(name, attributes);

    protected override void OnCreated() => SceneInstance<UniversalEventManager>.Keep(this);

    private static async Task ReportToCloud(string name, Dictionary<string, string> attributes)
    {
        if (await CloudConnection.CheckConnectionAsync())
            Report(OutsideServices.CloudAnalytics, name, attributes.Count == 0 ? null : attributes.ToDictionary(pair => pair.Key, pair => (object?)pair.Value));
    }

    private static void Report(IEventTracker tracker, string name, IReadOnlyDictionary<string, object?>? parameters)
    {
        try
        {
            tracker.Report(name, parameters);
        }
        catch (Exception error)
        {
            Log.Exception(error, Instance);
        }
    }
}
