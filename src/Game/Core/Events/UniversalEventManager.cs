namespace Korvath;

/// <summary>Sends the events that tell how the game is played.</summary>
public partial class UniversalEventManager : Component
{
    public static UniversalEventManager? Instance => SceneInstance<UniversalEventManager>.Get();

    /// <summary>Sends one event without details.</summary>
    public void AddEvent(string name) { }

    /// <summary>Sends one event with a tree of details.</summary>
    public void AddEvent(string name, Dictionary<string, object?> parameters) { }

    /// <summary>Reports an event to the cloud's own statistics.</summary>
    public void LogCloudEvent(string name) => LogCloudEvent(name, []);

    public void LogCloudEvent(string name, string key, string value) => LogCloudEvent(name, new Dictionary<string, string> { [key] = value });

    public void LogCloudEvent(string name, Dictionary<string, string> attributes) { }
}
