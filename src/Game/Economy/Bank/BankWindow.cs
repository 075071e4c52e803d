namespace Korvath;

/// <summary>The bank: money, portals, tickets and sets, for dollars of the store or for nothing every so often.</summary>
public partial class BankWindow : AbstractPackWindow, IPortalShop, ITicketShop
{
    private const int TicketsAmongSupplies = 2;

    public MoneyInAppsList moneyInappsDataList;
    public PortalInAppsList portalInappsDataList;

    public BankMoneyViewItem moneyCard;
    public BankPortalViewItem supplyCard;
    public BankCompleteSetViewItem setCard;
    public BankWeaponSkinPackViewItem skinPackCard;

    /// <summary>Money that an offer makes more or cheaper.</summary>
    public BankSaleViewItem saleCard;

    /// <summary>Tells that there is a sale at all.</summary>
    public GameObject bigSaleRoot;

    [Optional, OnSameElement] public RemoteConfigBankItemFocusSetter focusSetter;

    private int _firstSupply = -1;
    private int _firstSkinPack;

    public static BankWindow? Instance => SceneInstance<BankWindow>.Get();

    private static IEnumerable<CompleteSetOfferData> Sets => CompleteSetOffer.Instance.OrNone()?.GetSetsForSale() ?? [];

    private static UniversalEventManager? Events => UniversalEventManager.Instance.OrNone();

    /// <summary>Shows the portals first. Like <see cref="StartAtTickets"/>, call it before the cards are made in the next frame.</summary>
    public void StartAtPortals() => _firstSupply = 0;

    public void StartAtTickets() => _firstSupply = TicketsAmongSupplies;

    /// <summary>The same for the pack of skins with this number.</summary>
    public void StartAtWeaponSkins(int skinPackId) => _firstSkinPack = skinPackId;

    public bool IsHotItemActive() => Chosen is { category: BankItemCategory.Hot };

    /// <summary>Makes all cards anew.</summary>
    public void ReloadItems()
    {
        currentItems.Clear();
        scrollRectSnap.ClearScroll(destroyGameobjects: false);
        ShowCards(MakeCards());
    }

    public override void OnPurchase()
    {
        base.OnPurchase();
        if (moneyInappsDataList.inAppsList.TrueForAll(static pack => pack.id == 0 || !pack.IsFirstPurchase))
            Events?.AddEvent("Bank: MoneyPackAll.Success");
    }

    public override void ShowSample() => ShopSamples.GiveMoney();

    protected override void OnStarted()
    {
        base.OnStarted();
        PlayerDataManager.OnLoaded += UpdateView;
        bigSaleRoot.SetActive(AppConfigManager.Instance.OrNone()?.IsBigSaleNow() == true);
        Events?.LogCloudEvent("Bank_Open");
        Events?.AddEvent("bank_opened", new Dictionary<string, object?> { [$"source: {FindSource()}"] = $"last_level: {ShopReports.LastCompletedLevel}" });
    }

    protected override void OnDestroyed()
    {
        PlayerDataManager.OnLoaded -= UpdateView;
        base.OnDestroyed();
    }

    protected override int MakeCards()
    {
        var start = AddHotItems();
        foreach (var pack in moneyInappsDataList.inAppsList)
            Add(moneyCard, BankItemCategory.Money).Init(pack);
        var supplies = currentItems.Count;
        foreach (var pack in portalInappsDataList.inAppsList)
            if (pack is not InAppTicketData || RoguelikeManager.IsUnlockedDropTickets)
                Add(supplyCard, BankItemCategory.Supplies).Init(pack);
        var last = currentItems.Count - 1;
        foreach (var set in Sets)
            Add(setCard, BankItemCategory.Packs).Init(set);
        foreach (var pack in WeaponSkinPackOffer.Instance.OrNone()?.offerDataList ?? [])
            Add(skinPackCard, BankItemCategory.Skins).Init(pack);
        if (_firstSupply >= 0)
            return Math.Min(supplies + _firstSupply, last);
        for (var i = last; i < currentItems.Count; i++)
            if (currentItems[i] is BankWeaponSkinPackViewItem { currentData: { } looks } && looks.id == _firstSkinPack)
                return i;
        return FindRemoteFocus(start);
    }

    protected override void Buy(AbstractBankViewItem card)
    {
        if (card.FreePack is { } pack)
            Events?.LogCloudEvent("Bank_Advertisement_Rewarded_Start", "Item", pack is InAppMoneyData ? "Money" : "Portal");
        else
            IAPManager.Instance.OrNone()?.SetPurchaseSource(PurchaseSourceType.Bank);
        base.Buy(card);
    }

    /// <summary>Adds what is on offer before all others. Answers the place of the card to show.</summary>
    private int AddHotItems()
    {
        if (WeaponSkinPackOffer.Instance.OrNone()?.GetHotItem() is { } looks)
            Add(skinPackCard, BankItemCategory.Hot).Init(looks);
        else if (CompleteSetOffer.Instance.OrNone()?.GetHotItem() is { } set)
            Add(setCard, BankItemCategory.Hot).Init(set);
        if (HotOffer.Instance.OrNone() is not { } offer || !offer.IsOfferActivated() || offer.IsExtraHotOffer() || offer.GetActualMoneyPack() is not { } money)
            return 0;
        Add(saleCard, BankItemCategory.Hot).Init(money);
        return currentItems.Count - 1;
    }

    private static string FindSource()
    {
        foreach (var (window, source) in (ReadOnlySpan<(string, string)>)[("WeaponShopWindow", "Arsenal"), ("DeathWindow", "DeathWindow"), ("WorkshopWindow", "Workshop")])
            if (UIManager.IsActiveWindow(window))
                return "Shop_Button_" + source;
        return BankTrigger.Instance.OrNone()?.inTrigger == true ? "Shop_Button_Base" : "Plus_Button_Base";
    }

    /// <summary>The card that the server names, by its category and its place there from 1 on; else the given one.</summary>
    private int FindRemoteFocus(int otherwise)
    {
        if (!focusSetter.Exists() || RemoteConfigManager.Instance is not { } remote || !remote.IsActualConfigSubject_BankItemFocus(focusSetter.parameterKey)
            || remote.GetActualConfigDataValue(focusSetter.parameterKey) is not { } wanted)
            return otherwise;
        var left = wanted.bankItemId;
        for (var i = 0; i < currentItems.Count; i++)
            if (((AbstractBankViewItem)currentItems[i]).category == wanted.bankItemCategory && --left == 0)
                return i;
        return otherwise;
    }
}
