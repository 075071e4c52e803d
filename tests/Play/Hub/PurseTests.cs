using Engine.Content;
using Engine.Interface;
using Engine.Scenes;
using Korvath;

namespace Tests.Hub;

/// <summary>What was paid and what was bought shows at once, where the player looks for it.</summary>
public sealed class PurseTests : IDisposable
{
    private readonly GameWorld _world = new();

    public PurseTests()
    {
        _world.Run(3);
        (Saved.Money, Saved.Details, Saved.Portals) = (500, 20, 1);
        _world.Run(2);
    }

    private static SaveData Saved => PlayerDataManager.Data;

    private static GameGUIManager Hud => GameGUIManager.Instance!;

    /// <summary>Money, gears and portals as they are written.</summary>
    private static (string, string, string) Purse =>
        (GameObject.FindFirst<BaseMoneyCountView>()!.moneyCountText.Content, Hud.detailsView.baseDetailsCountView.detailsCountText.Content, Hud.portalsView.countText.Content);

    public void Dispose() => _world.Dispose();

    [Fact]
    public void The_quick_shop_changes_money_and_portals()
    {
        Assert.Equal(("500", "20", "1"), Purse);
        var shop = (FastShopWindow)Hud.OpenWindow(UIManager.FastShopWindow)!;
        _world.Run(1);
        shop.donorViewPortal[0].adButton.button.Click();
        _world.Run(0.2f);
        var rising = Hud.portalsView.addText;
        Assert.Equal(("2", "+1", true), (Purse.Item3, rising.Content, rising.GetComponent<AlphaGroup>()!.Alpha > 0.5f));

        shop.donorViewItem[0].buyButton.button.Click();
        _world.Run(1.5f);
        Assert.Equal(("350", "20", "2"), Purse);
        shop.donorViewMoney[0].adButton.button.Click();
        _world.Run(2.5f);
        Assert.Equal(("650", "20", "2"), Purse);
    }

    /// <summary>It is the first thing that the next start offers, before any shop was open.</summary>
    [Fact]
    public void The_main_menu_gives_as_much_for_nothing_as_the_shops_at_home()
    {
        var pack = Resources.Asset<InAppMoneyData>("Money_Free")!;
        Assert.Equal(300, pack.GetMoneyForAds());
        _world.EnterLevel();
        Saved.Locations.SetLevelOpened(LocationGroupType.Classic, 3, true);
        _world.GoHome();
        _world.Host.Scenes.Load("MenuScene");
        _world.Run(1);
        Assert.Equal((null, 600), (LocationManager.Instance, pack.GetMoneyForAds()));
    }

    [Fact]
    public void Money_shows_beside_prices_in_the_hall_of_runs_too()
    {
        Hud.ShowHUDRoguelikeZone();
        _world.Run(1);
        Assert.False(Hud.moneyView.isShowingNow);
        Hud.baseTicketView.shopButton.Click();
        _world.Run(1);
        Assert.True(Hud.moneyView.isShowingNow);
        BankWindow.Instance!.Close();
        _world.Run(1);
        Assert.False(Hud.moneyView.isShowingNow);
    }

    [Fact]
    public void No_way_leads_from_a_part_to_the_bank_after_a_visit_to_the_hall_of_runs_either()
    {
        Hud.ShowHUDRoguelikeZone();
        _world.Run(1);
        Hud.HideHUDRoguelikeZone();
        Hud.ShowMoney();
        _world.Run(1);
        var way = GameObject.FindFirst<BaseMoneyCountView>()!.moneyShopButton.GameObject;
        Assert.True(way.IsActive);
        UIManager.CarDetailsWindow();
        _world.Run(1);
        Assert.False(way.IsActive);
    }

    [Fact]
    public void Its_ways_to_the_bank_can_be_pressed_at_home_and_beside_prices_alone()
    {
        var (money, portals) = (GameObject.FindFirst<BaseMoneyCountView>()!.moneyShopButton.Rect, Hud.portalsView.shopButton.Rect);
        foreach (var (open, expected) in new (Func<AbstractDialog?>?, bool)[] { (null, true), (UIManager.SettingsWindow, false), (UIManager.BankWindow, true) })
        {
            var window = open is null ? null : Hud.OpenWindow(open);
            _world.Run(1);
            Assert.Equal((expected, expected), (Pointer.Reaches(money), Pointer.Reaches(portals)));
            window?.Close();
            _world.Run(1);
        }
    }

    /// <summary>Half of its button looked out from behind them, and neither a click there nor its key opened it.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_quick_shop_can_be_opened_beside_the_parts_of_car_and_cannon(bool byFinger)
    {
        if (byFinger)
            _world.Device.Touch(1, new Vector2(960, 700));
        foreach (var open in new Func<AbstractDialog?>[] { UIManager.CarDetailsWindow, UIManager.CannonDetailsWindow })
        {
            var parts = open()!;
            _world.Run(1);
            Assert.True(Pointer.Reaches(Hud.ammoView!.fastShopButton!.Rect));
            parts.Close();
            _world.Run(1);
        }
    }

    [Fact]
    public void A_part_counts_its_gears_down()
    {
        var window = (CarDetailsWindow)UIManager.CarDetailsWindow()!;
        _world.Run(1);
        var price = Saved.Details;
        window.buyButton.button.Click();
        price -= Saved.Details;
        Assert.InRange(price, 1, 20);
        _world.Run(0.1f);
        Assert.Equal("20", Purse.Item2); // they fly first
        _world.Run(2);
        Assert.Equal($"{20 - price}", Purse.Item2);
    }

    /// <summary>By night and in other ages the numbers begin anew, but not the pay.</summary>
    [Theory]
    [InlineData(LocationGroupType.Classic, "1 1 1 2 2 2 3 3 3 4 4 4 5")]
    [InlineData(LocationGroupType.Hardcore, "3 3 4 5 5")]
    [InlineData(LocationGroupType.TimeShifting, "5 5 5")]
    public void The_map_tells_how_well_each_level_pays(LocationGroupType group, string coins)
    {
        var map = (LevelMapWindow)UIManager.LevelMapWindow("", forceTimeShiftingMode: false)!;
        _world.Run(0.5f);
        map.OnLocationCategorySelected(group);
        Assert.Equal(coins, string.Join(' ', map.currentItems.Select(static card => card.rewardSize.icons.Count(static coin => coin.ActiveSelf))));
    }
}
