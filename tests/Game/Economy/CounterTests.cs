using Engine.Scenes;
using Korvath;

namespace Tests.Economy;

public sealed class CounterTests : HudFixture
{
    public CounterTests() => Show("""<object name="save"><PlayerDataManager/></object><include part="hud/purse"/>""");

    [Fact]
    public void Balances_roll_to_each_new_value_and_follow_the_record_that_is_in_use()
    {
        Run(150);
        Assert.Equal(("500", "0"), (Money, Gears));
        PlayerDataManager.Data.Money = 1500;
        Run(60);
        PlayerDataManager.Data.Money = 100;
        Assert.InRange(int.Parse(Money, System.Globalization.NumberStyles.AllowThousands), 1000, 1400);
        Run(70);
        Assert.Equal("100", Money);

        var old = PlayerDataManager.Data;
        Component.Destroy(PlayerDataManager.Instance!.GameObject);
        Run(1);
        new GameObject("save").Copy().AddComponent<PlayerDataManager>();
        Run(1);
        (PlayerDataManager.Data.Money, PlayerDataManager.Data.Details) = (900, 4);
        (old.Money, old.Details) = (77, 77);
        Run(130);
        Assert.Equal(("900", "4"), (Money, Gears));
    }

    [Fact]
    public void A_balance_that_comes_back_within_a_frame_stays()
    {
        Run(150);
        PlayerDataManager.Data.Money = 1500;
        PlayerDataManager.Data.Money = 500;
        Run(150);
        Assert.Equal("500", Money);
    }

    [Fact]
    public void Spent_gears_are_counted_down_from_what_there_was()
    {
        Run(10);
        PlayerDataManager.Data.Details = 2;
        GameObject.FindFirst<BaseDetailsCountView>()!.SpendCount(3);
        Assert.Equal("5", Gears);
        Run(90);
        Assert.Equal("2", Gears);
    }

    private static string Money => GameObject.FindFirst<BaseMoneyCountView>()!.moneyCountText.Content;

    private static string Gears => GameObject.FindFirst<BaseDetailsCountView>()!.detailsCountText.Content;
}
