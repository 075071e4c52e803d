using System.Globalization;

namespace Korvath;

/// <summary>A row of the quick shop: how much the player has of something, and what more of it costs.</summary>
public class FastShopViewItem : Component
{
    /// <summary>Something was bought.</summary>
    public BindableEvent onDataChanged = new();

    /// <summary>The background of every other row.</summary>
    public GameObject sub;

    public Image icon;
    public Text nameText;
    public Text countText;

    /// <summary>Says that the amount is ammunition.</summary>
    public GameObject addIconRoot;
    public Text addCountText;
    public ButtonItemCG buyButton = new();
    public Text priceText;

    /// <summary>Stands in place of a price.</summary>
    public GameObject maxTextRoot;

    public Vector4 defaultColor = Vector4.One;
    public Vector4 maxColor = Vector4.One;

    private AbstractItemData _itemData;
    private FrameGate _sales;

    private Deal Deal => new(_itemData is WeaponItemData weapon ? weapon.priceUnit : _itemData.priceItem, IsOwned: false, IsLocked: false, IsFull);

    private bool IsFull => Carried is { } weapon ? weapon.currentAmmoInMag + weapon.currentAmmoInPack >= weapon.maxAmmoInPack : WorkshopWindow.IsMaxCount(_itemData);

    /// <summary>The player's own weapon, which knows its ammunition.</summary>
    private AbstractWeapon? Carried => _itemData is WeaponItemData ? Inventory.Instance.OrNone()?.GetItemByItemID(_itemData.itemID) as AbstractWeapon : null;

    public void Init(AbstractItemData itemData)
    {
        _itemData = itemData;
        buyButton.RemoveAllClickListeners();
        buyButton.AddClickListener(BuyItem);
        UpdateView();
    }

    public void UpdateView()
    {
        var (deal, weapon) = (Deal, _itemData as WeaponItemData);
        var skin = weapon is null ? null : SkinManager.GetDataInUse(weapon);
        icon.SpriteName = skin?.imageSpriteName ?? _itemData.imageSpriteName;
        nameText.Content = skin switch
        {
            null => Localization.Instance.GetTextByKey(_itemData.localizationKey) ?? _itemData.itemName,
            { ID: 0 } => _itemData.itemName,
            _ => $"{_itemData.itemName} {Localization.Quoted(skin.name)}",
        };
        countText.Content = GetCountText();
        countText.Colour = deal.IsFull ? maxColor : defaultColor;
        addIconRoot.SetActive(weapon is not null);
        addCountText.Content = deal.IsFull ? "" : GetAddedText();
        priceText.Content = AppUtilities.FormatMoneyToString(deal.Price);
        buyButton.SetActive(!deal.IsFull);
        buyButton.SetButtonState(deal.CanBuy);
        maxTextRoot.SetActive(deal.IsFull);
    }

    public void BuyItem()
    {
        if (Deal is not { CanBuy: true } deal || !_sales.Pass())
            return;
        if (_itemData is not WeaponItemData)
            _itemData.AddCount(1);
        else if (Carried is { } weapon)
            weapon.AddMag(1);
        else
            return;
        PlayerDataManager.Data.Money -= deal.Price;
        PlayerDataManager.Save();
        MainSoundManager.Instance.OrNone()?.PlayUISound(SoundKeys.ADD_AMMO);
        UniversalEventManager.Instance.OrNone()?.AddEvent("fastBuy_bought", new Dictionary<string, object?>
        {
            ["source: Base"] = new Dictionary<string, object?> { [$"item: {_itemData.itemName}"] = $"last_level: {ShopReports.LastCompletedLevel}" },
        });
        onDataChanged.Raise();
    }

    private string GetCountText() => _itemData switch
    {
        WeaponItemData { isThrowingWeapon: true } => Number(Carried?.GetCount() ?? 0),
        WeaponItemData => $"{Carried?.currentAmmoInMag ?? 0}/{Carried?.currentAmmoInPack ?? 0}",
        ArmorItemData => WorkshopArmorViewItem.ArmorText(),
        _ => Number(_itemData.GetCount()),
    };

    private string GetAddedText() => _itemData switch
    {
        WeaponItemData weapon => $"+ {weapon.maxAmmoInMag}",
        ArmorItemData armor => $"+ {armor.Gain}",
        _ => "+ 1",
    };

    private static string Number(int count) => count.ToString(CultureInfo.InvariantCulture);
}
