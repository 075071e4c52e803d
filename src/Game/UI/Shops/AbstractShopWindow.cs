namespace Korvath;

/// <summary>A window with a carousel of cards, one for each item.</summary>
public abstract class AbstractShopWindow : AbstractDialog, IPurchaseListener
{
    [Optional] public ShopUpgradeData upgradeData;

    /// <summary>The hidden pattern of a card.</summary>
    public AbstractShopViewItem donorViewItem;

    public ScrollRectSnap scrollRectSnap;

    /// <summary>Lets a tutorial keep the player from scrolling.</summary>
    [Optional] public AlphaGroup scrollGroup;

    protected readonly List<AbstractShopViewItem> _currentItems = [];
    protected AbstractShopViewItem? _selectedItem;
    protected int _selectedItemID;

    /// <summary>The cards are there.</summary>
    public bool isLoaded { get; protected set; }

    /// <summary>Draws price, buttons and texts for the selected card; focused once the carousel rests on it.</summary>
    public abstract void UpdateView(bool focused);

    /// <summary>For the carousel's report.</summary>
    public void ItemFocused(int index, bool focused)
    {
        if (index >= _currentItems.Count)
            return;
        _selectedItem = _currentItems[index];
        UpdateView(focused);
        UpdateItemsView(index, focused);
    }

    public void UpdateItemsView(int selectedItemId, bool focused)
    {
        for (var i = 0; i < _currentItems.Count; i++)
        {
            _currentItems[i].SetState(focused && i == selectedItemId);
            _currentItems[i].UpdateView();
        }
    }

    public void UpdateAllItems()
    {
        foreach (var item in _currentItems)
            item.UpdateView();
    }

    public void RemoveAllItems()
    {
        foreach (var item in _currentItems)
            if (item.Exists())
                Destroy(item.GameObject);
        _currentItems.Clear();
    }

    public virtual void OnPurchase() => UpdateAllItems();

    /// <summary>Makes the cards anew, with one of them in the centre. Without items the window stays empty.</summary>
    protected void LoadItems(IReadOnlyList<AbstractItemData> itemsList, int startItem = 0)
    {
        RemoveAllItems();
        scrollRectSnap.ClearScroll(destroyGameobjects: false);
        foreach (var item in itemsList)
            AddCard(item);
        scrollRectSnap.startElementId = startItem;
        scrollRectSnap.AddElementListToScroll(_currentItems.ConvertAll(static card => card.rectTransform), overWrite: true);
        scrollRectSnap.GoToElement(startItem, forced: true);
        isLoaded = true;
    }

    /// <summary>The pattern for an item, in shops that have several.</summary>
    protected virtual AbstractShopViewItem DonorFor(AbstractItemData item) => donorViewItem;

    private void AddCard(AbstractItemData item)
    {
        var donor = DonorFor(item);
        donor.GameObject.SetActive(false);
        var card = Copy(donor, donor.Transform.Parent);
        card.GameObject.SetActive(true);
        card.Init(item);
        card.shopUpgradeData = upgradeData;
        _currentItems.Add(card);
    }
}
