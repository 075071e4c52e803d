using System.Globalization;

namespace Korvath;

public class WorkshopPlankViewItem : AbstractWorkshopViewItem
{
    public GameObject strengthRoot;
    public Text strengthText;

    protected override string ItemName => string.Format(CultureInfo.InvariantCulture, "{0} LVL {1}", MultiLanguages.PLANK_0, (int)((PlankItemData)currentItemData).plankID + 1);

    protected override void UpdateCounter()
    {
        strengthRoot.SetActive(true);
        strengthText.Content = ((PlankItemData)currentItemData).strength.ToString(CultureInfo.InvariantCulture);
    }
}
