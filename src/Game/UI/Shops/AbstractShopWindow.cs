namespace Korvath;

/// <summary>A window with a carousel of cards, one for each item.</summary>
public abstract class AbstractShopWindow : AbstractDialog, IPurchaseListener
{
    [Optional] public ShopUpgradeData upgradeData;

    public Rows<AbstractShopViewItem> currentItems;
    public ScrollRectSnap scrollRectSnap;

    /// <summary>Lets a tutorial keep the player from scrolling.</summary>
    [Optional] public AlphaGroup scrollGroup;

    protected AbstractShopViewItem? _selectedItem;
    protected int _selectedItemID;

    /// <summary>The cards are there.</summary>
    public bool isLoaded { get; protected set; }

    /// <summary>Draws price, buttons and texts for the selected card; focused once the carousel rests on it.</summary>
    public abstract void UpdateView(bool focused);

    /// <summary>For the carousel's report.</summary>
    public void ItemFocused(int index, bool focused)
    {
        if (index >= currentItems.Count)
            return;
        _selectedItem = currentItems[index];
        UpdateView(focused);
        UpdateItemsView(index, focused);
    }

    public void UpdateItemsView(int selectedItemId, bool focused)
    {
        for (var i = 0; i < currentItems.Count; i++)
        {
            currentItems[i].SetState(focused && i == selectedItemId);
            currentItems[i].UpdateView();
        }
    }

    public void UpdateAllItems()
    {
        foreach (var item in currentItems)
            item.UpdateView();
    }

    public virtual void OnPurchase() => UpdateAllItems();

    /// <summary>Makes the cards anew, with one of them in the centre. Without items the window stays empty.</summary>
    protected void LoadItems(IReadOnlyList<AbstractItemData> itemsList, int startItem = 0)
    {
        currentItems.Clear();
        scrollRectSnap.ClearScroll(destroyGameobjects: false);
        foreach (var item in itemsList)
            AddCard(item);
        scrollRectSnap.startElementId = startItem;
        scrollRectSnap.AddElementListToScroll([.. currentItems.Select(static card => card.rectTransform)], overWrite: true);
        scrollRectSnap.GoToElement(startItem, forced: true);
        isLoaded = true;
    }

    /// <summary>The pattern for an item, in shops that have several.</summary>
    protected virtual AbstractShopViewItem? DonorFor(AbstractItemData item) => null;

    private void AddCard(AbstractItemData item)
    {
        var card = currentItems.Add(DonorFor(item));
        card.Init(item);
        card.shopUpgradeData = upgradeData;
    }
}
