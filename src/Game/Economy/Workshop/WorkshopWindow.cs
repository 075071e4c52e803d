namespace Korvath;

/// <summary>The workshop: supplies, better barricades, and what makes the player stronger for good.</summary>
public partial class WorkshopWindow : AbstractShopWindow
{
    /// <summary>Offers listen to it.</summary>
    public static readonly BindableEvent onWindowOpened = new();

    /// <summary>In the order in which the goods stand.</summary>
    private static readonly (Type Kind, WorkshopItemCategory Category)[] k_categoryLookup =
    [
        (typeof(MedkitItemData), WorkshopItemCategory.Supplies),
        (typeof(ArmorItemData), WorkshopItemCategory.Supplies),
        (typeof(PlankItemData), WorkshopItemCategory.Planks),
        (typeof(UpgradeHealthItemData), WorkshopItemCategory.HealthUpgrades),
        (typeof(UpgradeArmorItemData), WorkshopItemCategory.ArmorUpgrades),
    ];

    public List<ViewForItem> _viewsForItems = [];
    public WorkshopCategoryButtonsManager categoryButtonsManager;

    /// <summary>Marks the barricades that the player builds now.</summary>
    public GameObject selectedRoot;

    /// <summary>Marks what makes him stronger already.</summary>
    public GameObject purchasedRoot;

    public ButtonItemCG buyItem = new();
    public Text itemPriceText;

    /// <summary>The coin beside a price.</summary>
    public GameObject itemPriceSign;

    public ButtonItem selectItem = new();
    public ButtonItem upgradeShopButton = new();
    public Button closeButton;

    private AbstractShopViewItem? _donor;

    public static WorkshopWindow? Instance => SceneInstance<WorkshopWindow>.Get();

    private static Inventory? Owned => Inventory.Instance.OrNone();

    private AbstractItemData? Chosen => _selectedItem.OrNone()?.currentItemData;

    public static void OpenUpgrades() => UIManager.ShopUpgradeWindow(UpgradeCategoryType.Shops, ShopCategoryType.Workshop);

    public void OnCategorySelected(WorkshopItemCategory category, bool forceMove)
    {
        if (!isLoaded)
            return;
        foreach (var card in currentItems)
            if (CategoryOf(card.currentItemData) == category)
            {
                scrollRectSnap.GoToElement(card.rectTransform, forceMove);
                return;
            }
    }

    /// <summary>Makes all cards anew.</summary>
    public void LoadItems()
    {
        if (Owned is not { itemsDataList: var goods })
            return;
        _donor = null;
        LoadItems([
            .. goods.hpDataList.items,
            .. goods.planksDataList?.items ?? [],
            .. (goods.upgradesDataList?.items ?? []).OrderBy(static item => Array.FindIndex(k_categoryLookup, entry => entry.Kind == item.GetType())).ThenBy(static item => item.priceItem),
        ]);
    }

    public override void ShowSample()
    {
        ShopSamples.GiveMoney();
        PlayerDataManager.Data.Items.SetItemsCount(MedkitItemData.FirstAidKit, 12);
    }

    protected override void OnStarted()
    {
        buyItem.AddClickListener(BuyItem);
        selectItem.AddClickListener(SelectItem);
        upgradeShopButton.AddClickListener(OpenUpgrades);
        LoadItems();
        onWindowOpened.Raise();
        UniversalEventManager.Instance.OrNone()?.LogCloudEvent("Workshop_Open");
        UniversalEventManager.Instance.OrNone()?.AddEvent("workshop_opened");
    }

    protected override void OnCardChosen(AbstractShopViewItem card)
    {
        if (CategoryOf(card.currentItemData) is { } category)
            categoryButtonsManager.SelectButton((int)category);
    }

    /// <summary>Kinds without a pattern of their own look like those before them.</summary>
    protected override AbstractShopViewItem? DonorFor(AbstractItemData item) =>
        _donor = _viewsForItems.Find(view => view.itemType == item.GetType().Name)?.donorViewItem ?? _donor;

    private static WorkshopItemCategory? CategoryOf(AbstractItemData item)
    {
        foreach (var (kind, category) in k_categoryLookup)
            if (kind == item.GetType())
                return category;
        return null;
    }

    public override void Close()
    {
        MainOffersManager.Instance.OrNone()?.ShowOfferWindowAgain();
        base.Close();
    }

    /// <summary>The pattern of the cards for one class of items.</summary>
    public class ViewForItem
    {
        public string itemType = "";
        public AbstractShopViewItem donorViewItem;
    }
}
