namespace Korvath;

public static partial class AppUtilities
{
    /// <summary>Reports a fault as an event and in the log.</summary>
    public static void SendMessageEvent(string message)
    {
        UniversalEventManager.Instance.OrNone()?.AddEvent(message);
        Log.Error(message);
    }
}
