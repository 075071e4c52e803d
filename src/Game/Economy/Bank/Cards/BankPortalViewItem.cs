namespace Korvath;

/// <summary>A pack of portals or tickets.</summary>
public class BankPortalViewItem : AbstractBankViewItem
{
    public Image smallIconImage;
    public Text countText;

    private InAppAbstractData? currentData;

    public override InAppAbstractData? FreePack => currentData is { isAdvertisementPurchase: true } ? currentData : null;

    public void Init(InAppAbstractData pack)
    {
        currentData = pack;
        UpdateView();
    }

    public override void UpdateView()
    {
        if (currentData is not { } pack)
            return;
        Show(pack.productIconSpriteName, Localization.Capitals(pack.Title));
        var (icon, count) = pack is InAppTicketData tickets ? ("icon_ticket", tickets.ticketCount) : ("icon_portal", ((InAppPortalData)pack).Count);
        smallIconImage.SpriteName = icon;
        countText.Content = $"× {count}";
    }

    public override PackDeal GetDeal() => currentData is { } pack ? PackDeal.Of(pack.productConstant, pack.productConstant, 0) : default;

    public override void Buy() => currentData?.MakePurchase(isSale: false);
}
