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

    /// <summary>Says that it costs nothing.</summary>
    [Optional] public GameObject advertisementTextRoot;
    [Optional] public Text advertisementText;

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
        if (advertisementText.Exists())
            advertisementText.Content = Localization.Capitals(Localization.Instance.GetTextByKey(UniversalAdManager.AdButtonLocalizationKey));
    }
}
