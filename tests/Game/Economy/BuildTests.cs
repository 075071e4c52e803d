using System.Globalization;
using Engine.Platform;
using Engine.Scenes;
using Korvath;

namespace Tests.Economy;

/// <summary>What the player sees and pays before something that he builds.</summary>
public sealed class BuildTests : HudFixture
{
    public BuildTests()
    {
        Host.Scenes.Load("WindowStage");
        Run(30);
        foreach (var (part, i) in Car.detailsList.Select(static (part, i) => (part, i)))
            part.data = new CarDetailData { detailType = (CarDetailType)i, detailsCount = i == 0 ? 4 : 10 * ((i - 1) % 3 + 1) };
    }

    private static CarBuildManager Car => CarBuildManager.Instance!;

    private static SaveData Saved => PlayerDataManager.Data;

    [Theory]
    [InlineData(0, 0, 0, "0 0 buy 4 -")]
    [InlineData(2, 0, 0, "0 50 buy 4 -")]
    [InlineData(4, 0, 0, "0 100 buy 4 +")]
    [InlineData(0, 1, 0, "100 100 install")]
    [InlineData(20, 1, 1, "0 50 buy 10 +")]
    [InlineData(9, 1, 1, "0 30 buy 10 -")]
    [InlineData(0, 2, 1, "33 33 install")]
    [InlineData(29, 3, 3, "67 99 buy 30 -")]
    [InlineData(30, 3, 3, "67 100 buy 30 +")]
    [InlineData(10, 4, 4, "0 33 buy 10 +")] // the next chapter
    [InlineData(99, 16, 15, "100 100 install")]
    public void Bar_and_button_follow_gears_and_parts(int gears, int bought, int installed, string expected)
    {
        Saved.Details = gears;
        for (var i = 0; i < Car.detailsList.Count; i++)
            (Car.detailsList[i].isCollected, Car.detailsList[i].isShown) = (i < bought, i < installed);
        var window = (CarDetailsWindow)UIManager.CarDetailsWindow()!;
        Run(120);
        var shown = window.detailsProgress.Transform;
        var bar = $"{Percent("_fillTop")} {Percent("_fillPossible")} ";
        Assert.Equal(expected, bar + (window.installButton.GameObject.IsActive ? "install" : $"buy {window.buyButton.costText.Content} {(window.buyButton.button.IsUsable ? "+" : "-")}"));

        string Percent(string fill) => (shown.Find(fill)!.GameObject.GetComponent<Engine.Interface.Image>()!.FillAmount * 100).ToString("0", CultureInfo.InvariantCulture);
    }

    [Fact]
    public void Two_presses_in_one_frame_buy_one_part()
    {
        Saved.Details = 500;
        var window = (CarDetailsWindow)UIManager.CarDetailsWindow()!;
        Run(5);
        window.buyButton.button.Click();
        window.buyButton.button.Click();
        Run(5);
        Assert.Equal((496, 1), (Saved.Details, Car.detailsList.Count(static part => part.isCollected)));
        Run(90);
        window.installButton.button.Click();
        Run(5);
        Assert.True(Saved.ProgressCar.IsBuildDetailShown(0));
    }

    [Fact]
    public void A_record_in_disorder_gives_no_part_the_state_of_another()
    {
        Saved.ProgressCar.Clear();
        Saved.ProgressCar.Add(new CarSave(2, 1, collected: true, shown: true));
        Saved.ProgressCar.Add(new CarSave(0, 1, collected: true, shown: false));
        Car.InitDetailsData();
        Assert.Equal([(true, false), (false, false), (true, true)], Car.detailsList.Take(3).Select(static part => (part.isCollected, part.isShown)));
        Assert.Contains(Log.Entries, static entry => entry.Level == LogLevel.Warning && entry.Text.Contains("holds part 2", StringComparison.Ordinal));
    }
}
