using Engine.Content;
using Engine.Input;
using Engine.Interface;
using Engine.Scenes;
using Korvath;
using Services.Store;

namespace Tests.Hub;

/// <summary>The pass and the gift machine, as the player meets them in the hub.</summary>
public sealed class PrizeTests : IDisposable
{
    private readonly GameWorld _world = new();

    public PrizeTests() => _world.RunUntil(static () => CharacterKeys.AreHeard, atMost: 6);

    public void Dispose() => _world.Dispose();

    /// <summary>Who closes the window without a look at the bonus has it all the same.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void What_fights_brought_shows_once_the_screen_is_free_and_leads_to_its_prizes(bool takesBonus)
    {
        _world.Device.Press(Key.W);
        _world.Run(0.3f);
        foreach (var fight in (ReadOnlySpan<int>)[90, 60]) // both show at once
        {
            _world.Game.levelResultData.battlePassExperience = fight;
            _world.Game.SaveResultData();
        }
        Assert.Equal((1, 50), (PlayerDataManager.Data.BattlePass.Level, PlayerDataManager.Data.BattlePass.Experience));
        _world.Run(1);
        Assert.Empty(AbstractDialog.all); // nothing opens while he walks
        _world.Device.Release(Key.W);
        Await("BattlePassResultWindow");
        _world.RunUntil(static () => BattlePassResultWindow.Instance!.closeButton.Interactable, atMost: 6);
        Press(takesBonus ? Key.Enter : Key.Escape);
        Assert.Equal((2, 70), (PlayerDataManager.Data.BattlePass.Level, PlayerDataManager.Data.BattlePass.Experience));
        Await("BattlePassMainWindow"); // after the bonus, by itself
        Press(Key.Enter);
        for (var prize = 0; prize < 3; prize++)
        {
            Await("BattlePassRewardWindow");
            Press(Key.Enter);
        }
        Assert.Equal([2, 1], PlayerDataManager.Data.BattlePass.PremiumClaimedRewards); // what is in the middle comes first
        Assert.Equal([1], PlayerDataManager.Data.BattlePass.FreeClaimedRewards);
        Press(Key.Enter); // once too often
        _world.Run(0.2f);
        Assert.Empty(AbstractDialog.all);
        Press(Key.P);
        Await("BattlePassMainWindow");
    }

    /// <summary>After each level that he had won he waited up to six seconds for the bar, whatever he pressed.</summary>
    [Theory]
    [InlineData(Key.Enter)]
    [InlineData(null)]
    public void A_press_or_a_touch_brings_the_bar_to_its_end(Key? key)
    {
        _world.Game.levelResultData.battlePassExperience = 1000;
        _world.Game.SaveResultData();
        Await("BattlePassResultWindow");
        Assert.False(BattlePassResultWindow.Instance!.closeButton.Interactable);
        if (key is { } pressed)
            Press(pressed);
        else
            TapCornerOfClose();
        _world.Run(0.1f);
        Assert.True(BattlePassResultWindow.Instance!.closeButton.Interactable);
        Assert.Equal("200/250", BattlePassResultWindow.Instance.expCountText.Content);
        Press(Key.Escape);
        Await("BattlePassMainWindow");
    }

    /// <summary>Up to seven presses lay between a won fight and his first step at home.</summary>
    [Fact]
    public void Who_has_hurried_the_bar_need_not_hurry_it_again_for_the_bonus()
    {
        _world.Game.levelResultData.battlePassExperience = 300;
        _world.Game.SaveResultData();
        Await("BattlePassResultWindow");
        Press(Key.Enter);
        Press(Key.Enter); // the bonus, which would take the bar five seconds
        Await("BattlePassMainWindow");
    }

    /// <summary>After each fight his pointer had to climb to the bonus and come down again.</summary>
    [Fact]
    public void Who_has_claimed_the_result_finds_the_bonus_and_his_prizes_under_his_pointer()
    {
        _world.Game.levelResultData.battlePassExperience = 100;
        _world.Game.levelResultData.battleMoneyEarned = 100;
        var pointer = MiddleOf(((ResultWindow)UIManager.ResultWindow()!).claimButton);
        UIManager.CloseWindow("ResultWindow");
        _world.Game.SaveResultData();
        Await("BattlePassResultWindow");
        Assert.True(BattlePassResultWindow.Instance!.addExpButton.button.Rect.Contains(pointer));
        Press(Key.Enter);
        Press(Key.Escape);
        Await("BattlePassMainWindow");
        Assert.True(((BattlePassMainWindow)UIManager.Topmost!).claimButton.Rect.Contains(pointer));
        Press(Key.Enter);
        Await("BattlePassRewardWindow");
        Assert.True(((BattlePassRewardWindow)UIManager.Topmost!).claimButton.Rect.Contains(pointer));
    }

