namespace Korvath;

/// <summary>Gives the game values that can be changed without a new version, chiefly to try variants of the interface.</summary>
public partial class RemoteConfigManager : Component
{
    public static RemoteConfigManager? Instance => SceneInstance<RemoteConfigManager>.Get();

    /// <summary>Asks for the values, unless they were fetched already or are on their way.</summary>
    public void TryFetchRemoteConfig() { }

    /// <summary>The text of a key's variant, or none.</summary>
    public string? GetAssociatedSubject_String(string key) => null;
}
