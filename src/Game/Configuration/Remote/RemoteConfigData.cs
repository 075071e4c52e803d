namespace Korvath;

/// <summary>All values that can be changed from outside.</summary>
public class RemoteConfigData : DataAsset
{
    /// <summary>Views take their variant without waiting for the server, and never again.</summary>
    public bool debugMode;

    public List<RemoteConfigDataKey> configItems = [];
}
