namespace Korvath;

/// <summary>A cell for one item of a pack. A click tells what else is in it.</summary>
public class OfferItemView : Component
{
    public OfferType offerType;

    /// <summary>The frame.</summary>
    public Image mainSub;
    public Image icon;
    [Optional] public AlphaGroup countCG;
    [Optional] public Image countSub;
    [Optional] public Text countText;
    public Button button;
    [Optional] public Image moneyCountIcon;
    [Optional] public GameObject exclusiveFX;
    [Optional] public SkinGradeViewItem skinGradeView;
    [Optional] public Text itemNameText;

    /// <summary>The player has it already, or can't carry it.</summary>
    public DuplicateMark duplicateMark;

    /// <summary>Stands in place of the name then: what he gets.</summary>
    public GameObject refundRoot;
    public Text refundText;

    /// <summary>What is empty stays as it is, but for the amount.</summary>
    public void UpdateView(string frameSprite, string iconSprite, string countFrameSprite, string count)
    {
        if (frameSprite.Length > 0)
            mainSub.SpriteName = frameSprite;
        if (iconSprite.Length > 0)
            icon.SpriteName = iconSprite;
        if (!countCG.Exists())
            return;
        countCG.Alpha = count.Length > 0 ? 1 : 0;
        if (countFrameSprite.Length > 0 && countSub.Exists())
            countSub.SpriteName = countFrameSprite;
        if (countText.Exists())
            countText.Content = count;
    }

    public void SetExclusiveFX(bool isExclusive) => exclusiveFX.OrNone()?.SetActive(isExclusive);

    public void UpdateItemNameText(string text)
    {
        if (itemNameText.Exists())
            itemNameText.Content = text;
    }

    public void SetSkinGrade(int grade) => skinGradeView.OrNone()?.UpdateView(grade);

    public void SetMoneyCountIcon(bool show) => moneyCountIcon.OrNone()?.GameObject.SetActive(show);

    /// <param name="item">What the cell shows.</param>
    /// <param name="money">What comes in its place; 0 if it comes itself.</param>
    public void SetRefund(OfferItemAsset item, int money)
    {
        duplicateMark.Show(money > 0, item.IsWeaponSkin(), item.IsGrenade() ? item.FindWeapon() : null);
        refundRoot.SetActive(money > 0);
        refundText.Content = AppUtilities.FormatMoneyToString(money);
        itemNameText.OrNone()?.GameObject.SetActive(money == 0);
    }

    protected override void OnStarted() => button.Clicked.Add(ShowContents);

    private void ShowContents()
    {
        foreach (var window in AbstractDialog.all)
            if (window is IPackWindow pack && pack.OfferType == offerType)
            {
                pack.InfoButton.OrNone()?.Click();
                return;
            }
    }
}

/// <summary>A window that sells one pack and can list what is in it.</summary>
public interface IPackWindow
{
    OfferType OfferType { get; }

    Button? InfoButton { get; }
}
