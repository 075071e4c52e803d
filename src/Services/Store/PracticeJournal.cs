using System.Text.Json;
using Engine.Storage;

namespace Services.Store;

/// <summary>What the practice store remembers: the player's practice dollars, and what he has paid and not yet got.
/// It lies in a file of its own, so that no fault of the game's record can touch it.</summary>
internal sealed class PracticeJournal
{
    private const decimal StartBalance = 5;

    /// <summary>The daily pay stops at this balance.</summary>
    private const decimal MostOfPay = 100;

    private readonly SafeFile? _file;
    private readonly Content _content;

    private PracticeJournal(SafeFile? file, Content content) => (_file, _content) = (file, content);

    public decimal Balance => _content.Balance;

    public (string Number, string Product)[] OpenPurchases => [.. _content.Open.Select(static entry => (entry.Key, entry.Value))];

    public static PracticeJournal Read(SafeFile? file) => new(file, file?.Read(Parse) ?? new Content());

    /// <summary>Each new day brings its pay, also those on which nobody played.
    /// A clock that goes back a day gets none twice; one that was further ahead begins anew, or there would be no pay until it has caught up.</summary>
    public void PayUntil(DateOnly today, decimal dailyPay)
    {
        if (_content.PaidUntil is { } paid && (today == paid || today == paid.AddDays(-1)))
            return;
        for (var day = _content.PaidUntil ?? today; day < today && _content.Balance < MostOfPay; day = day.AddDays(1))
            _content.Balance += dailyPay;
        _content.PaidUntil = today;
        Write();
    }

    public bool HasSold(string product) => _content.Sold.Contains(product);

    /// <summary>The number of the purchase; none if it can't be paid or noted.</summary>
    public string? Pay(StoreProduct product)
    {
        if (_content.Balance < product.Price)
            return null;
        var number = Guid.NewGuid().ToString("N"); // never one that an earlier journal has given
        _content.Balance -= product.Price;
        _content.Open.Add(number, product.Id);
        if (product.IsOnce)
            _content.Sold.Add(product.Id);
        if (Write())
            return number;
        _content.Balance += product.Price;
        _content.Open.Remove(number);
        _content.Sold.Remove(product.Id);
        return null;
    }

    public void Close(string number)
    {
        if (_content.Open.Remove(number))
            Write();
    }

    private static Content Parse(byte[] text)
    {
        var content = JsonSerializer.Deserialize<Content>(text);
        return content is { Open: not null, Sold: not null, Balance: >= 0 } ? content : throw new JsonException("it lacks what a journal has");
    }

    private bool Write() => _file?.Write(JsonSerializer.SerializeToUtf8Bytes(_content)) != false;

    private sealed class Content
    {
        public decimal Balance { get; set; } = StartBalance;
        public DateOnly? PaidUntil { get; set; }
        public HashSet<string> Sold { get; set; } = [];
        public Dictionary<string, string> Open { get; set; } = [];
    }
}
