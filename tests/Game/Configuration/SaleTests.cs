using System.Text;
using Engine.Platform;
using Engine.Scenes;
using Korvath;
using Services.Notifications;
using Services.Web;
using Tests.Online;

namespace Tests.Configuration;

/// <summary>What the file servers may change: sales, discounts and the reminder of a sale.</summary>
public sealed class SaleTests : IDisposable
{
    private const string Sale = """{ "androidConfig": { "needSale": true, "saleStartDate": { "year": 2030, "month": 3, "day": 5, "hour": 23, "minute": 30 }, "saleEndDate": { "year": 2030, "month": 3, "day": 9 }, "arsenalDiscountArray": [null, { "id": 7, "discount": 130 }], "bankDiscountArray": [{ "id": 7, "discount": 20 }, { "id": 7, "discount": 90 }] } }""";

    private readonly ScriptedWeb _web = new();
    private readonly Host _host = TestHost.Start();

    public SaleTests() => OutsideServices.Web = _web;

    public void Dispose() => _host.Dispose();

    [Theory]
    [InlineData("2030-03-05T23:30", false, 1, OfferType.Grenade)]
    [InlineData("2030-03-05T23:31", false, 1, OfferType.BigSale, OfferType.Grenade)]
    [InlineData("2030-03-06", false, 3, OfferType.WeaponKit, OfferType.Grenade)]
    [InlineData("2030-03-06", true, 3, OfferType.WeaponKit)]
    [InlineData("2030-03-06", true, 8, OfferType.BigSale)]
    [InlineData("2030-03-06", true, 9)]
    [InlineData("2030-03-09", true, 8, OfferType.Grenade)]
    public void The_sale_decides_which_offers_may_open(string date, bool isStarted, int baseLoads, params OfferType[] expected)
    {
        Begin(("https://one.example", Sale));
        Device.UtcNow = DateTime.Parse(date);
        PlayerLocalDataController.Instance.IsBigSaleStarted.Value = isStarted;
        PlayerLocalDataController.Instance.BaseLoadCountOnBigSale.Value = baseLoads;
        OfferType[] asked = [OfferType.WeaponKit, OfferType.BigSale, OfferType.Grenade, (OfferType)99];
        Assert.Equal(expected, asked.Where(AppConfigManager.Instance!.CanShowOfferWindowOnSale));
    }

    [Fact]
    public void The_first_valid_file_holds_and_plans_one_reminder()
    {
        Begin(
            ("https://cut.example", """{ "androidConfig": { "needSale": true }"""),
            ("https://empty.example", "{}"),
            ("https://date.example", """{ "androidConfig": { "saleEndDate": { "month": 13 } } }"""),
            ("https://good.example", Sale));
        var manager = AppConfigManager.Instance!;
        Assert.True(manager.isConfigLoaded);
        Assert.Equal((20, 0), (manager.GetDiscount(AppConfigDiscountArrayType.Bank, 7), manager.GetDiscount(AppConfigDiscountArrayType.Arsenal, 7)));
        var reminder = Assert.Single(OutsideServices.Notifications.Pending);
        Assert.Equal(new DateTime(2030, 3, 5, 10, 0, 0), reminder.DeliveryTime.ToLocalTime());
    }

    [Fact]
    public void Notices_come_when_they_are_due_and_survive_the_program()
    {
        var shown = new List<int>();
        var late = new List<int>();
        var before = new LocalNotifications();
        before.Schedule(new Notification { Id = 1, DeliveryTime = Device.UtcNow.AddMinutes(1) });
        before.Schedule(new Notification { Id = 2, DeliveryTime = Device.UtcNow.AddMinutes(3) });
        Device.UtcNow = Device.UtcNow.AddMinutes(2);

        var service = new LocalNotifications();
        service.Delivered += notification => shown.Add(notification.Id);
        service.Expired += notification => late.Add(notification.Id);
        service.Initialize("", "", "");
        service.Schedule(new Notification { Id = 3, DeliveryTime = Device.UtcNow });
        Device.UtcNow = Device.UtcNow.AddMinutes(2);
        Frames(400);
        Assert.Equal([2], shown);
        Assert.Equal([1], late);
    }

    private void Begin(params (string Address, string File)[] servers)
    {
        _web.Answer = address => new WebAnswer(200, Encoding.UTF8.GetBytes(servers.FirstOrDefault(server => address.StartsWith(server.Address + "/", StringComparison.Ordinal)).File ?? "ok"));
        var core = new GameObject("core");
        core.AddComponent<AppConfigManager>().gameSettingsData = new GameSettingsData { serverURLS = [.. servers.Select(server => server.Address)] };
        core.AddComponent<NotificationManager>();
        core.AddComponent<PlayerDataManager>();
        core.Copy();
        Frames(3);
        AppConfigManager.Instance!.Init();
        Frames(10);
    }

    private void Frames(int count)
    {
        for (var i = 0; i < count; i++)
            _host.Frame();
    }
}
