using Engine.Content;
using Engine.Interface;
using Engine.Platform;
using Engine.Scenes;
using Korvath;
using Tests.Meta.Rewards;

namespace Tests.Meta;

public sealed class LuckyWheelTests : RewardYard
{
    /// <summary>Game time in a frame, as if there were ten a second.</summary>
    private const float SlowFrames = 6;

    private readonly LuckyWheelOffer _offer;

    public LuckyWheelTests()
    {
        _offer = new GameObject("wheel").Copy().AddComponent<LuckyWheelOffer>();
        _offer.data = Resources.Asset<LuckyWheelData>("LuckyWheel")!;
        Device.UtcNow = new DateTime(2030, 5, 1, 20, 0, 0, DateTimeKind.Utc);
    }

    private static PlayerLocalDataController Store => PlayerLocalDataController.Instance;

    private static (int Free, int Bonus) Spins => (Store.LuckyWheelTodaySpinNumber.Value, Store.LuckyWheelTodaySpinForAdNumber.Value);

    [Fact]
    public void The_card_in_the_middle_is_the_prize_and_none_comes_twice_in_a_row()
    {
        var window = Open();
        var won = new List<string>();
        for (var spin = 1; spin <= 150; spin++)
        {
            _offer.ResetCounters();
            Time.Scale = spin % 15 == 0 ? 1 : SlowFrames;
            Run(2);
            window.spinButton.Click();
            Yard.Host.RunUntil(() => window.claimButton.GameObject.IsActive, atMost: 15);
            var middle = window.strip.donorViewItem.MinBy(card => MathF.Abs(card.Rect.AnchoredPosition.X + window.strip.contentRoot.AnchoredPosition.X));
            Assert.Equal(Store.LuckyWheelLastWinningDataName.Value, middle!.CurrentData!.name);
            Assert.Same(middle, window.strip.Winner);
            Assert.True(spin is 2 or 5 || won.LastOrDefault() != middle.CurrentData.name);
            won.Add(middle.CurrentData.name);
            window.claimButton.Click();
        }
        Assert.Equal(["Wheel_Pocket_Revolver", "Wheel_Money_500_Blue"], won[..2]);
        Assert.True(won.Count(static name => name == "Wheel_Jackpot_From_1") <= 1);
        Assert.InRange(won.Distinct().Count(), 10, 40);
    }

    /// <summary>Eight bright ones a second let half of the picture flicker, which can bring on a fit.</summary>
    [Fact]
    public void Cards_race_dimly_and_shine_when_they_stand()
    {
        var window = Open();
        window.spinButton.Click();
        Yard.Run(1);
        Assert.InRange(window.strip.cards.Alpha, 0.1f, 0.5f);
        Yard.Host.RunUntil(() => window.claimButton.GameObject.IsActive, atMost: 15);
        Assert.Equal(1, window.strip.cards.Alpha);
    }

    /// <summary>He owns the first prize already; the second is money with its bonus.</summary>
    [Theory]
    [InlineData(1, "money 500")]
    [InlineData(2, "money 1000")]
    public void A_prize_is_paid_once_whenever_the_program_ends(int spin, string gain)
    {
        Inventory.AddItem(WeaponOf(WeaponItemType.Pocket_Revolver));
        var worth = Resources.Asset<RewardItemAsset>("Wheel_Pocket_Revolver")!.compensationMoneyCount;
        foreach (var seconds in (ReadOnlySpan<float>)[0, 1, 4, 6.3f, 8, 10.5f])
        {
            Saved.RouletteCount = spin;
            _offer.ResetCounters();
            var window = Open();
            Assert.Equal(spin == 1 ? $"money {worth}" : gain, GainOf(() =>
            {
                window.spinButton.Click();
                window.spinButton.Click();
                Yard.Run(seconds);
                if (seconds > 10)
                    window.claimButton.Click();
                Component.Destroy(window.GameObject);
                Yard.Run(0.1f);
                LuckyWheelWin.Read()?.Give();
                LuckyWheelWin.Read()?.Give();
            }));
            Assert.Equal((1, 0), Spins);
        }
    }

