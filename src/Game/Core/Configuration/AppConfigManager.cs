namespace Korvath;

/// <summary>The remote configuration and the game settings.</summary>
public partial class AppConfigManager : Component
{
    public GameSettingsData gameSettingsData;

    public static AppConfigManager? Instance => SceneInstance<AppConfigManager>.Get();

    /// <summary>Looks for a file server that answers and takes its configuration.</summary>
    public void Init() { }
}
