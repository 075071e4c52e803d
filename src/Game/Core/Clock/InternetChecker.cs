namespace Korvath;

/// <summary>The online state and the trusted clock.</summary>
public partial class InternetChecker : Component
{
    public static InternetChecker? Instance => SceneInstance<InternetChecker>.Get();
}
