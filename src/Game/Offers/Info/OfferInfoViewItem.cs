namespace Korvath;

/// <summary>One row of <see cref="OfferInfoWindow"/>.</summary>
public class OfferInfoViewItem : Component
{
    public Image image;
    public Text mainText;
    public Text additionalText;
    public GameObject additionalTextRoot;

    /// <summary>The background of every other row.</summary>
    public GameObject sub;
    public SkinGradeViewItem skinGradeView;

    /// <summary>Marks skins that come whole.</summary>
    public GameObject border;

    /// <summary>Marks what turns into money.</summary>
    public DuplicateMark duplicateMark;

    public void SetSubView(bool show) => sub.SetActive(show);

    public void Show(OfferInfoLine line)
    {
        image.SpriteName = line.Sprite;
        mainText.Content = line.Text;
        additionalText.Content = line.Addition;
        additionalTextRoot.SetActive(line.Addition.Length > 0);
        skinGradeView.UpdateView(line.Skin?.grade ?? 0);
        border.SetActive(line.Skin?.exclusive == true);
        duplicateMark.Show(line.IsRefunded, line.Skin is not null, line.Surplus);
    }
}
