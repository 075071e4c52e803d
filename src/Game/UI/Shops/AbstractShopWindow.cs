namespace Korvath;

/// <summary>A window with a carousel of cards, one for each item.</summary>
public abstract class AbstractShopWindow : AbstractDialog, IPurchaseListener
{
    [Optional] public ShopUpgradeData? upgradeData;

    public Rows<AbstractShopViewItem> currentItems;
    public ScrollRectSnap scrollRectSnap;

    /// <summary>Lets a tutorial keep the player from scrolling.</summary>
    [Optional] public AlphaGroup scrollGroup;

    /// <summary>Offers the money that he lacks for the chosen item.</summary>
    [Optional] public SoloInappButtonDataSetter soloInappButtonDataSetter;

    /// <summary>Says how much that is.</summary>
    [Optional] public GameObject missingMoneyRoot;
    [Optional] public Text missingMoneyText;

    [SoundKey] public string elementSwitchSoundKey = "";

    protected AbstractShopViewItem? _selectedItem;
    protected int _selectedItemID;

    private bool _isFocused;

    /// <summary>The cards are there.</summary>
    public bool isLoaded { get; protected set; }

    /// <summary>Draws price, buttons and texts for the selected card; focused once the carousel rests on it.</summary>
    public abstract void UpdateView(bool focused);

    /// <summary>Money, goods or levels have changed.</summary>
    public void UpdateView()
    {
        UpdateView(_isFocused);
        UpdateItemsView(_selectedItemID, _isFocused);
    }

    /// <summary>For the carousel's report.</summary>
    public void ItemFocused(int index, bool focused)
    {
        if (index >= currentItems.Count)
            return;
        _selectedItem = currentItems[index];
        _isFocused = focused;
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

    public virtual void OnPurchase() => UpdateView();

    /// <summary>The last card, which is the dearest and still locked.</summary>
    public override bool ShowOtherSample()
    {
        scrollRectSnap.GoToElement(currentItems.Count - 1, forced: true);
        return true;
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        scrollRectSnap.onSelectionFocused.Add(OnCardReported);
    }

    protected void ShowMissingMoney(Deal? deal)
    {
        var missing = deal?.MissingMoney ?? 0;
        if (soloInappButtonDataSetter.Exists())
            soloInappButtonDataSetter.SetMoneyDeficit(deal?.MissingForFullPrice ?? 0);
        missingMoneyRoot.OrNone()?.SetActive(missing > 0);
        if (missing > 0 && missingMoneyText.Exists())
            missingMoneyText.Content = "- " + AppUtilities.FormatMoneyToString(missing);
    }

    /// <summary>A card has come to rest in the middle.</summary>
    protected virtual void OnCardChosen(AbstractShopViewItem card) { }

    /// <summary>Makes the cards anew, with one of them in the centre. Without items the window stays empty.</summary>
    protected void LoadItems(IReadOnlyList<AbstractItemData> itemsList, int startItem = 0)
    {
        currentItems.Clear();
        scrollRectSnap.ClearScroll(destroyGameobjects: false);
        foreach (var item in itemsList)
            AddCard(item);
        ShowCards(startItem);
    }

    /// <summary>Hands the cards to the carousel.</summary>
    protected void ShowCards(int startItem)
    {
        _selectedItem = null;
        isLoaded = true;
        scrollRectSnap.startElementId = startItem;
        scrollRectSnap.AddElementListToScroll([.. currentItems.Select(static card => card.rectTransform)], overWrite: true);
        scrollRectSnap.GoToElement(startItem, forced: true);
    }

    /// <summary>The pattern for an item, in shops that have several.</summary>
    protected virtual AbstractShopViewItem? DonorFor(AbstractItemData item) => null;

    private void AddCard(AbstractItemData item)
    {
        var card = currentItems.Add(DonorFor(item));
        card.shopUpgradeData = upgradeData;
        card.Init(item);
    }

    /// <summary>The carousel tells some things twice.</summary>
    private void OnCardReported(int index, bool focused)
    {
        if (index >= currentItems.Count || currentItems[index] == _selectedItem.OrNone() && focused == _isFocused)
            return;
        if (focused)
        {
            _selectedItemID = index;
            if (PlayerLocalDataController.Instance.vibration.Value)
                VibratorWrapper.Vibrate();
            MainSoundManager.Instance.OrNone()?.PlayUISound(elementSwitchSoundKey);
        }
        ItemFocused(index, focused);
        if (focused)
            OnCardChosen(currentItems[index]);
    }
}
