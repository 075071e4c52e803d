using System.Globalization;
using Engine.Interface;
using Engine.Platform;
using Engine.Scenes;
using Korvath;
using Services.Web;
using Xunit.Abstractions;
using Tests.Online;

namespace Tests.Offers;

/// <summary>What a player is offered when he comes home, with the real settings.</summary>
public sealed class EveningTests(ITestOutputHelper output) : IDisposable
{
    private const int Arrivals = 12;

    private readonly Host _host = new(new HostOptions { IsHeadless = true, IsStepped = true, ContentRoots = [GameContent.Folder] });

    public void Dispose() => _host.Dispose();

    /// <summary>He comes home every quarter of an hour. Two of three fights are won, and two wins open a level.</summary>
    [Fact]
    public void At_most_four_arrivals_of_ten_open_a_window()
    {
        var (wins, windows) = (0, 0);
        for (var arrival = 0; arrival < 3 * Arrivals; arrival++)
        {
            Device.UtcNow = new DateTime(2030, 5, 6, 18, 0, 0).AddDays(arrival / Arrivals).AddMinutes(15 * (arrival % Arrivals));
            wins += arrival % 3 == 0 ? 0 : 1;
            var level = 1 + wins / 2;
            var opened = Arrive(arrival, level);
            output.WriteLine($"evening {arrival / Arrivals + 1}, arrival {arrival % Arrivals + 1,2}, level {level,2}: {string.Join(", ", opened)}");
            Assert.True(opened.Length <= 1, string.Join(", ", opened));
            windows += opened.Count(static window => window.Contains("Offer"));
        }
        Assert.InRange(windows, 5, 14);
    }

    /// <summary>Half an hour lies between two offers. By then who plays on has won the fifth level, after which there is no starter set.</summary>
    [Fact]
    public void The_starter_set_comes_before_the_pass()
    {
        _host.Scenes.Load("WindowStage");
        _host.Run(0.1f);
        Device.UtcNow = new DateTime(2030, 5, 6, 18, 0, 0);
        PlayerDataManager.Data.SetLastDailyReward(Device.UtcNow);
        PlayerLocalDataController.Instance.IsBattlePassOfferDue.Value = true;
        Assert.Equal(["StarterPackOfferWindow"], Arrive(arrival: 1, level: 3));
        Device.UtcNow = Device.UtcNow.AddMinutes(30);
        Assert.Equal(["BattlePassOfferWindow"], Arrive(arrival: 2, level: 6));
    }

    /// <summary>Both have a reason then, and portals weigh more.</summary>
    [Fact]
    public void Who_falls_each_evening_is_offered_portals_and_medkits()
    {
        _host.Scenes.Load("WindowStage");
        _host.Run(0.1f);
        PlayerLocalDataController.Instance.IsMoneyOfferShowedEver.Value = true;
        var offered = new List<string>();
        for (var evening = 0; evening < 8; evening++)
        {
            Device.UtcNow = new DateTime(2030, 5, 6, 18, 0, 0).AddDays(evening);
            PlayerDataManager.Data.SetLastDailyReward(Device.UtcNow);
            offered.AddRange(Arrive(evening * Arrivals, level: 9, hasFallen: true));
        }
        Assert.Contains("PortalOfferWindow", offered);
        Assert.Contains("MedkitOfferWindow", offered);
    }

    /// <summary>Within half an hour no second window of an offer opens, and after the fifth level no better price comes, but the last one stays as long as its clock said. Who fights once an evening finds the time of its first price over, and other offers before it.</summary>
    [Theory]
    [InlineData(4, "2 50 StarterPackOfferWindow, 3 50, 5 70, 5 70, 5 70, 5 80, 6 80")]
    [InlineData(24 * 60, "2 50 StarterPackOfferWindow, 3 0 WeaponKitsOfferWindow, 5 70 MoneyOfferWindow, 5 80 GrenadeOfferWindow, 5 0 GrenadeOfferWindow, 5 0 GrenadeOfferWindow, 6 0 GrenadeOfferWindow")]
    public void The_starter_set_becomes_cheaper_before_it_is_gone(int minutes, string expected)
    {
        _host.Scenes.Load("WindowStage");
        _host.Run(0.1f);
        var seen = new List<string>();
        foreach (var level in (int[])[2, 3, 5, 5, 5, 5, 6])
        {
            PlayerDataManager.Data.SetLastDailyReward(Device.UtcNow);
            var windows = Arrive(arrival: 1, level);
            seen.Add($"{level} {(StarterPackOffer.Instance!.IsTimerActive() ? StarterPackOffer.Instance.GetOfferData()!.defaultDiscountPercent : 0)} {string.Join(' ', windows)}".Trim());
            Device.UtcNow = Device.UtcNow.AddMinutes(minutes);
        }
        Assert.Equal(expected, string.Join(", ", seen));
    }

