namespace Korvath;

/// <summary>A pack of portals.</summary>
public class InAppPortalData : InAppAbstractData
{
    public int portalCount;

    /// <summary>What a free pack holds.</summary>
    public int vipPortalCount;

    public int Count => isAdvertisementPurchase ? vipPortalCount : portalCount;

    protected override string KindForStatistics => "PortalPacks";

    protected override void OnAdvertisementPurchase() => PlayerDataManager.Data.Portals += vipPortalCount;

    protected override void OnMoneyPurchase() => PlayerDataManager.Data.Portals += portalCount;
}
