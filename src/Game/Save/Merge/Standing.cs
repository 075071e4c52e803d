namespace Korvath;

/// <summary>How the device's copy of a player's progress stands to the cloud's.</summary>
public enum Standing
{
    Same,
    DeviceAhead,
    CloudAhead,
    /// <summary>Neither holds what the other does: the player knows which is worth more.</summary>
    BothWentOn,
}
