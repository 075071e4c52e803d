namespace Korvath;

/// <summary>The registry of all levels with their groups and unlocks.</summary>
public partial class LocationManager : Component
{
    public static LocationManager? Instance => SceneInstance<LocationManager>.Get();

    /// <summary>The level that is played now, or none.</summary>
    public LocationDataContainer? GetCurrentLocationContainer() => null;
}
