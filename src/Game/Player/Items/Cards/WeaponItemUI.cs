using System.Globalization;

namespace Korvath;

/// <summary>A small card of one weapon, for rows of many. What a card leaves out it doesn't show.</summary>
public class WeaponItemUI : Component
{
    [Optional] public SkinGradeViewItem skinGrade;
    public Image icon;
    [Optional] public Text nameText;
    [Optional] public Text buyPrice;
    [Optional] public Button buyButton;
    [Optional] public GameObject selected;
    [Optional] public GameObject locked;
    [Optional] public SpriteGrayScale grayScale;

    private Action<WeaponItemUI>? _onBuy;

    public bool IsPurchased { get; set; }

    public Weapon? Weapon { get; private set; }

    public int Price { get; private set; }

    /// <summary>A weapon of the arsenal, without colours until it is the player's.</summary>
    public void Init(WeaponItemData weapon)
    {
        Show(weapon, weapon.imageSpriteName);
        SetGrey(!weapon.IsItemPurchased());
        skinGrade.OrNone()?.UpdateView(PlayerDataManager.Data.AbilityWeapons.GetAbilityByWeaponID(weapon.itemID).Count);
    }

    public void Init(WeaponItemData weapon, bool isLocked)
    {
        Show(weapon, weapon.imageSpriteName);
        if (!locked.Exists())
            return;
        locked.SetActive(isLocked);
        SetGrey(isLocked);
    }

    /// <summary>A weapon of a run. In its shop the card has a button, which hands the card to <paramref name="onBuy"/>.</summary>
    public void Init(Weapon weapon, Action<WeaponItemUI>? onBuy, bool isTutorialPrice)
    {
        Weapon = weapon;
        var found = ShownWeapon.Find(weapon.ID, weapon.Skin);
        GameObject.SetActive(found is not null);
        if (found is not { } shown)
            return;
        var stars = weapon.Ability.Count;
        Show(shown.Data, shown.Skin.imageSpriteName);
        skinGrade.OrNone()?.UpdateView(stars);
        if (!buyButton.Exists())
            return;
        Price = isTutorialPrice ? 0 : RoguelikeManager.WeaponRoguelikeSetting.GetPrice(shown.Data.power, stars);
        if (buyPrice.Exists())
            buyPrice.Content = Price.ToString(CultureInfo.InvariantCulture);
        buyButton.Clicked.Remove(Buy); // a card can be filled again
        buyButton.Clicked.Add(Buy);
        _onBuy = onBuy;
    }

    public void OnSelected(bool isSelected) => selected.OrNone()?.SetActive(isSelected);

    public void HideBuyButton() => buyButton.OrNone()?.GameObject.SetActive(false);

    private void Show(WeaponItemData weapon, string picture)
    {
        if (nameText.Exists())
            nameText.Content = weapon.itemName;
        icon.SpriteName = picture;
    }

    private void SetGrey(bool isGrey)
    {
        if (grayScale.Exists())
            grayScale.Enabled = isGrey;
    }

    private void Buy() => _onBuy?.Invoke(this);
}
