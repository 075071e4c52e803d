using Engine.Input;
using Engine.Scenes;
using Korvath;
using Piloting;

namespace Tests.Hub;

/// <summary>Two things that happen to the player at once.</summary>
public sealed class MeetingTests : IDisposable
{
    private static readonly Vector3 Aisle = new(0, 1.1f, 12);

    private readonly GameWorld _world = new();

    public MeetingTests() => _world.RunUntil(static () => CharacterKeys.AreHeard, atMost: 6);

    private static GameGUIManager Hud => GameGUIManager.Instance!;

    private static bool HasTask => MessageViewManager.Instance!.notifications.Any(static view => view.type == GameMessageType.TaskMessage);

    public void Dispose() => _world.Dispose();

    /// <summary>The day's gift is due, and he has looked around for a minute without a rest. Then a place introduces itself.</summary>
    [Fact]
    public void Nothing_opens_by_itself_in_the_middle_of_a_film()
    {
        foreach (var known in AbstractTutorialZone.all.Where(static zone => zone is not BankTutorialZone))
            known.SetZoneTriggered();
        FreeMoment.NoteWord();
        GreetWithGift();
        for (var second = 0; second < 63; second++)
        {
            _world.Device.MoveMouse(new Vector2(second % 2 == 0 ? 30 : -30, 0));
            _world.Run(1);
        }
        Stand(BankTrigger.Instance!.Transform.Position);
        _world.RunUntil(static () => AbstractCutsceneController.isCutsceneNow, atMost: 1);
        WatchAlone(static () => AbstractCutsceneController.isCutsceneNow);
    }

    [Fact]
    public void Nothing_opens_on_the_way_of_who_leaves_home_before_he_was_greeted()
    {
        GreetWithGift();
        LocationManager.Instance!.currentLocationGroupType = LocationGroupType.TimeShifting; // the longest film
        _world.Loader.LoadLevel(showExitCutscene: true, 1, offsetTime: 2);
        WatchAlone(() => _world.Loader.IsBusy || AbstractCutsceneController.isCutsceneNow);
        _world.Run(3);
        Assert.Empty(AbstractDialog.all);
    }

    [Fact]
    public void Who_has_fallen_stands_before_he_gets_his_gift()
    {
        _world.EnterLevel();
        GreetWithGift();
        _world.Player.ApplyDamage(1000, DamageType.ImmediateDeath);
        _world.Run(0.1f);
        WatchAlone(() => _world.Player.isDead);
        _world.RunUntil(static () => UIManager.IsActiveWindow("DailyRewardWindow"), atMost: 3);
    }

    /// <summary>He has said no to the question for a rating, and asks for the map before he is invited to write.</summary>
    [Fact]
    public void What_waits_for_him_at_home_doesnt_follow_him_into_a_fight()
    {
        PlayerDataManager.Data.SetLastDailyReward(InternetChecker.currentDateTime); // or the day's gift would come first
        Hud.OpenRateWindow(needDelay: false);
        _world.Run(0.5f);
        RateUsWindow.Instance!.noButton.Click();
        _world.Run(0.3f);
        Press(Key.Enter); // was meant for the question
        Press(Key.Enter); // in the same haste
        Assert.Empty(AbstractDialog.all);
        _world.Run(0.2f);
        Press(Key.Enter);
        _world.Run(2);
        Press(Key.Enter);
        Assert.True(_world.Loader.IsBusy);
        _world.Arrive();
        _world.Run(3);
        Assert.False(GameplayManager.IsPlayerOnBase());
        Assert.Empty(AbstractDialog.all);
        _world.GoHome();
        _world.RunUntil(static () => UIManager.IsActiveWindow("FeedbackWindow"), atMost: 30);
    }

    [Fact]
    public void The_range_leaves_the_task_of_a_lesson_alone()
    {
        PlayerDataManager.Data.Tutorial.CarTutorialCompleted = false;
        TutorialManager.Instance!.StartTutorial<CarTutorial>();
        _world.RunUntil(static () => Lesson.IsShown("CAR_TUTORIAL_1"), atMost: 10);
        TutorialWindow.Instance!.OnOkButtonClick();
        _world.Run(1);
        Stand(ShootingGalleryTrigger.Instance!.Transform.Position);
        _world.Run(1);
        Assert.False(Hud.showShootingGalleryButton);
        Stand(Aisle);
        _world.Run(1);
        Assert.True(HasTask);
    }

    /// <summary>He took half a step to see the targets, and his training was over.</summary>
    [Fact]
    public void Who_practises_may_step_aside()
    {
        var range = ShootingGalleryTrigger.Instance!;
        var edge = range.Transform.Position + range.Transform.Right * 2.3f;
        _world.Run(1);
        Stand(range.Transform.Position);
        _world.Run(1);
        range.BeginShootingPractice();
        _world.Run(1);
        UIManager.SettingsWindow();
        Assert.True(AbstractDialog.IsAnyHalting, "his seconds run while he sets the volume");
        UIManager.GetActiveWindow("SettingsWindow")!.Close();
        _world.Run(0.5f);
        Assert.False(AbstractDialog.IsAnyHalting);
        foreach (var (aside, goesOn) in new[] { (1f, true), (4f, false) })
        {
            Stand(edge + range.Transform.Right * aside);
            _world.Run(0.5f);
            Assert.Equal(goesOn, ShootingGalleryManager.Instance!.useUnlimitedAmmo);
        }
    }

