using System.Globalization;

namespace Korvath;

/// <summary>The card of one skin: how far the player is with it, and what it makes of the weapon.</summary>
public class SkinShopViewItem : AbstractShopViewItem
{
    /// <summary>He wants to know how to get a skin that money can't buy.</summary>
    public static readonly BindableEvent onRequireButtonClick = new();

    public SelectableImage border = new();
    public Text nameText;
    public SkinGradeViewItem skinGradeView;
    public TintedImage icon = new();

    public GameObject skinPartsRoot;
    public LocalizationText partsSource;
    public Text currentPartsCountText;

    /// <summary>The same number, for the animation of new pieces.</summary>
    public Text currentPartsAddCountText;
    public Text maxPartsCountText;
    public UIAnimationContainer skinPartsAnimation;

    public GameObject powerRoot;
    public Text powerText;
    public GameObject powerUpSymbol;

    public GameObject lockIconRoot;
    public UIAnimationContainer lockAnimation;

    public GameObject requireRoot;
    public LocalizationText requireSource;
    public Button requireButton;
    public Image requireTargetIcon;
    public List<RequireItem> requireItems = [];

    /// <summary>Shows the weapon in this skin from all sides.</summary>
    public Button previewButton;

    /// <summary>He wears it.</summary>
    [Optional] public GameObject inUseMark;

    /// <summary>Set before the card gets its weapon.</summary>
    public int currentSkinID { get; set; }

    public Skin? Skin { get; private set; }

    private static PlayerLocalDataController Store => PlayerLocalDataController.Instance;

    private int WeaponID => currentItemData.itemID;

    /// <summary>It is complete, and the player hasn't seen its lock open.</summary>
    public bool NeedsUnveiling => Skin is { isCollected: true, ID: > 0 } && !Store.IsSkinUnlockAnimationPlayed(WeaponID, Skin.ID);

    /// <summary>The lock stays until it has opened, however often the card is drawn meanwhile.</summary>
    public bool IsBeingUnveiled { get; set; }

    public override void Init(AbstractItemData itemData)
    {
        Skin = SkinManager.Instance.OrNone()?.GetSkinByItemID(itemData.itemID, currentSkinID);
        base.Init(itemData);
    }

    public override void UpdateView()
    {
        if (Skin is not { } skin || currentItemData is not WeaponItemData weapon)
            return;
        border.SetSprite(_selected);
        nameText.Content = skin.ID == 0 ? weapon.itemName : skin.name;
        _icon.Show(icon.atlasImage, skin.spriteName);
        icon.SetTint(!skin.isCollected);
        skinGradeView.UpdateView(skin.grade);
        lockIconRoot.SetActive(!skin.isCollected || NeedsUnveiling || IsBeingUnveiled);
        inUseMark.OrNone()?.SetActive(skin.isUsed && Inventory.Instance.OrNone()?.IsItemPurchased(weapon) == true);
        previewButton.GameObject.SetActive(skin.isCollected);
        ShowPieces(skin);
        powerRoot.SetActive(skin.isCollected || !skin.exclusive);
        powerText.Content = WeaponShopViewItem.GetPower(weapon, skin.data).ToString(CultureInfo.InvariantCulture);
        powerUpSymbol.SetActive(skin.ID != 0);
        ShowRequirement(skin);
    }

    /// <summary>Counts up to the pieces that the player hasn't seen yet.</summary>
    public void ShowNewPieces()
    {
        if (Skin is not { } skin || SkinManager.Instance.OrNone()?.NeedSkinPartCollectedNotificationShow(WeaponID, skin.ID) != true)
            return;
        WritePieces(skin.collectedPiecesCount);
        skinPartsAnimation.Animate(this);
        SkinManager.Instance!.SetSkinPartCollectedNotificationShowed(WeaponID, skin.ID, true);
    }

    /// <summary>Opens the lock, once for each skin.</summary>
    public void Unveil()
    {
        lockAnimation.Animate(this);
        MainSoundManager.Instance.OrNone()?.PlayUISound(SoundKeys.DEMO_SKIN_UNLOCK);
        Store.SetSkinUnlockAnimationPlayed(WeaponID, currentSkinID, true);
    }

    protected override void OnStarted()
    {
        requireButton.Clicked.Add(onRequireButtonClick.Raise);
        previewButton.Clicked.Add(() => UIManager.Weapon3DViewWindow(WeaponID, currentSkinID));
    }

    private void ShowPieces(Skin skin)
    {
        skinPartsRoot.SetActive(skin is { isCollected: false, exclusive: false });
        partsSource.ShowKey(SkinManager.Instance!.IsFoundInLevels(skin) ? "SKIN_PARTS_SOURCE" : "SKIN_GIFT_SOURCE");
        WritePieces(Store.GetPrevSkinPartsCount(WeaponID, skin.ID));
        maxPartsCountText.Content = skin.totalPiecesCount.ToString(CultureInfo.InvariantCulture);
    }

    private void WritePieces(int count) =>
        currentPartsCountText.Content = currentPartsAddCountText.Content = count.ToString(CultureInfo.InvariantCulture);

    private void ShowRequirement(Skin skin)
    {
        var isAsked = skin is { isCollected: false, exclusive: true };
        requireRoot.SetActive(isAsked);
        if (!isAsked)
            return;
        requireSource.ShowKey(SkinManager.IsPrize(skin) ? "SKIN_PRIZE_SOURCE" : "SKIN_SET_SOURCE");
        var requirement = SkinShopWindow.GetRequireItem(skin.weaponItemData, skin.ID);
        requireButton.Interactable = requirement.isActive;
        if (requireItems.Find(item => item.type == requirement.type) is { } known)
            requireTargetIcon.SpriteName = known.spriteName;
    }

    public class RequireItem
    {
        public SkinRequireType type;
        [SpriteKey] public string spriteName = "";
    }
}
