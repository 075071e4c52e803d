namespace Korvath;

/// <summary>Which pack follows which hot one.</summary>
public class MegaHotOfferData : AbstractOfferData
{
    public List<OfferItem> offerItems = [];

    /// <summary>The first one for packs that nobody names.</summary>
    public InAppMoneyData? GetActualMoneyPack(int hotPackId) =>
        (offerItems.Find(item => item.hotOfferInappDataIds.Contains(hotPackId)) ?? offerItems.FirstOrDefault())?.offerInappData;

    public class OfferItem
    {
        public InAppMoneyData offerInappData;
        public List<int> hotOfferInappDataIds = [];
    }
}
