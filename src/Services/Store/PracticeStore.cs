using System.Globalization;
using Engine.Scenes;
using Engine.Storage;

namespace Services.Store;

/// <summary>A store without real money: the player pays with practice dollars, of which each day brings some.</summary>
public sealed class PracticeStore : IStore
{
    public const decimal DailyPay = 2;

    private const string Currency = "P$";
    private const float OpeningTime = 1;

    private readonly Dictionary<string, StoreProduct> _products;
    private readonly PracticeJournal _journal;
    private readonly StoreMood _mood;

    public PracticeStore(IEnumerable<StoreProduct> products, string? folder, StoreMood mood)
    {
        _products = products.ToDictionary(static product => product.Id);
        _journal = PracticeJournal.Read(folder is null ? null : new SafeFile(Path.Combine(folder, "practice_store.json")));
        _mood = mood;
    }

    public event Action<Purchase>? Delivered;
    public event Action<string, Refusal>? NotBought;
    public event Action<IReadOnlyCollection<string>>? Opened;

    /// <summary>Shows the player what he buys; true if he pays.</summary>
    public Func<StoreOrder, Task<bool>> Cashier { get; set; } = static _ => Task.FromResult(false);

    /// <summary>The date that brings new practice dollars; none while nobody knows it for certain.</summary>
    public Func<DateTime?> Clock { get; set; } = static () => null;

    public bool IsReady { get; private set; }

    public bool IsAsking { get; private set; }

    public decimal Balance
    {
        get
        {
            if (Clock() is { } now)
                _journal.PayUntil(DateOnly.FromDateTime(now), DailyPay);
            return _journal.Balance;
        }
    }

    public static string Write(decimal amount) => amount.ToString("0.00 ", CultureInfo.InvariantCulture) + Currency;

    public async void Open()
    {
        await Wait.RealSeconds(OpeningTime);
        if (_mood == StoreMood.Closed)
            return;
        IsReady = true;
        var owed = _journal.OpenPurchases;
        Opened?.Invoke([.. owed.Select(static purchase => purchase.Product)]);
        foreach (var (number, product) in owed)
            Delivered?.Invoke(new Purchase(product, number, IsFresh: false));
        await Wait.Until(() => Clock() is not null); // the date is known once he is online
        _ = Balance; // days count from his first start on, not from the first price that he presses
    }

    public ProductPrice? PriceOf(string product) =>
        IsReady && _products.TryGetValue(product, out var found) ? new ProductPrice(Write(found.Price), found.Price, Currency) : null;

    public async void Buy(string product)
    {
        if (IsAsking || !IsReady || !_products.TryGetValue(product, out var wanted))
            return;
        IsAsking = true;
        try
        {
            await Sell(wanted);
        }
        finally
        {
            IsAsking = false;
        }
    }

    public void Confirm(string number) => _journal.Close(number);

    private async Task Sell(StoreProduct product)
    {
        if (product.IsOnce && _journal.HasSold(product.Id))
        {
            NotBought?.Invoke(product.Id, Refusal.AlreadyOwned);
            return;
        }
        if (!await Cashier(new StoreOrder(product, Balance)))
        {
            NotBought?.Invoke(product.Id, Balance < product.Price ? Refusal.TooDear : Refusal.Cancelled);
            return;
        }
        if (_mood == StoreMood.Refuses || _journal.Pay(product) is not { } number)
            NotBought?.Invoke(product.Id, Refusal.Refused);
        else if (_mood != StoreMood.Breaks)
            Delivered?.Invoke(new Purchase(product.Id, number, IsFresh: true));
    }
}
