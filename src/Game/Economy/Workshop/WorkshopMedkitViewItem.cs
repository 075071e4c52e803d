namespace Korvath;

public class WorkshopMedkitViewItem : AbstractWorkshopViewItem
{
    public GameObject countRoot;
    public Text countText;
    public GameObject hpRoot;
    public Text hpText;

    protected override void UpdateCounter()
    {
        if (currentItemData is not MedkitItemData medkit)
            return;
        countRoot.SetActive(true);
        hpRoot.SetActive(true);
        countText.Content = $"× {medkit.GetCount()}";
        hpText.Content = $"+{medkit.hitPoints}";
    }
}
