namespace Korvath;

/// <summary>One card of a shop, bound to one item.</summary>
public abstract class AbstractShopViewItem : Component, IChosenCard
{
    [Optional] public ItemLockView lockView;

    /// <summary>The card is the focused one.</summary>
    protected bool _selected;

    protected readonly DownloadableIcon _icon = new();

    private DLC_Unpacker? _dlcUnpacker;

    public RectTransform rectTransform => this.Rect;

    public AbstractItemData currentItemData { get; private set; }

    public bool IsSelected => _selected;

    public ShopUpgradeData? shopUpgradeData { get; set; }

    public virtual void Init(AbstractItemData itemData)
    {
        currentItemData = itemData;
        UpdateView();
    }

    /// <summary>Draws the card.</summary>
    public abstract void UpdateView();

    /// <summary>Shows at the next <see cref="UpdateView"/>.</summary>
    public void SetState(bool selected) => _selected = selected;

    protected override void OnCreated()
    {
        _dlcUnpacker = DLC_Unpacker.Instance;
        _dlcUnpacker.OrNone()?.onSpriteDlcLoaded.Add(UpdateView);
    }

    protected override void OnDestroyed() => _dlcUnpacker.OrNone()?.onSpriteDlcLoaded.Remove(UpdateView);
}
