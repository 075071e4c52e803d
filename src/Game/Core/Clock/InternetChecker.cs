namespace Korvath;

/// <summary>The online state and the trusted clock.</summary>
public partial class InternetChecker : Component
{
    /// <summary>The trusted clock, in universal time.</summary>
    public static DateTime currentDateTime => Device.UtcNow;

    public static bool internetOn = true;

    public static InternetChecker? Instance => SceneInstance<InternetChecker>.Get();
}
