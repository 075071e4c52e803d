namespace Korvath;

public static partial class AppUtilities
{
    /// <summary>The sound engine runs and knows the event.</summary>
    public static bool IsSoundEventValid(SoundReference soundEvent) => soundEvent.IsValid;
}
