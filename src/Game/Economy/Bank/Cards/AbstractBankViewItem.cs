namespace Korvath;

/// <summary>A card of the bank. Price and button of the one in the middle stand below the row.</summary>
public abstract class AbstractBankViewItem : AbstractShopViewItem
{
    [RunTime] public BankItemCategory category;

    public SelectableImage border = new();

    /// <summary>The frame of what is hot or cheaper.</summary>
    [SpriteKey] public string bigSaleBorderSpriteName = "";

    public Image iconImage;
    public Text headerText;

    /// <summary>Says that it costs nothing, or how long the next one takes.</summary>
    [Optional] public GameObject advertisementTextRoot;
    [Optional] public SelectableImage advertisementTag = new();
    [Optional] public Text advertisementText;

    private int _shownWait = -1;

    /// <summary>The card's pack, if it is taken and not bought.</summary>
    public virtual InAppAbstractData? FreePack => null;

    protected virtual bool IsItemForSale => false;

    protected virtual bool HasSaleBorder => IsItemForSale || category == BankItemCategory.Hot;

    public abstract PackDeal GetDeal();

    public abstract void Buy();

    protected void Show(string sprite, string header)
    {
        if (HasSaleBorder)
            border.SetSprite(true, bigSaleBorderSpriteName);
        else
            border.SetSprite(_selected);
        _icon.Show(iconImage, sprite);
        headerText.Content = header;
        advertisementTextRoot.OrNone()?.SetActive(FreePack is not null);
        _shownWait = -1;
        ShowWait();
    }

    protected override void OnUpdate()
    {
        base.OnUpdate();
        ShowWait();
    }

    private void ShowWait()
    {
        if (!advertisementText.Exists() || FreePack is not { } pack)
            return;
        var left = Math.Max(0, (int)pack.SecondsLeft);
        if (left == _shownWait)
            return;
        _shownWait = left;
        advertisementTag.SetSprite(left < 1);
        advertisementText.Content = left < 1
            ? Localization.Capitals(Localization.Instance.GetTextByKey(UniversalAdManager.AdButtonLocalizationKey)) : AppUtilities.GetTimeLeft(left);
    }
}
