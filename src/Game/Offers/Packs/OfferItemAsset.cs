namespace Korvath;

/// <summary>One item of a pack.</summary>
public partial class OfferItemAsset : DataAsset
{
    public OfferItemType type;

    // Which of the kind, as far as there are several.
    public CurrencyItemType currencyType;
    public MedkitItemType medkitType;
    public int levelSerialNumber;
    public PlankItemType plankType;

    /// <summary>The weapon, or that of the skin or the ammunition.</summary>
    public WeaponItemType weaponType;

    /// <summary>Of ammunition in magazines.</summary>
    public int count;

    public int skinId;
    [SpriteKey] public string iconSpriteName = "";

    /// <summary>The weapon wears the skin at once.</summary>
    public bool applySkinAfterPurchase = true;

    /// <summary>So many times more than the free pack of money holds.</summary>
    public float AD_MULTIPLIER = 1;
    [Optional] public InAppMoneyData? adViewPriceData;

    public bool hideInOfferWindow;

    /// <summary>The player takes the weapon into his hands, even if he holds another one of its kind.</summary>
    public bool replaceActiveItem;

    public bool IsCounted => type is OfferItemType.Currency or OfferItemType.Medkit or OfferItemType.Portal or OfferItemType.Detail or OfferItemType.AmmoClip;

    public bool IsWeapon() => type == OfferItemType.Weapon;

    public bool IsWeaponSkin() => type == OfferItemType.WeaponSkin;

    public bool IsCurrency() => type == OfferItemType.Currency;

    public bool IsPlank() => type == OfferItemType.Plank;

    public bool IsLevel() => type == OfferItemType.Level;

    public bool IsMedkit() => type == OfferItemType.Medkit;

    public bool IsDetail() => type == OfferItemType.Detail;

    public bool IsAmmoClip() => type == OfferItemType.AmmoClip;

    public bool IsPortal() => type == OfferItemType.Portal;

    public bool IsMoneyForAds() => type == OfferItemType.MoneyForAds;

    public bool IsReplaceable() => IsWeapon();

    public bool IsGrenade() => IsWeapon() && weaponType is >= WeaponItemType.Round_Hand_Grenade and <= WeaponItemType.Oval_Hand_Grenade;

    public bool HasWeaponType() => IsWeapon() || IsAmmoClip() || IsWeaponSkin();

    /// <summary>The amount says something and is shown.</summary>
    public bool HasCount() => type is OfferItemType.Currency or OfferItemType.Medkit or OfferItemType.Portal or OfferItemType.Detail or OfferItemType.AmmoClip || IsGrenade();

    public int GetMoneyForAdCount() => adViewPriceData?.GetMoneyCount() is { } price ? (int)(price * AD_MULTIPLIER + price) : 0;

    public int GetCount() => IsMoneyForAds() ? GetMoneyForAdCount() : count;
}
