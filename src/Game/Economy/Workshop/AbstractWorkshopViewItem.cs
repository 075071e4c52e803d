namespace Korvath;

/// <summary>What all cards of the workshop share: frame, name, picture and lock.</summary>
public abstract class AbstractWorkshopViewItem : AbstractShopViewItem
{
    public SelectableImage border = new();
    public Text nameText;
    public TintedImage icon = new();

    /// <summary>What isn't the player's is tinted.</summary>
    protected virtual bool IsTinted => !currentItemData.consumableItem && !currentItemData.IsItemPurchased();

    protected virtual string ItemName => (currentItemData.hasLocalization ? Localization.Instance.GetTextByKey(currentItemData.localizationKey) : null) ?? currentItemData.itemName;

    public override void UpdateView()
    {
        if (currentItemData is null)
            return;
        border.SetSprite(_selected);
        nameText.Content = ItemName;
        _icon.Show(icon.atlasImage, currentItemData.imageSpriteName);
        icon.SetTint(IsTinted);
        UpdateCounter();
        if (lockView.Exists())
            lockView.UpdateView(currentItemData, shopUpgradeData);
    }

    /// <summary>Says what it brings, and how much of it he has.</summary>
    protected abstract void UpdateCounter();

    protected override void OnStarted() => lockView.OrNone()?.onClick.Add(WorkshopWindow.OpenUpgrades);
}