    /// <summary>The pass opened by itself in the frame in which he closed the window before it: he shut it unseen, and heard of his first prize at the next start.</summary>
    [Fact]
    public void Who_closes_what_is_just_going_sees_the_pass()
    {
        _world.Game.levelResultData.battlePassExperience = 100;
        _world.Game.SaveResultData();
        Await("BattlePassResultWindow");
        _world.RunUntil(static () => BattlePassResultWindow.Instance!.closeButton.Interactable, atMost: 6);
        Press(Key.Enter);
        _world.RunUntil(static () => UIManager.IsActiveWindow("BattlePassMainWindow"), atMost: 6);
        Press(Key.Escape);
        Assert.True(UIManager.IsActiveWindow("BattlePassMainWindow"));
    }

    /// <summary>He stood in the hall with his old knife, and nothing told him that a bat waited. The pass opens once, whatever he bought the level in.</summary>
    [Theory]
    [InlineData("BattlePassOfferWindow")]
    [InlineData("BattlePassMainWindow")]
    [InlineData("BankWindow")]
    public void A_bought_level_leads_to_its_prizes(string window)
    {
        _world.RunUntil(static () => IAPManager.IsSelling, atMost: 5);
        ((PracticeStore)OutsideServices.Store).Cashier = static _ => Task.FromResult(true);
        UIManager.Instance.LoadWindow($"UI/{window}");
        _world.Run(0.5f);
        IAPManager.Instance!.Buy(IAPConstantType.BattlePass_Level);
        Await("OneButtonDialog");
        Press(Key.Enter);
        if (window == "BankWindow")
            Press(Key.Escape);
        Await("BattlePassMainWindow");
        Press(Key.Enter);
        for (var prize = 0; prize < 2; prize++)
        {
            Await("BattlePassRewardWindow");
            Press(Key.Enter);
        }
        Press(Key.Escape);
        _world.Run(4);
        Assert.Empty(AbstractDialog.all);
    }

    /// <summary>It stands behind his back, and a task speaks of it.</summary>
    [Fact]
    public void A_place_that_was_announced_has_a_mark_until_the_first_visit()
    {
        static bool IsLed() => OffScreenIndicator.Instance!.Targets.Any();
        _world.RunUntil(IsLed, atMost: 8);
        _world.Player.Transform.Position = LuckyWheelTrigger.Instance!.Transform.Position with { Y = 1.1f };
        _world.RunUntil(static () => !IsLed(), atMost: 8);
        Assert.True(PlayerDataManager.Data.Tutorial.LuckyWheelTutorialZoneTriggered);
    }

    [Fact]
    public void The_gift_machine_turns_for_the_player_and_keeps_nothing_that_he_leaves_behind()
    {
        PlayerDataManager.Data.Tutorial.LuckyWheelTutorialZoneTriggered = true;
        _world.Run(1);
        var gift = GameObject.Find("giftMachine")!.Transform.FindBelow("gift")!.GameObject;
        Assert.True(gift.IsActive);
        _world.Player.Transform.Position = LuckyWheelTrigger.Instance!.Transform.Position with { Y = 1.1f };
        _world.RunUntil(static () => GameGUIManager.Instance!.giftButton.view.isShowingNow, atMost: 2);
        Press(Key.E);
        Await("LuckyWheelWindow");
        Press(Key.Enter);
        Assert.Equal(1, PlayerLocalDataController.Instance.LuckyWheelTodaySpinNumber.Value);
        _world.RunUntil(static () => LuckyWheelWindow.Instance!.claimButton.GameObject.IsActive, atMost: 12);
        _world.Run(0.3f);
        Press(Key.Escape);
        _world.Run(1.5f);
        Assert.Null(LuckyWheelWin.Read());
        Assert.True(Inventory.Instance!.IsItemPurchased(Resources.Asset<WeaponItemData>("Pocket_Revolver")!));
    }

    private void Await(string window)
    {
        _world.RunUntil(() => UIManager.IsActiveWindow(window), atMost: 4);
        _world.Run(0.6f);
    }

    private Vector2 MiddleOf(Button button)
    {
        _world.Run(3);
        var corners = button.Rect.GetWorldCorners();
        return new Vector2(corners[0].X + corners[2].X, corners[0].Y + corners[2].Y) / 2;
    }

    /// <summary>It stands out of the window.</summary>
    private void TapCornerOfClose()
    {
        var corner = BattlePassResultWindow.Instance!.closeButton.Rect.GetWorldCorners()[2];
        _world.Device.Touch(1, new Vector2(corner.X - 3, corner.Y - 3));
        _world.Run(0.1f);
        _world.Device.Lift(1);
    }

    private void Press(Key key)
    {
        _world.Device.Press(key);
        _world.Run(0.1f);
        _world.Device.Release(key);
        _world.Run(0.5f);
    }
}
