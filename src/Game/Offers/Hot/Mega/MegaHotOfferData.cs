namespace Korvath;

/// <summary>Which pack follows which hot one.</summary>
public class MegaHotOfferData : AbstractOfferData
{
    public List<OfferItem> offerItems = [];

    /// <summary>The pack that belongs to this hot one. For a hot pack that no entry names it is that of the first entry.</summary>
    public InAppMoneyData? GetActualMoneyPack(int hotPackId) =>
        (offerItems.Find(item => item.hotOfferInappDataIds.Contains(hotPackId)) ?? offerItems.FirstOrDefault())?.offerInappData;

    public class OfferItem
    {
        public InAppMoneyData offerInappData;
        public List<int> hotOfferInappDataIds = [];
    }
}
