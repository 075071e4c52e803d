namespace Korvath;

/// <summary>What a pack of the bank costs the player now.</summary>
/// <param name="Price">Empty while the store doesn't tell it.</param>
/// <param name="Discount">In percent; 0 without one.</param>
public readonly record struct PackDeal(string Price, string OldPrice = "", int Discount = 0)
{
    public bool IsOwned { get; init; }

    /// <summary>It is paid with money of the game, which needs no store.</summary>
    public bool IsExchange { get; init; }

    public bool IsAffordable { get; init; } = true;

    /// <summary>The store doesn't answer.</summary>
    public bool IsWaiting => !IsExchange && !IAPManager.IsSelling;

    /// <summary>Beside a price that is reckoned from the discount.</summary>
    public static PackDeal Marked(IAPConstantType product, IAPConstantType reduced, int discount)
    {
        var store = IAPManager.Instance.OrNone();
        return new PackDeal(store?.GetProductPrice(product) ?? "", discount > 0 ? store?.GetOldPrice(reduced, discount) ?? "" : "", discount);
    }

    public static PackDeal Of(IAPConstantType product, IAPConstantType full, int discount)
    {
        var store = IAPManager.Instance.OrNone();
        return new PackDeal(store?.GetProductPrice(product) ?? "", discount > 0 ? store?.GetProductPrice(full) ?? "" : "", discount);
    }
}
