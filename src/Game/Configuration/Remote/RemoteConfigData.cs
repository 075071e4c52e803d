namespace Korvath;

/// <summary>All values that can be changed from outside.</summary>
public class RemoteConfigData : DataAsset
{
    /// <summary>Views take their variant at once and never again.</summary>
    public bool debugMode;

    public List<RemoteConfigDataKey> configItems = [];
}
