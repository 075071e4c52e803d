namespace Korvath;

/// <summary>What is written about one thing that a pack or a reward brings.</summary>
public readonly record struct OfferInfoLine(string Sprite, string Text, string Addition = "", Skin? Skin = null)
{
    /// <summary>The player has it already, or can't carry it, and gets money.</summary>
    public bool IsRefunded { get; private init; }

    /// <summary>The grenade of which he can't carry so many.</summary>
    public WeaponItemData? Surplus { get; private init; }

    private static WeaponItemData? Find(WeaponItemType type) => Inventory.Instance.OrNone()?.itemsDataList.weaponsDataList.GetItemsByType(type);

    /// <param name="isBought">He has it from this pack, so nothing comes in its place any more.</param>
    public static OfferInfoLine Of(OfferItemAsset item, int moneyBonus, bool isBought = false)
    {
        var (sprite, count) = (item.iconSpriteName, item.GetCount());
        var line = item.type switch
        {
            OfferItemType.Weapon => new(sprite, NameOf(item.weaponType, count)),
            OfferItemType.WeaponSkin => OfSkin(sprite, item.weaponType, item.skinId, ""),
            OfferItemType.Currency or OfferItemType.MoneyForAds => OfMoney(sprite, count, moneyBonus),
            OfferItemType.Medkit => new(sprite, Counted(MultiLanguages.MEDKITS, count)),
            OfferItemType.Level => new(sprite, OfLevel(item.levelSerialNumber)),
            OfferItemType.Plank => new(sprite, OfPlank(item.plankType)),
            OfferItemType.Detail => new(sprite, Counted(MultiLanguages.DETAILS, count)),
            OfferItemType.Portal => new(sprite, Counted(MultiLanguages.PORTALS, count)),
            OfferItemType.AmmoClip => new(sprite, Counted(MultiLanguages.AMMO, (Find(item.weaponType)?.maxAmmoInMag ?? 0) * count)),
            _ => new OfferInfoLine(sprite, ""),
        };
        return isBought ? line : line.With(item.GetRefund(), item.IsGrenade() ? item.FindWeapon() : null);
    }

    public static OfferInfoLine Of(RewardItemAsset item)
    {
        var sprite = item.sprite?.Name ?? "";
        var line = item.type switch
        {
            RewardItemType.Weapon => new(sprite, NameOf(item.weaponType, item.count)),
            RewardItemType.WeaponSkin => OfSkin(sprite, item.weaponType, item.skinId, $"  × {item.count}"),
            RewardItemType.Currency => OfMoney(sprite, item.count, 0),
            RewardItemType.Medkit => new(sprite, Counted(MultiLanguages.MEDKITS, item.count)),
            RewardItemType.Plank => new(sprite, OfPlank(item.plankType)),
            RewardItemType.Detail => new(sprite, Counted(MultiLanguages.DETAILS, item.count)),
            RewardItemType.Portal => new(sprite, Counted(MultiLanguages.PORTALS, item.count)),
            RewardItemType.Ticket => new(sprite, Counted(MultiLanguages.TICKET_WHEEL_ITEM, item.count)),
            RewardItemType.RCoin => new(sprite, Counted(MultiLanguages.RCOIN, item.count)),
            _ => new OfferInfoLine(sprite, ""),
        };
        return line.With(item.AwardPlayerOrGetMoneyCompensation(awardPlayer: false, countForAd: 0), item.IsGrenade() ? Find(item.weaponType) : null);
    }

    /// <param name="pack">Of the bank.</param>
    /// <param name="money">What it has brought, if it is one of money.</param>
    public static OfferInfoLine Of(InAppAbstractData pack, int money) => new(pack.productIconSpriteName, pack switch
    {
        InAppPortalData portals => Counted(MultiLanguages.PORTALS, portals.Count),
        InAppTicketData tickets => Counted(MultiLanguages.TICKET_WHEEL_ITEM, tickets.ticketCount),
        _ => AppUtilities.FormatMoneyToString(money),
    });

    /// <summary>Money that comes beside the goods.</summary>
    public static OfferInfoLine OfMoney(int count) => new("icon_money", AppUtilities.FormatMoneyToString(count));

    /// <summary>Tells what comes in place of something that he has already or can't carry.</summary>
    private OfferInfoLine With(int refund, WeaponItemData? grenade) => refund < 1 ? this : this with
    {
        Addition = $"{Addition} → {AppUtilities.FormatMoneyToString(refund)} {MultiLanguages.MONEY}".TrimStart(), IsRefunded = true, Surplus = grenade,
    };

    private static string Counted(string name, int count) => $"{name} × {count}";

    private static string NameOf(WeaponItemType type, int count) =>
        Find(type) is not { } weapon ? "" : weapon.isThrowingWeapon ? $"{weapon.itemName} × {count}" : weapon.itemName;

    public static string OfPlank(PlankItemType plank, char between = ' ') => $"{MultiLanguages.PLANK_0}{between}{Localization.Fill(MultiLanguages.ITEM_LEVEL, (int)plank + 1)}";

    public static string OfLevel(int serialNumber) =>
        LocationManager.Instance.OrNone()?.GetLocationContainer(LocationGroupType.Classic, serialNumber) is { } level
            ? $"{MultiLanguages.LOCATION} {Localization.Quoted(Localization.Instance.GetTextByKey(level.localizationKey))}"
            : MultiLanguages.LOCATION;

    /// <summary>Where the player finds a weapon that he gets, or the one that makes room for it.</summary>
    public static string TellPlace(bool isSelected, WeaponItemData? before)
    {
        if (!isSelected)
            return $"→ {MultiLanguages.ARSENAL}";
        return before is null ? MultiLanguages.SELECTED : $"{before.itemName}\n→ {MultiLanguages.ARSENAL}";
    }

    private static OfferInfoLine OfMoney(string sprite, int count, int bonus) => new(sprite, AppUtilities.FormatMoneyToString(count),
        bonus > 0 ? $"+{AppUtilities.FormatMoneyToString(bonus)} {Localization.Capitals(MultiLanguages.BONUS)}" : "");

    private static OfferInfoLine OfSkin(string sprite, WeaponItemType type, int skinId, string count)
    {
        var skin = SkinManager.Instance.OrNone()?.GetSkinByWeaponType(type, skinId);
        return new(sprite, $"{MultiLanguages.SKIN} {Localization.Quoted(skin?.name)}{count}", $"[{Find(type)?.itemName}]", skin);
    }
}