    /// <summary>The mechanic waits for him at the machine, and he has five dollars and sees the bank.</summary>
    [Fact]
    public void The_bank_serves_him_on_his_way_to_a_lesson()
    {
        PlayerDataManager.Data.Tutorial.CarTutorialCompleted = false;
        BankTutorialZone.Instance!.SetZoneTriggered();
        TutorialManager.Instance!.StartTutorial<CarTutorial>();
        _world.RunUntil(static () => Lesson.IsShown("CAR_TUTORIAL_1"), atMost: 10);
        TutorialWindow.Instance!.OnOkButtonClick();
        _world.Run(1);
        Stand(BankTrigger.Instance!.Transform.Position);
        _world.RunUntil(static () => IAPManager.IsSelling, atMost: 5);
        _world.Run(1);
        foreach (var key in (Key[])[Key.E, Key.Enter, Key.Enter])
        {
            Press(key);
            _world.Run(1);
        }
        Assert.True(TutorialManager.Instance.IsAnyTutorialNow);
        Assert.True(IAPManager.IsOwned(IAPConstantType.CompleteSet_Starter));
    }

    /// <summary>A level of the day ends while his eyes fall shut, and the next one begins.</summary>
    [Fact]
    public void Tired_eyes_are_open_when_a_level_begins()
    {
        var eyes = EyeScreenView.Instance!;
        eyes.Show();
        _world.RunUntil(() => eyes.eyeMask.LocalScale.Y < 0.5f, atMost: 20);
        eyes.Hide();
        _world.Run(5);
        eyes.Show();
        _world.Run(0.1f);
        Assert.Equal(1, eyes.eyeMask.LocalScale.Y, 0.05f);
    }

    [Fact]
    public void The_button_of_a_weapon_that_has_just_got_a_new_look_takes_it_in_hand()
    {
        const int Pistol = 7;
        Press(Key.Digit5);
        Assert.True(WeaponItemsManager.Instance!.IsCurrentMeleeWeapon());
        SkinManager.Instance!.SetSkin(Pistol, 1);
        _world.RunUntil(static () => WeaponItemsManager.Instance.weaponSlots.Exists(static slot => slot is { shortcutID: 1, currentSkinID: 1 }), atMost: 5);
        _world.Run(0.5f);
        SkinManager.Instance.SetSkin(Pistol, 0);
        _world.Host.Frame();
        ShortcutManager.Instance!.shortcutsList[0].Press();
        Assert.Equal(Pistol, WeaponItemsManager.Instance.currentWeaponItem!.weaponData.itemID);
    }

    /// <summary>His own grenade lay before the counter. Its window goes with him.</summary>
    [Fact]
    public void The_counter_at_which_he_died_serves_him_again()
    {
        BankTutorialZone.Instance!.SetZoneTriggered();
        PlayerDataManager.Data.SetLastDailyReward(InternetChecker.currentDateTime); // or the day's gift would come first
        OpenBank();
        _world.Player.ApplyDamage(1000, DamageType.ImmediateDeath);
        _world.Run(0.1f);
        _world.RunUntil(() => !_world.Player.isDead, atMost: 30);
        Stand(Aisle);
        _world.Run(1);
        OpenBank();

        void OpenBank()
        {
            Stand(BankTrigger.Instance!.Transform.Position);
            _world.Run(1);
            Press(Key.E);
            Assert.True(UIManager.IsActiveWindow("BankWindow"));
        }
    }

    /// <summary>It waits until he comes home on his feet.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Nobody_is_offered_the_pass_over_his_own_grave(bool hasDied)
    {
        PlayerLocalDataController.Instance.IsBattlePassOfferDue.Value = true;
        PlayerDataManager.Data.SetLastDailyReward(InternetChecker.currentDateTime);
        _world.Game.previousMission = typeof(StoryMission);
        PlayerHealthController.Instance!.isDeadLastGame = hasDied;
        HubWelcome.Instance!.ShowWindows();
        _world.Run(4);
        Assert.Equal(!hasDied, UIManager.IsActiveWindow("BattlePassOfferWindow"));
    }

    private static void GreetWithGift()
    {
        PlayerLocalDataController.Instance.SetBaseEnterCount(5);
        InternetChecker.isDateTimeSyncronized = true;
        PlayerDataManager.Data.SetLastDailyReward(InternetChecker.currentDateTime.AddDays(-2));
        HubWelcome.Instance!.ShowWindows();
    }

    private void WatchAlone(Func<bool> isGoingOn)
    {
        while (isGoingOn())
        {
            Assert.Empty(AbstractDialog.all);
            _world.Run(0.1f);
        }
    }

    private void Stand(Vector3 place) => _world.Player.Transform.Position = place with { Y = 1.1f };

    private void Press(Key key)
    {
        _world.Device.Press(key);
        _world.Run(0.1f);
        _world.Device.Release(key);
        _world.Run(0.3f);
    }
}
