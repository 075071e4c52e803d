using Engine.Platform;
using Korvath;
using Services.Store;
using Tests.Content;

namespace Tests.Economy;

/// <summary>From paid to owned, wherever the program ends in between.</summary>
public sealed class PurchaseTests : IDisposable
{
    private const string Pack = "money_pack_01";
    private const int Goods = 30000;

    private readonly ContentFolder _content = new ContentFolder().Add("scenes/MenuScene.xml", """
        <scene>
          <object name="core"><AuthorizationManager/><IAPManager moneyInappsDataList="MoneyInAppsList" portalInappsDataList="PortalInAppsList" catalogue="StoreCatalogue"/></object>
          <object name="managers"><PlayerDataManager/><PlayerLocalDataController/></object>
        </scene>
        """);
    private readonly string _folder = Directory.CreateTempSubdirectory("purchases").FullName;
    private Host? _host;

    private static PracticeStore Store => (PracticeStore)OutsideServices.Store;

    private static string Balance => $"{Store.Balance} dollars, {PlayerDataManager.Data.Money} money";

    public void Dispose()
    {
        _host?.Dispose();
        _content.Dispose();
        Directory.Delete(_folder, recursive: true);
    }

    [Fact]
    public void Whenever_the_program_ends_the_goods_are_there_once_for_what_was_paid()
    {
        Start("phone");
        PlayerDataManager.Data.Tutorial.PrologueTutorialCompleted = PlayerDataManager.Data.Tutorial.MainTutorialCompleted = true;
        _ = PlayerDataManager.SaveAtOnce();
        Run(1.2f);
        var money = PlayerDataManager.Data.Money;

        IAPManager.Instance!.Buy(IAPConstantType.MoneyPack_01);
        var copies = new Dictionary<string, string>(); // one for each state of the disk
        for (var frame = 0; frame < 12; frame++)
        {
            copies.TryAdd(StateOf("phone"), CopyOf("phone", frame));
            _host!.Frame();
        }
        var bought = $"3.01 dollars, {money + Goods} money";
        Assert.Equal(bought, Balance);

        var seen = new HashSet<string>();
        foreach (var copy in copies.Values)
            for (var start = 0; start < 2; start++)
            {
                Start(copy);
                Run(1.5f);
                Assert.Contains(Balance, (string[])[$"10 dollars, {money} money", bought]);
                seen.Add(Balance);
            }
        Assert.Equal(2, seen.Count);
    }

    [Theory]
    [InlineData(StoreMood.Sells, true, "3.01 dollars, 30500 money", "3.01 dollars, 30500 money")]
    [InlineData(StoreMood.Sells, false, "10 dollars, 500 money", "10 dollars, 500 money")]
    [InlineData(StoreMood.Refuses, true, "10 dollars, 500 money", "10 dollars, 500 money")]
    [InlineData(StoreMood.Breaks, true, "3.01 dollars, 500 money", "3.01 dollars, 30500 money")]
    [InlineData(StoreMood.Closed, true, "10 dollars, 500 money", "10 dollars, 500 money")]
    public void A_purchase_can_end(StoreMood mood, bool pays, string now, string atTheNextStart)
    {
        Start("phone", mood, pays);
        PlayerDataManager.Data.Tutorial.PrologueTutorialCompleted = PlayerDataManager.Data.Tutorial.MainTutorialCompleted = true;
        PlayerDataManager.Data.Money = 500;
        _ = PlayerDataManager.SaveAtOnce();
        Run(1.2f);
        IAPManager.Instance!.Buy(IAPConstantType.MoneyPack_01);
        IAPManager.Instance.Buy(IAPConstantType.MoneyPack_01); // a second press
        Run(0.5f);
        Assert.Equal(now, Balance);
        Start("phone");
        Run(1.5f);
        Assert.Equal(atTheNextStart, Balance);
    }

