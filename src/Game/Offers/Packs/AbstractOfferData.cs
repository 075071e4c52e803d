namespace Korvath;

/// <summary>A pack of goods that is sold as a whole.</summary>
public abstract class AbstractOfferData : DataAsset
{
    public string offerIconSpriteName = "";

    public IAPConstantType productConstant;

    /// <summary>It is always shown beside a higher price.</summary>
    public bool hasDefaultDiscount;
    public int defaultDiscountPercent;

    public bool hasSale;
    public IAPConstantType saleProductConstant;
    public int saleDiscountPercent;

    /// <summary>How long it is offered during the big sale.</summary>
    public int bigSaleTimerSeconds;

    /// <summary>Counted to what the pack makes the player stronger.</summary>
    public int bonusPower;

    /// <summary>What it brings, in this order.</summary>
    public List<OfferItemAsset> contents = [];

    /// <summary>Its name in the player's language.</summary>
    public virtual string Title => "";

    public virtual bool IsSoldAs(IAPConstantType product) =>
        product != IAPConstantType.NoProduct && (product == productConstant || hasSale && product == saleProductConstant);

    /// <summary>The higher price beside the present one; empty while the store isn't ready.</summary>
    public string GetOldPriceString() => IAPManager.Instance.OrNone()?.GetOldPrice(productConstant, defaultDiscountPercent) ?? "";
}
