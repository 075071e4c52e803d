namespace Korvath;

/// <summary>The skins of the weapon that was chosen in the arsenal, and what the player has done with it.</summary>
public partial class SkinShopWindow : AbstractShopWindow
{
    /// <summary>The card that the tutorial about skins shows.</summary>
    public static int tutorialSkinID;

    /// <summary>Says that the weapon wears it.</summary>
    public GameObject selectedRoot;

    /// <summary>Says why there is nothing to press.</summary>
    public GameObject needsWeapon;

    public PropertiesButton bonusButton = new();
    public PropertiesButton skinsButton = new();
    public WeaponPropertiesPage bonusRoot;
    public GameObject skinsRoot;

    public ButtonItemCG buySkin = new();
    public SkinPriceView skinPriceView;
    public ButtonItemCG selectSkin = new();
    public Button view3DWeaponButton;
    public Button closeButton;
    public Text weaponNameText;

    /// <summary>Holds the cards while one of them shows something.</summary>
    public GameObject blocker;

    private WeaponItemData? _weapon;

    public static SkinShopWindow? Instance => SceneInstance<SkinShopWindow>.Get();

    private static PlayerLocalDataController Store => PlayerLocalDataController.Instance;

    private static TutorialManager? Tutorials => TutorialManager.Instance.OrNone();

    private static Inventory? Owned => Inventory.Instance.OrNone();

    private static SkinManager Skins => SkinManager.Instance!;

    private static bool IsLesson => Tutorials?.IsActiveNow<WeaponSkinTutorial>() == true;

    private SkinShopViewItem? Card => _selectedItem.OrNone() as SkinShopViewItem;

    public void ShowBonuses() => OpenPage(isSkins: false);

    public void ShowSkins() => OpenPage(isSkins: true);

    /// <summary>Half a skin, so that there is something to buy.</summary>
    public override void ShowSample() => StartRoutine(ShowLoaded());

    protected override void OnEnabled()
    {
        base.OnEnabled();
        SkinShopViewItem.onRequireButtonClick.Add(Buy);
    }

    protected override void OnDisabled()
    {
        SkinShopViewItem.onRequireButtonClick.Remove(Buy);
        base.OnDisabled();
    }

    protected override void OnStarted()
    {
        blocker.SetActive(false);
        buySkin.AddClickListener(Buy);
        selectSkin.AddClickListener(Use);
        bonusButton.select.Clicked.Add(ShowBonuses);
        skinsButton.select.Clicked.Add(ShowSkins);
        view3DWeaponButton.Clicked.Add(View);
        if (Owned?.GetItemDataByItemID(WeaponShopWindow.selectedItemID) is WeaponItemData weapon)
            Load(weapon);
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        ForgetNovelties();
    }

    protected override void OnCardChosen(AbstractShopViewItem card) => Card?.ShowNewPieces();

    private void Load(WeaponItemData weapon)
    {
        _weapon = weapon;
        currentItems.Clear();
        foreach (var skin in Skins.GetSkinsByItemID(weapon.itemID).OrderBy(static skin => skin.grade))
        {
            var card = (SkinShopViewItem)currentItems.Add();
            card.currentSkinID = skin.ID;
            card.Init(weapon);
        }
        FindNovelties();
        OpenPage(isSkins: weapon.HasSkins);
        ShowCards(ChooseStart()); // shown skins are no news any more
        weaponNameText.Content = weapon.itemName;
        if (!weapon.HasSkins)
            skinsButton.Hide();
    }

    private void OpenPage(bool isSkins)
    {
        bonusButton.SetSelected(!isSkins);
        skinsButton.SetSelected(isSkins);
        bonusRoot.GameObject.SetActive(!isSkins);
        skinsRoot.SetActive(isSkins);
        if (!isSkins && _weapon is not null)
            bonusRoot.Show(_weapon);
    }

    private void View()
    {
        if (_weapon is not null)
            UIManager.Weapon3DViewWindow(_weapon.itemID, SkinManager.GetDataInUse(_weapon).ID);
    }

    public override void Close()
    {
        ForgetNovelties();
        Tutorials?.NextStage<WeaponSkinTutorial>(WeaponSkinTutorial.Stage.LeaveSkins);
        base.Close();
    }

    private IEnumerator<Wait> ShowLoaded()
    {
        yield return Wait.Until(static () => SkinManager.IsLoaded);
        ShopSamples.GiveMoney();
        var weapon = ShopSamples.GiveWeapon(WeaponItemType.Short_Assault_Rifle);
        Skins.SetCollectDetailByItemID(weapon.itemID, 1, 3);
        Skins.SetCollectDetailByItemID(weapon.itemID, 2, 2);
        Store.SetSkinUnlockAnimationPlayed(weapon.itemID, 1, true);
        Store.SetPrevSkinPartsCount(weapon.itemID, 2, 2);
        Load(weapon);
        ShowSkins();
    }

    /// <summary>A tab that is pressed, and its look while its page is open.</summary>
    public class PropertiesButton
    {
        public Button select;
        public GameObject selected;

        public void SetSelected(bool isSelected)
        {
            select.GameObject.SetActive(!isSelected);
            selected.SetActive(isSelected);
        }

        public void Hide()
        {
            select.GameObject.SetActive(false);
            selected.SetActive(false);
        }
    }
}
