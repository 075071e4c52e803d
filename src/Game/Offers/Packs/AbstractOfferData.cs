namespace Korvath;

/// <summary>A pack of goods that is sold as a whole.</summary>
public abstract class AbstractOfferData : DataAsset
{
    [SpriteKey] public string offerIconSpriteName = "";

    public IAPConstantType productConstant;

    /// <summary>It is always shown beside a higher price.</summary>
    public bool hasDefaultDiscount;
    public int defaultDiscountPercent;

    public bool hasSale;
    public IAPConstantType saleProductConstant;
    public int saleDiscountPercent;

    /// <summary>It is offered for a while only, where an offer of its own shows it.</summary>
    public bool hasTimer;
    public int timerSeconds;

    /// <summary>How long it is offered during the big sale.</summary>
    public int bigSaleTimerSeconds;

    /// <summary>Counted to what the pack makes the player stronger.</summary>
    public int bonusPower;

    /// <summary>What it brings, in this order.</summary>
    public List<OfferItemAsset> contents = [];

    /// <summary>Its name in the player's language.</summary>
    public virtual string Title => "";

    /// <summary>The player has bought it, or another stage of it.</summary>
    public bool IsOwned => IAPManager.IsOwned(productConstant);

    /// <summary>The money that comes for what of it the player has already or can't carry; 0 while his skins aren't known.</summary>
    public int GetRefund() => IsOwned || !SkinManager.IsLoaded ? 0 : contents.Sum(static item => item.GetRefund());

    public bool HasSkin(WeaponItemType weapon, int skin) =>
        contents.Exists(item => item.IsWeaponSkin() && item.weaponType == weapon && item.skinId == skin);

    /// <summary>Gives all of it the first time, later only what lasts and was lost. The caller saves.
    /// Looks come first: in its own a weapon may be stronger than the one in its slot.</summary>
    public void GiveContents(bool firstPurchase)
    {
        var due = contents.FindAll(item => firstPurchase || !item.HasItem());
        var receipt = new PackReceipt(due);
        foreach (var item in due.OrderBy(static item => !item.IsWeaponSkin()))
            item.BuyItem();
        WeaponItemsManager.Instance.OrNone()?.UpdateWeaponsInSlots();
        IAPManager.Instance.OrNone()?.Note(receipt.Write());
    }

    public virtual bool IsSoldAs(IAPConstantType product) =>
        product != IAPConstantType.NoProduct && (product == productConstant || hasSale && product == saleProductConstant);

    /// <summary>The higher price beside the present one; empty while the store isn't ready.</summary>
    public string GetOldPriceString() => IAPManager.Instance.OrNone()?.GetOldPrice(productConstant, defaultDiscountPercent) ?? "";

    protected static void ReportPurchase(string kind, string packName)
    {
        if (UniversalEventManager.Instance is not { } events)
            return;
        events.AddEvent($"{kind}: {packName}.Buy.Success");
        events.LogCloudEvent($"{kind}_Buy", "Product", packName);
        events.AddEvent("ItemPacks: AllPacks.Buy.Success");
        events.AddEvent("IAPManagerSuccessful");
    }
}
