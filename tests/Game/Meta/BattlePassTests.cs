using Engine.Content;
using Engine.Platform;
using Engine.Scenes;
using Korvath;
using Korvath.Storage;
using Tests.Content;
using Tests.Meta.Rewards;

namespace Tests.Meta;

public sealed class BattlePassLadderTests : HudFixture
{
    private readonly BattlePassManager _pass;

    public BattlePassLadderTests()
    {
        Host.Scenes.Load("WindowStage");
        Run(30);
        _pass = BattlePassManager.Instance!;
        Saved.Tutorial.BattlePassTutorialCompleted = true;
    }

    private static SaveData Saved => PlayerDataManager.Data;

    private static (int, int) Place => (Saved.BattlePass.Level, Saved.BattlePass.Experience);

    /// <summary>A level asks for 100 and 30 for each one before it; 20 is the last, with 700.</summary>
    [Theory]
    [InlineData(2, 40, 150, 3, 30)]
    [InlineData(2, 40, 120, 3, 0)]
    [InlineData(0, 0, 391, 3, 1)]
    [InlineData(19, 600, 500, 20, 700)]
    [InlineData(20, 700, 500, 20, 700)]
    [InlineData(27, -5, 500, 27, -5)]
    [InlineData(3, 9000, 10, 4, 10)]
    [InlineData(3, -80, 10, 3, 10)]
    [InlineData(3, 5, 0, 3, 5)]
    public void Experience_fills_bar_after_bar(int level, int experience, int gain, int newLevel, int rest)
    {
        (Saved.BattlePass.Level, Saved.BattlePass.Experience) = (level, experience);
        _pass.AddExperience(gain);
        Assert.Equal((newLevel, rest), Place);
    }

    /// <summary>He may end the program as often as he likes before anybody has told him what the bar is for. The same once more is offered to him
    /// for a fight, not for a start.</summary>
    [Theory]
    [InlineData(0, null)]
    [InlineData(5, "+5")]
    public void The_first_fight_fills_the_first_bar_and_who_has_taken_nothing_yet_is_told_of_all_that_has_gathered(int lastFight, string? bonus)
    {
        Saved.Tutorial.BattlePassTutorialCompleted = false;
        foreach (var place in (ReadOnlySpan<(int, int)>)[(1, 0), (1, 120), (2, 110)])
        {
            BattlePassManager.Instance!.AddExperience(120);
            Assert.Equal((place, false), (Place, TutorialManager.isBattlePassTutorialCompleted));
            Restart();
            Assert.Equal(default, BattlePassManager.Instance!.Shown);
        }
        Saved.Tutorial.SetTutorial(new TutorialSave(true));
        Saved.Tutorial.BattlePassTutorialCompleted = false;
        BattlePassManager.Instance!.AddExperience(lastFight);
        var hud = new GameObject("hud").Copy().AddComponent<GameGUIManager>();
        GameplayManager.Instance!.mission = new GameObject("home").Copy().AddComponent<BaseMission>();
        hud.ShowTutorialWindow(new TutorialWindow.TutorialWindowParams(), hideGUI: false, delaySeconds: 5);
        Run(400);
        Assert.IsType<TutorialWindow>(Assert.Single(AbstractDialog.all));
        UIManager.CloseWindow("TutorialWindow");
        Run(900);
        var window = Assert.IsType<BattlePassResultWindow>(Assert.Single(AbstractDialog.all));
        Assert.Equal(new BattlePassPlace(2, 110 + lastFight), BattlePassManager.Instance!.Shown);
        Assert.Equal(bonus, window.addExpButton.root.IsActive ? window.addExpButton.caption.Content : null);

        Saved.BattlePass.AddFreeClaimedReward(1);
        BattlePassManager.Instance.AddExperience(1);
        Assert.True(TutorialManager.isBattlePassTutorialCompleted);
    }

    [Fact]
    public void A_level_for_nothing_begins_with_an_empty_bar_and_never_leads_beyond_the_last()
    {
        (Saved.BattlePass.Level, Saved.BattlePass.Experience) = (18, 30);
        foreach (var place in (ReadOnlySpan<(int, int)>)[(19, 0), (20, 700), (20, 700)])
        {
            _pass.PurchaseLevel(isValidPurchase: false);
            Assert.Equal(place, Place);
        }
    }

    [Fact]
    public void Levels_that_were_paid_before_there_was_a_pass_come_with_it()
    {
        PlayerLocalDataController.Instance.PendingBattlePassLevels.Value = 2;
        Restart();
        Assert.Equal((2, 0), Place);
        Assert.Equal(0, PlayerLocalDataController.Instance.PendingBattlePassLevels.Value);
    }

    [Theory]
    [InlineData(false, true)]
    [InlineData(true, false)]
    public void A_round_begins_anew_until_everything_is_taken(bool hasAll, bool goesOn)
    {
        if (hasAll)
        {
            Saved.BattlePass.Level = _pass.GetMaxLevel();
            foreach (var item in _pass.config.items)
            {
                Saved.BattlePass.AddPremiumClaimedReward(item.level);
                Assert.False(item.free.HasPreview && _pass.IsAllRewardsClaimed());
                Saved.BattlePass.AddFreeClaimedReward(item.level);
            }
        }
        PlayerLocalDataController.Instance.SetTimer("BattlePassTimer", PackedDate.Write(Device.UtcNow.AddDays(-4)));
        Restart();
        Run(87);
        Assert.Equal(goesOn, BattlePassManager.Instance!.IsActive());
    }

    [Fact]
    public void Ladders_with_a_gap_or_an_empty_bar_are_reported()
    {
        using var content = new ContentFolder()
            .Add("data/Zero.xml", "<BattlePassItemData level='0' experienceCapacity='100'/>")
            .Add("data/Two.xml", "<BattlePassItemData level='2'/>")
            .Add("data/Ladder.xml", "<BattlePassConfigData items='Zero Two'/>");
        Assert.Equal(["Ladder", "Two"], ContentCheck.Run([content.Root])
            .Where(static fault => fault.File.StartsWith("data/", StringComparison.Ordinal)).Select(static fault => Path.GetFileNameWithoutExtension(fault.File)));
    }

    private void Restart()
    {
        Component.Destroy(BattlePassManager.Instance!);
        new GameObject("pass").Copy().AddComponent<BattlePassManager>().config = _pass.config;
        Run(3);
    }
}

public sealed class BattlePassClaimTests : RewardYard
{
    private string _promise = "";

    [Theory]
    [InlineData(5, "", "money 650", "650")]
    [InlineData(14, "tickets 3, coins 20", "tickets 3, coins 20", "Ticket × 3")]
    public void A_cell_is_claimed_once_and_what_he_owns_is_paid(int level, string gain, string ownersGain, string promise)
    {
        var data = Resources.Asset<BattlePassItemData>($"Pass_Level_{level}")!;
        Assert.Equal(gain, GainOf(() => Claim(data)));
        Assert.True(Saved.BattlePass.IsPremiumRewardClaimed(level));
        Assert.Equal("", GainOf(() => Claim(data)));
        Saved.BattlePass.RemovePremiumClaimedReward(level);
        Assert.Equal(ownersGain, GainOf(() => Claim(data)));
        Assert.Equal(promise, _promise);
    }

    private void Claim(BattlePassItemData data)
    {
        var window = UIManager.BattlePassRewardWindow(data, isPremium: true)!;
        Yard.Run(0.1f);
        _promise = window.rewardDonor[0].nameText.Content;
        window.claimButton.Click();
        window.claimButton.Click();
        Yard.Run(0.1f);
        Assert.Empty(AbstractDialog.all);
    }
}
