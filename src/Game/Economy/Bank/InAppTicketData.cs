namespace Korvath;

/// <summary>A pack of tickets for runs.</summary>
public class InAppTicketData : InAppAbstractData
{
    public int ticketCount;

    protected override string KindForStatistics => "TicketPacks";

    protected override void OnAdvertisementPurchase() => OnMoneyPurchase();

    protected override void OnMoneyPurchase() => PlayerDataManager.Data.RoguelikeData.Tickets += ticketCount;
}
