namespace Services.Store;

/// <summary>Sells the game's products. What was paid is delivered until the game confirms that it has given it.</summary>
public interface IStore
{
    /// <summary>Something was paid. It comes again after each start until it is confirmed.</summary>
    event Action<Purchase>? Delivered;

    /// <summary>A purchase ended without payment.</summary>
    event Action<string, Refusal>? NotBought;

    /// <summary>The store is ready. Names the products paid before that are delivered now.</summary>
    event Action<IReadOnlyCollection<string>>? Opened;

    /// <summary>Prices are known and something can be bought.</summary>
    bool IsReady { get; }

    /// <summary>Call it once, as soon as somebody listens to the events.</summary>
    void Open();

    /// <summary>None while the store isn't ready, or for what it doesn't sell.</summary>
    ProductPrice? PriceOf(string product);

    /// <summary>The player is deciding about a purchase. The store hears of no other until then.</summary>
    bool IsAsking { get; }

    void Buy(string product);

    /// <summary>The purchase is given and safe.</summary>
    void Confirm(string number);
}

/// <summary>A price as it is shown, and what one reckons with.</summary>
public readonly record struct ProductPrice(string Text, decimal Amount, string Currency);

/// <summary>A paid product. Its number tells it from every other purchase.</summary>
/// <param name="IsFresh">The player has just bought it; otherwise it was left over from an earlier start.</param>
public sealed record Purchase(string Product, string Number, bool IsFresh);

public enum Refusal
{
    Cancelled,
    TooDear,
    AlreadyOwned,
    Refused,
}
