namespace Korvath;

/// <summary>The packs of portals and tickets that are sold.</summary>
public class PortalInAppsList : DataAsset
{
    public List<InAppAbstractData> inAppsList = [];
}
