using Engine.Platform;
using Engine.Scenes;
using Korvath;

namespace Tests.Meta.Rewards;

/// <summary>The daily reward, from its window through the reward window into the record.</summary>
public sealed class LoginTests : RewardYard
{
    private const string FirstGift = "money 600";

    public LoginTests()
    {
        Device.UtcNow = new DateTime(2030, 5, 1, 20, 0, 0, DateTimeKind.Utc);
        PlayerLocalDataController.Instance.LastLevelsOpen.Value = 4;
    }

    [Fact]
    public void Seven_days_bring_seven_gifts_and_missed_ones_dont_count()
    {
        string[] gifts = [FirstGift, "medkits 3", "gears 5", "pieces 2", FirstGift + ", tickets 2", "medkits 2, portals 1, armour 50", "money 1800, gears 15, pieces 3", FirstGift, "medkits 3"];
        foreach (var (day, gift) in gifts.Index())
        {
            Assert.Equal(gift, GainOf(ClaimToday));
            Device.UtcNow = Device.UtcNow.AddDays(day == 2 ? 5 : 1);
        }
        Device.UtcNow = Device.UtcNow.AddDays(-9);
        Assert.Equal(FirstGift, GainOf(ClaimToday));
    }

    [Fact]
    public void Who_leaves_before_he_takes_the_gift_finds_it_again()
    {
        Assert.Equal("", GainOf(() => Component.Destroy(OpenGift().GameObject)));
        Yard.Run(0.1f);
        Assert.Equal((DateTime.MinValue, 0), (Saved.GetLastDailyReward(), Saved.CurrentDailyRewardDate));
        Assert.Equal(FirstGift, GainOf(ClaimToday));
    }

    /// <summary>Nobody who only wants to go on loses the gift.</summary>
    [Fact]
    public void Esc_takes_the_gift_of_the_day()
    {
        UIManager.DailyRewardWindow();
        Yard.Run(1);
        UIManager.PressBack();
        Yard.Run(0.1f);
        Assert.Equal(FirstGift, GainOf(((RewardWindow)Assert.Single(AbstractDialog.all)).claimButton.Click));
    }

    [Fact]
    public void The_skin_that_shows_is_the_one_that_comes()
    {
        Saved.SetLastDailyReward(Device.UtcNow.AddDays(-1));
        Saved.CurrentDailyRewardDate = 3;
        var gift = OpenGift();
        var shown = gift.rewardItemPrefab[0];
        var picture = shown.sprite.SpriteName;
        gift.claimButton.Click();
        Yard.Run(0.1f);
        var skin = SkinManager.Instance!.weaponSkins.SelectMany(static weapon => weapon.skins).Single(static skin => skin.collectedPiecesCount == 2);
        Assert.Equal((skin.spriteName, skin.spriteName), (_shownToday, picture));

        foreach (var other in SkinManager.Instance.weaponSkins.SelectMany(static weapon => weapon.skins))
            Saved.Skins.SetWeaponSkinCollected(other.weaponItemData.itemID, other.ID, true);
        SkinManager.Instance.UpdateSkinsData();
        Saved.CurrentDailyRewardDate = 3;
        Assert.Equal("money 1200", GainOf(ClaimToday));
    }

    private string? _shownToday;

    private void ClaimToday()
    {
        var gift = OpenGift();
        gift.claimButton.Click();
        gift.claimButton.Click();
        Yard.Run(0.1f);
        Assert.Empty(AbstractDialog.all);
    }

    private RewardWindow OpenGift()
    {
        var login = (DailyRewardWindow)UIManager.DailyRewardWindow()!;
        Yard.Run(0.1f);
        _shownToday = login.rewardsDay.Find(static day => day.selected.IsActive)!.sprite.SpriteName;
        login.applyButton.Click();
        login.applyButton.Click();
        Yard.Run(0.1f);
        return (RewardWindow)Assert.Single(AbstractDialog.all);
    }
}
