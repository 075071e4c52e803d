namespace Korvath;

/// <summary>Sends the events that tell how the game is played.</summary>
public partial class UniversalEventManager : Component
{
    public static UniversalEventManager? Instance => SceneInstance<UniversalEventManager>.Get();

    /// <summary>Sends one event without details.</summary>
    public void AddEvent(string name) { }
}