    /// <summary>He has time for one fight an evening, and grenades for films are there each time.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(5)]
    public void No_offer_is_kept_away_by_others_for_good(int watchedFilms)
    {
        _host.Scenes.Load("WindowStage");
        _host.Run(0.1f);
        PlayerLocalDataController.Instance.WatchAdTotalCount.Value = watchedFilms;
        var seen = new HashSet<string>();
        for (var evening = 0; evening < 16; evening++)
        {
            Device.UtcNow = new DateTime(2030, 5, 6, 18, 0, 0).AddDays(evening);
            PlayerDataManager.Data.SetLastDailyReward(Device.UtcNow);
            seen.UnionWith(Arrive(evening * Arrivals, level: 8));
        }
        Assert.Superset(new HashSet<string> { "MoneyOfferWindow", "GrenadeOfferWindow", "WeaponKitsOfferWindow", "HotOfferWindow", "MegaHotOfferWindow" }, seen);
    }

    /// <summary>Its window comes first, the kits have the third arrival, and then it is only a reminder.</summary>
    [Fact]
    public void The_big_sale_shows_itself_now_and_then()
    {
        _host.Scenes.Load("WindowStage");
        _host.Run(0.1f);
        PlayerDataManager.Data.SetLastDailyReward(Device.UtcNow);
        var sale = AppConfigManager.Instance!.GetConfig();
        (sale.needSale, sale.saleStartDate, sale.saleEndDate) = (true, new DateItem(), DateItem.Of(Device.UtcNow.AddDays(2)));
        var opened = Enumerable.Range(1, 14).Select(arrival => $"{arrival} {string.Join(' ', Arrive(arrival, level: 3))}").Where(static line => line.EndsWith("Window", StringComparison.Ordinal));
        Assert.Equal(["1 BigSaleWindow", "3 WeaponKitsOfferWindow", "8 BigSaleWindow", "11 BigSaleWindow", "14 BigSaleWindow"], opened);
    }

    [Fact]
    public void The_big_sale_lists_what_is_in_its_pack()
    {
        _host.Scenes.Load("WindowStage");
        _host.Run(0.1f);
        PlayerDataManager.Data.SetLastDailyReward(Device.UtcNow);
        var sale = AppConfigManager.Instance!.GetConfig();
        (sale.needSale, sale.saleStartDate, sale.saleEndDate) = (true, new DateItem(), DateItem.Of(Device.UtcNow.AddDays(2)));
        Assert.Equal(["BigSaleWindow"], Arrive(arrival: 1, level: 3));
        Assert.Single(BigSaleWindow.Instance!.GetComponentsBelow<Button>(), static button => button.Name == "infoButton").Click();
        Assert.True(UIManager.IsActiveWindow("OfferInfoWindow"));
    }

    /// <summary>Each winter greets him with the sale's window, whether he came by between two or not, and it ends without him.</summary>
    [Fact]
    public void The_big_sale_comes_every_winter()
    {
        OutsideServices.Web = new ScriptedWeb { Answer = address => new WebAnswer(200, LocalSites.Find(address, _host.Content) is { } file ? File.ReadAllBytes(file) : "ok"u8.ToArray(), Device.UtcNow.ToString("r", CultureInfo.InvariantCulture)) };
        _host.Scenes.Load("WindowStage");
        _host.Run(0.1f);
        Add<PlayerDataManager>();
        _host.RunUntil(static () => AppConfigManager.Instance!.isConfigLoaded, atMost: 5);
        foreach (var (date, window) in new[] { ("2030-12-27", "BigSaleWindow"), ("2031-01-06", ""), ("2031-05-05", ""), ("2031-12-24", "BigSaleWindow"), ("2033-01-02", "BigSaleWindow"), ("2033-01-08", "") })
        {
            Device.UtcNow = DateTime.Parse(date, CultureInfo.InvariantCulture);
            PlayerDataManager.Data.SetLastDailyReward(Device.UtcNow);
            Assert.Contains(window, string.Join(' ', Arrive(arrival: 1, level: 3)));
            Assert.Equal(window.Length > 0 || date == "2031-01-06", AppConfigManager.Instance!.IsBigSaleNow());
        }
    }

    private string[] Arrive(int arrival, int level, bool hasFallen = false)
    {
        _host.Scenes.Load("WindowStage");
        _host.Run(0.4f);
        InternetChecker.isDateTimeSyncronized = true;
        var save = PlayerDataManager.Data;
        save.Tutorial.SetTutorial(new TutorialSave(true));
        save.SessionNumber = arrival / Arrivals + 1;
        var levels = LocationManager.Instance!.GetLocationGroupData(LocationGroupType.Classic)!;
        for (var i = 1; i < levels.locationsList.Count; i++)
            (levels.locationsList[i].isOpened, levels.storyWavesOnLevels[i]) = (i <= level, i < level ? 99 : 1);

        Add<GameGUIManager>();
        Add<HubWelcome>();
        var home = Add<BaseMission>();
        (GameplayManager.Instance!.mission, GameplayManager.Instance.previousMission) = (home, typeof(StoryMission));
        if (hasFallen)
            (Add<PlayerHealthController>().isDeadLastGame, GameplayManager.Instance.finishedLevel) = (true, false);
        _ = home.OnEnterMission();
        _host.Run(5);
        if (UIManager.IsActiveWindow("DailyRewardWindow"))
            save.SetLastDailyReward(Device.UtcNow);
        return [.. AbstractDialog.all.Select(static window => window.windowTag)];
    }

    private static T Add<T>() where T : Component, new() => new GameObject(typeof(T).Name).Copy().AddComponent<T>();
}
