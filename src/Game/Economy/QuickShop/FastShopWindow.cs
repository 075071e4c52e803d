namespace Korvath;

/// <summary>Fills up what the player carries, without a walk to the shops.</summary>
public class FastShopWindow : AbstractDialog, IPurchaseListener
{
    /// <summary>Offers listen to it.</summary>
    public static readonly BindableEvent onWindowOpened = new();

    public Rows<FastShopViewItem> donorViewItem;
    public Rows<FastShopViewMoney> donorViewMoney;
    public Rows<FastShopViewPortal> donorViewPortal;

    /// <summary>Of each list the first pack is offered, if there is one.</summary>
    [Optional] public MoneyInAppsList? moneyInappsDataList;
    [Optional] public PortalInAppsList? portalInappsDataList;

    public Button closeButton;

    /// <summary>As high as its rows, but never higher than it was authored: then they scroll.</summary>
    public RectTransform main;

    private const float RowHeight = 142; // with the gap below it
    private const float HeadAndFoot = 186;

    public static FastShopWindow? Instance => SceneInstance<FastShopWindow>.Get();

    private static Inventory? Owned => Inventory.Instance.OrNone();

    private IEnumerable<FastShopAbstractView> Packs => donorViewMoney.Concat<FastShopAbstractView>(donorViewPortal);

    public void UpdateView()
    {
        foreach (var row in Packs)
            row.UpdateView();
        foreach (var row in donorViewItem)
            row.UpdateView();
    }

    public override void Close() => CloseShop();

    public void CloseShop()
    {
        MainOffersManager.Instance.OrNone()?.ShowOfferWindowAgain();
        base.Close();
    }

    public override void ShowSample() => ShopSamples.GiveMoney();

    void IPurchaseListener.OnPurchase() => UpdateView();

    protected override void OnCreated()
    {
        base.OnCreated();
        PlayerLocalDataController.Instance.IsFastShopOpened.Value = true;
    }

    protected override void OnStarted()
    {
        donorViewMoney.Show(Math.Min(1, moneyInappsDataList?.inAppsList.Count ?? 0), (row, _) => row.Init(moneyInappsDataList!.inAppsList[0]));
        donorViewPortal.Show(Math.Min(1, portalInappsDataList?.inAppsList.Count ?? 0), (row, _) => row.Init(portalInappsDataList!.inAppsList[0]));
        var packs = 0;
        foreach (var row in Packs)
        {
            row.SetSubView(packs++ % 2 == 1);
            row.onDataChanged.Add(UpdateView);
        }
        var goods = FindGoods();
        donorViewItem.Show(goods.Count, (row, place) =>
        {
            row.sub.SetActive((packs + place) % 2 == 1);
            row.onDataChanged.Add(UpdateView);
            row.Init(goods[place]);
        });
        if (GetComponent<WindowKeys>() is { } keys)
            keys.cursorStart = Packs.FirstOrDefault(static row => row.IsGift)?.adButton.button ?? closeButton;
        main.SizeDelta = main.SizeDelta with { Y = Math.Min(main.SizeDelta.Y, HeadAndFoot + (packs + goods.Count) * RowHeight) };
        onWindowOpened.Raise();
        UniversalEventManager.Instance.OrNone()?.LogCloudEvent("FastBuy_Open");
        UniversalEventManager.Instance.OrNone()?.AddEvent("fastBuy_open", new Dictionary<string, object?> { ["source: Base"] = null });
    }

    /// <summary>What lies in the quick slots and can run out. Armour lies in none, since it is never used up.</summary>
    private static List<AbstractItemData> FindGoods()
    {
        if (Owned is not { } owned)
            return [];
        var carried = owned.itemsDataList.GetAll().FindAll(item => item.availableShortcut > 0 && owned.IsAtHand(item) && item is not WeaponItemData { isMeleeWeapon: true });
        return
        [
            .. carried.Where(static item => item is not WeaponItemData),
            .. owned.itemsDataList.hpDataList.items.OfType<ArmorItemData>(),
            .. carried.OfType<WeaponItemData>().Where(static weapon => !weapon.IsInfiniteAmmo()).OrderBy(static weapon => weapon.availableShortcut),
        ];
    }
}
