using System.Globalization;

namespace Korvath;

public class WorkshopPlankViewItem : AbstractWorkshopViewItem
{
    public GameObject strengthRoot;
    public Text strengthText;

    protected override string ItemName => OfferInfoLine.OfPlank(((PlankItemData)currentItemData).plankID);

    protected override void UpdateCounter()
    {
        strengthRoot.SetActive(true);
        strengthText.Content = ((PlankItemData)currentItemData).strength.ToString(CultureInfo.InvariantCulture);
    }
}
