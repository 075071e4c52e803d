namespace Korvath;

/// <summary>The arsenal: weapons of one category in a row. The one in the middle is bought, taken in hand, or dressed in a skin.</summary>
public partial class WeaponShopWindow : AbstractShopWindow
{
    /// <summary>Offers listen to it.</summary>
    public static readonly BindableEvent onWindowOpened = new();

    /// <summary>The weapon that was in the middle last. It outlives the window: the skin shop shows it.</summary>
    public static int selectedItemID;

    public WeaponCategoryButtonsManager categoryButtonsManager;

    /// <summary>Says that the weapon is at hand.</summary>
    public GameObject selectedRoot;

    public ButtonItemCG buyWeapon = new();
    public Text weaponPriceText;

    /// <summary>How many pieces the price buys of a weapon that is thrown.</summary>
    public List<Text> saleAmountTexts = [];

    /// <summary>In place of <see cref="buyWeapon"/> while a sale makes the weapon cheaper.</summary>
    public ButtonItemCG bigSaleBuyWeapon = new();
    public Text bigSalePriceText;
    public Text bigSaleOldPriceText;
    public Text bigSaleDiscountText;
    public GameObject bigSaleShield;

    /// <summary>Tells that there is a sale at all.</summary>
    public GameObject bigSaleRoot;

    public ButtonItemCG buyAmmo = new();
    public Text addAmmoCountText;
    public Text ammoPriceText;

    /// <summary>The coin beside a price.</summary>
    public GameObject ammoPriceSign;

    public ButtonItem selectWeapon = new();
    public ButtonItem upgradeShopButton = new();
    public ButtonItem showSkins = new();
    public GameObject skinCompletedNotification;
    public GameObject skinPartCollectedNotification;
    public Button closeButton;

    private WeaponItemCategory _currentCategory;

    public static WeaponShopWindow? Instance => SceneInstance<WeaponShopWindow>.Get();

    private static TutorialManager? Tutorials => TutorialManager.Instance.OrNone();

    private static Inventory? Owned => Inventory.Instance.OrNone();

    private static bool IsTeaching => Tutorials is { } tutorials
        && (tutorials.IsActiveNow<WeaponSkinTutorial>() && tutorials.GetCurrentStage<WeaponSkinTutorial>() < WeaponSkinTutorial.Stage.LeaveArsenal
            || tutorials.IsActiveNow<MainTutorial>() && tutorials.GetCurrentStage<MainTutorial>() <= MainTutorial.Stage.LeaveArsenal);

    /// <summary>A tutorial speaks of the pistol, which is the cheapest of its kind and has the first card.</summary>
    private static bool IsAboutPistol => Tutorials is { } tutorials
        && (tutorials.IsActiveNow<MainTutorial>() && tutorials.GetCurrentStage<MainTutorial>() == MainTutorial.Stage.BuyPistol
            || tutorials.IsActiveNow<WeaponSkinTutorial>() && tutorials.GetCurrentStage<WeaponSkinTutorial>() == WeaponSkinTutorial.Stage.ShowSkins);

    private WeaponItemData? Chosen => _selectedItem.OrNone()?.currentItemData as WeaponItemData;

    public static void OpenUpgrades() => UIManager.ShopUpgradeWindow(UpgradeCategoryType.Shops, ShopCategoryType.Arsenal);

    /// <summary>Shows the weapons of another category.</summary>
    public void OnCategorySelected(WeaponItemCategory category, bool force)
    {
        if (isLoaded && category == _currentCategory && !force || Owned is not { } owned)
            return;
        _currentCategory = category;
        var weapons = owned.itemsDataList.weaponsDataList.GetItemsByCategory(category).OrderBy(static weapon => weapon.priceItem).ToList();
        LoadItems(weapons, IsAboutPistol ? 0 : Math.Max(0, weapons.FindLastIndex(owned.IsAtHand)));
    }

    /// <summary>Holds the cards still during a tutorial.</summary>
    public void UpdateScrollRect()
    {
        if (scrollGroup.Exists())
            scrollGroup.Interactable = scrollGroup.BlocksTouches = !IsTeaching;
    }

    /// <summary>A player with some money, in the middle of the heaviest weapons' prices.</summary>
    public override void ShowSample()
    {
        ShopSamples.GiveMoney();
        categoryButtonsManager.OnCategorySelected((int)WeaponItemCategory.Main);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        UpdateScrollRect();
    }

    protected override void OnStarted()
    {
        buyWeapon.AddClickListener(BuyWeapon);
        bigSaleBuyWeapon.AddClickListener(BuyInSale);
        buyAmmo.AddClickListener(BuyAmmo);
        selectWeapon.AddClickListener(TakeWeapon);
        showSkins.AddClickListener(ShowSkins);
        upgradeShopButton.AddClickListener(OpenUpgrades);
        bigSaleRoot.SetActive(IsSaleNow);
        if (!isLoaded)
            ShowFirstCategory();
        onWindowOpened.Raise();
        UniversalEventManager.Instance.OrNone()?.LogCloudEvent("Arsenal_Open");
        UniversalEventManager.Instance.OrNone()?.AddEvent("arsenal_opened");
    }

    protected override void OnCardChosen(AbstractShopViewItem card)
    {
        if (Chosen is { } weapon)
            categoryButtonsManager.SelectButton((int)weapon.category);
    }

    /// <summary>That of the weapon in hand; without one the player chooses first.</summary>
    private void ShowFirstCategory()
    {
        if (IsAboutPistol)
            OnCategorySelected(WeaponItemCategory.Basic, force: false);
        else if (WeaponItemsManager.Instance.OrNone()?.GetCurrentWeaponItem() is { } held)
            OnCategorySelected(held.weaponData.category, force: false);
    }

    private void ShowSkins()
    {
        Tutorials?.NextStage<WeaponSkinTutorial>(WeaponSkinTutorial.Stage.ShowSkins);
        UIManager.SkinShopWindow();
    }

    public override void Close()
    {
        Tutorials?.NextStage<MainTutorial>(MainTutorial.Stage.LeaveArsenal);
        Tutorials?.NextStage<WeaponSkinTutorial>(WeaponSkinTutorial.Stage.LeaveArsenal);
        MainOffersManager.Instance.OrNone()?.ShowOfferWindowAgain();
        if (WeaponShopTrigger.Instance.OrNone() is { } zone)
            zone.CloseWindow();
        else
            base.Close();
    }
}