    /// <summary>What an offer adds comes with the pack that was bought as an offer, also at the next start, and with no other.</summary>
    [Theory]
    [InlineData("paid", StoreMood.Sells, 70000, 95000)]
    [InlineData("paid", StoreMood.Breaks, 70000, 95000)]
    [InlineData("paid, and another offer refused", StoreMood.Breaks, 70000, 95000)]
    [InlineData("paid, and the pack alone refused", StoreMood.Breaks, 70000, 95000)]
    [InlineData("left while the store asks", StoreMood.Sells, 0, Goods)]
    [InlineData("without a network", StoreMood.Sells, 0, Goods)]
    public void An_offer_pays_what_stood_on_it_and_only_for_its_own_purchase(string end, StoreMood mood, int gain, int withNext)
    {
        Start("phone", mood);
        PlayerDataManager.Data.Tutorial.PrologueTutorialCompleted = PlayerDataManager.Data.Tutorial.MainTutorialCompleted = true;
        PlayerDataManager.Data.Money = 0;
        _ = PlayerDataManager.SaveAtOnce();
        Run(1.2f);
        if (!end.StartsWith("paid", StringComparison.Ordinal))
            Store.Cashier = static _ => new TaskCompletionSource<bool>().Task;
        InternetChecker.internetOn = end != "without a network";
        var pack = IAPManager.Instance!.moneyInappsDataList.inAppsList.Find(static pack => pack.IsSoldAs(IAPConstantType.MoneyPack_01))!;
        pack.BuyAsOffer(40000, isSale: false);
        Run(0.5f);
        // 3 dollars are left.
        if (end.EndsWith("offer refused", StringComparison.Ordinal))
            pack.BuyAsOffer(1, isSale: false);
        else if (end.EndsWith("alone refused", StringComparison.Ordinal))
            IAPManager.Instance.Buy(IAPConstantType.MoneyPack_01);
        Run(0.5f);
        _ = PlayerDataManager.SaveAtOnce();
        Run(0.5f);

        Start("phone");
        Run(1.5f);
        Assert.Equal(gain, PlayerDataManager.Data.Money);
        Store.Clock = static () => new DateTime(2030, 1, 1);
        _ = Store.Balance;
        Store.Clock = static () => new DateTime(2030, 2, 1); // he can pay again
        IAPManager.Instance!.Buy(IAPConstantType.MoneyPack_01);
        Run(0.5f);
        Assert.Equal(withNext, PlayerDataManager.Data.Money);
    }

    /// <summary>Or he thinks that the bonus is gone, just when he wants to pay.</summary>
    [Fact]
    public void The_store_names_as_much_as_the_offer()
    {
        Start("phone");
        Run(1.2f);
        var names = new List<string>();
        Store.Cashier = order =>
        {
            names.Add(ProductFace.Of(order.Product.Id).Name);
            return Task.FromResult(false);
        };
        var pack = IAPManager.Instance!.moneyInappsDataList.inAppsList.Find(static pack => pack.IsSoldAs(IAPConstantType.MoneyPack_01))!;
        pack.BuyAsOffer(10000, isSale: false);
        pack.MakePurchase(isSale: false);
        Assert.Equal(["40,000 Money", "30,000 Money"], names);
    }

    [Fact]
    public void Each_day_brings_practice_dollars_until_there_are_a_hundred()
    {
        Start("phone");
        var today = new DateTime(2030, 1, 1);
        Store.Clock = () => today;
        var balances = new List<decimal> { Store.Balance };
        foreach (var days in (int[])[0, 1, 2, -1, 1, -5, 1000])
        {
            today = today.AddDays(days);
            balances.Add(Store.Balance);
        }
        Assert.Equal([10m, 10m, 12m, 16m, 16m, 16m, 16m, 100m], balances);
    }

    /// <summary>Offers greet him from the first evening on, and he may want none before the fifth day.</summary>
    [Fact]
    public void Days_on_which_he_bought_nothing_bring_practice_dollars_too()
    {
        foreach (var day in (int[])[1, 5])
        {
            Start("phone");
            Run(1.2f);
            Store.Clock = () => new DateTime(2030, 1, day); // the first answer from the network came later than the store opened
            Run(0.1f);
        }
        Assert.Equal(18, Store.Balance);
    }

    private void Run(float seconds) => _host!.Run(seconds);

    /// <summary>A player with 10 practice dollars, who pays without being asked.</summary>
    private void Start(string device, StoreMood mood = StoreMood.Sells, bool pays = true)
    {
        _host?.Dispose();
        var folder = Path.Combine(_folder, device);
        if (!Directory.Exists(folder))
        {
            Directory.CreateDirectory(folder);
            File.WriteAllText(Path.Combine(folder, "practice_store.json"), """{ "Balance": 10, "Sold": [], "Open": {} }""");
        }
        _host = new Host(new HostOptions { IsHeadless = true, IsStepped = true, ContentRoots = [GameContent.Folder, _content.Root], DataFolder = folder });
        OutsideServices.Store = new PracticeStore([new StoreProduct(Pack, 6.99m, IsOnce: false)], folder, mood)
        {
            Cashier = async _ =>
            {
                await Engine.Scenes.Wait.Frame;
                return pays;
            },
        };
        _host.Scenes.Load("MenuScene");
        Run(0.05f);
        InternetChecker.internetOn = true;
    }

    private string StateOf(string device) =>
        string.Concat(Directory.GetFiles(Path.Combine(_folder, device), "*.json").Order().Select(File.ReadAllText));

    private string CopyOf(string device, int number)
    {
        var copy = $"{device} {number}";
        Directory.CreateDirectory(Path.Combine(_folder, copy));
        foreach (var file in Directory.GetFiles(Path.Combine(_folder, device)))
            if (Path.GetFileName(file) != "running")
                File.Copy(file, Path.Combine(_folder, copy, Path.GetFileName(file)));
        return copy;
    }
}
