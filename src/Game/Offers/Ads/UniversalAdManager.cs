namespace Korvath;

/// <summary>Shows advertisements.</summary>
public partial class UniversalAdManager : Component
{
    public static UniversalAdManager? Instance => SceneInstance<UniversalAdManager>.Get();

    /// <summary>Starts the service once the player has answered the question about his data.</summary>
    public void Init() { }
}