    [Fact]
    public void A_jackpot_that_comes_once_is_noted_with_its_prize()
    {
        var jackpot = Resources.Asset<RewardItemAsset>("Wheel_Jackpot_From_1")!;
        LuckyWheelWin.Note(jackpot).Give();
        Assert.True(jackpot.IsRewardClaimed());
    }

    /// <summary>He closes the window on his prize and is back before the machine has handed it over.</summary>
    [Fact]
    public void Who_turns_again_at_once_gets_what_he_left_behind_too()
    {
        for (var spin = 1; spin <= 2; spin++)
        {
            var window = Open();
            window.spinButton.Click();
            Yard.Run(10.5f);
            window.Close();
            Run(2);
            _offer.ResetCounters();
        }
        Assert.True(Inventory.IsItemPurchased(WeaponOf(WeaponItemType.Pocket_Revolver)));
        Assert.Equal("money 1000", GainOf(static () => LuckyWheelWin.Read()!.Give()));
    }

    /// <summary>Who waits for the word presses as soon as he reads it.</summary>
    [Fact]
    public void A_button_that_says_spin_spins()
    {
        Store.LuckyWheelTodaySpinNumber.Value = _offer.data.freeSpinsCount;
        var window = Open();
        window.adButton.button!.Click();
        Yard.Host.RunUntil(() => window.claimButton.GameObject.IsActive, atMost: 15);
        window.claimButton.Click();
        Yard.Run(0.3f); // until its caption tells the wait
        Yard.Host.RunUntil(() => window.adButton.caption!.Content == "SPIN", atMost: 4);
        window.adButton.button!.Click();
        Assert.Equal(2, Spins.Bonus);
    }

    [Fact]
    public void Spins_come_back_in_the_hub_alone_and_a_wrong_clock_locks_nobody_out()
    {
        var game = GameplayManager.Instance!;
        (Store.LuckyWheelTodaySpinNumber.Value, Store.LuckyWheelTodaySpinForAdNumber.Value) = (1, 4);
        _offer.CalculateSpinDate();
        Assert.False(LuckyWheelOffer.IsAnySpinLeft);
        Device.UtcNow = Device.UtcNow.AddHours(4);
        Yard.Run(1.5f);
        Assert.Equal((1, 4), Spins);

        game.mission = game.GameObject.AddComponent<BaseMission>();
        Yard.Run(1.5f);
        Assert.Equal((0, 0), Spins);

        Store.LuckyWheelTodaySpinNumber.Value = 1;
        Store.LuckyWheelLastSpinDate.Value = Device.UtcNow.AddYears(3);
        Yard.Run(1.5f);
        Assert.InRange(_offer.secondsLeft, _offer.data.spinsCulldownSeconds - 5, _offer.data.spinsCulldownSeconds);
        Device.UtcNow = Device.UtcNow.AddHours(3.1);
        Yard.Run(1.5f);
        Assert.Equal((0, 0), Spins);
    }

    [Fact]
    public void Each_class_has_its_share_of_a_draw()
    {
        for (var i = 0; i < 200; i++)
        {
            var drawn = _offer.data.GetWinningPoolItems();
            Assert.Equal(drawn.Count, drawn.Distinct().Count());
            foreach (var rarity in _offer.data.rarityItems)
                Assert.InRange(drawn.Count(rarity.Holds), rarity.poolSettings.minCount, rarity.poolSettings.maxCount);
        }
    }

    private LuckyWheelWindow Open()
    {
        var window = (LuckyWheelWindow)UIManager.LuckyWheelWindow()!;
        Run(3);
        return window;
    }

    private void Run(int frames)
    {
        for (var i = 0; i < frames; i++)
            Yard.Host.Frame();
    }
}
