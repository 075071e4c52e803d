namespace Services.Store;

/// <summary>What a store knows of a product.</summary>
/// <param name="IsOnce">Nobody can buy it twice.</param>
public sealed record StoreProduct(string Id, decimal Price, bool IsOnce);

/// <summary>A purchase that waits for the player's answer.</summary>
public sealed record StoreOrder(StoreProduct Product, decimal Balance)
{
    /// <summary>What the player lacks; above 0 he can't pay.</summary>
    public decimal Missing => Product.Price - Balance;
}

/// <summary>How the practice store behaves, so that everybody can see each end of a purchase.</summary>
public enum StoreMood
{
    Sells,

    /// <summary>Takes no money, and says so.</summary>
    Refuses,

    /// <summary>Is paid and answers only at the next start.</summary>
    Breaks,

    /// <summary>Never ready.</summary>
    Closed,
}
