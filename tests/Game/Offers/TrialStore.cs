/*
 * Stands in for the shop: a test calls Deliver to raise Delivered by hand and reads in Confirmed
 * which purchase numbers came back, while Buy and Open do nothing.
 */
using Services.Store;

namespace Tests.Offers;

/// <summary>A store that delivers what a test wants.</summary>
internal sealed class TrialStore : IStore
{
    public event Action<Purchase>? Delivered;
    public event Action<string, Refusal>? NotBought { add { } remove { } }
    public event Action<IReadOnlyCollection<string>>? Opened { add { } remove { } }

    public List<string> Confirmed { get; } = [];

    public decimal Price { get; set; }

    public bool IsReady => true;

    public bool IsAsking => false;

    public void Open() { }

    /// <summary>
    /// Price applies to whatever product is asked for.
    /// </summary>
    public ProductPrice? PriceOf(string product) => new ProductPrice($"{Price}", Price, "P$");

    public void Buy(string product) { }

    public void Confirm(string number) => Confirmed.Add(number);

    /// <summary>
    /// Throws when nobody has subscribed to Delivered, so the code under test must be listening
    /// first.
    /// </summary>
    public void Deliver(string product, string number, bool isFresh) => Delivered!(new Purchase(product, number, isFresh));
}
