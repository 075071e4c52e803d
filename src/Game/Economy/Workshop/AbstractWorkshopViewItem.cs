namespace Korvath;

/// <summary>What all cards of the workshop share: frame, name, picture and lock.</summary>
public abstract class AbstractWorkshopViewItem : AbstractShopViewItem
{
    public SelectableImage border = new();
    public Text nameText;
    public TintedImage icon = new();

    /// <summary>What it will bring and cost, for who still has to raise the workshop for it.</summary>
    [Optional] public GameObject prospectRoot;

    /// <summary>The sign of what it adds to. Barricades need none.</summary>
    [SpriteKey] public string gainSign = "";

    [Optional] public Image prospectSign;
    [Optional] public Text prospectGainText;
    [Optional] public Text prospectPriceText;

    /// <summary>What isn't the player's is tinted.</summary>
    protected virtual bool IsTinted => !currentItemData.consumableItem && !currentItemData.IsItemPurchased();

    protected virtual string ItemName => (currentItemData.hasLocalization ? Localization.Instance.GetTextByKey(currentItemData.localizationKey) : null) ?? currentItemData.itemName;

    /// <summary>What it adds, for when a lock covers the counter. Barricades have it in their name.</summary>
    protected virtual string Gain => "";

    public override void UpdateView()
    {
        if (currentItemData is null)
            return;
        border.SetSprite(_selected);
        nameText.Content = ItemName;
        _icon.Show(icon.atlasImage, currentItemData.imageSpriteName);
        icon.SetTint(IsTinted);
        UpdateCounter();
        ShowProspect();
        if (lockView.Exists())
            lockView.UpdateView(currentItemData, shopUpgradeData);
    }

    /// <summary>Says what it brings, and how much of it he has.</summary>
    protected abstract void UpdateCounter();

    protected override void OnStarted() => lockView.OrNone()?.onClick.Add(WorkshopWindow.OpenUpgrades);

    private void ShowProspect()
    {
        if (!prospectRoot.Exists())
            return;
        prospectRoot.SetActive(IsTinted && shopUpgradeData?.IsTooSmallFor(currentItemData) == true);
        prospectSign!.GameObject.SetActive(gainSign.Length > 0);
        if (gainSign.Length > 0)
            prospectSign.SpriteName = gainSign;
        prospectGainText!.Content = Gain;
        prospectPriceText!.Content = AppUtilities.FormatMoneyToString(currentItemData.priceItem);
    }
}
