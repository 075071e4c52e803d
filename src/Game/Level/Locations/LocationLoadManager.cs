namespace Korvath;

/// <summary>Loads levels into the game scene and leads back to the hub.</summary>
public partial class LocationLoadManager : Component
{
    /// <summary>Raised with the level's serial number; 0 is the hub.</summary>
    public static event Action<int>? onLevelLoaded;

    public static LocationLoadManager? Instance => SceneInstance<LocationLoadManager>.Get();

    private static void AnnounceLevel(int serialNumber) => onLevelLoaded?.Invoke(serialNumber);
}
