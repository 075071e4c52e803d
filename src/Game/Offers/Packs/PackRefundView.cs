namespace Korvath;

/// <summary>Tells on the card of a pack how much money comes for what of it the player has already.</summary>
public class PackRefundView : Component
{
    public Text refundText;

    public void Show(AbstractOfferData pack)
    {
        var refund = pack.GetRefund();
        GameObject.SetActive(refund > 0);
        refundText.Content = $"+ {AppUtilities.FormatMoneyToString(refund)}";
    }
}
