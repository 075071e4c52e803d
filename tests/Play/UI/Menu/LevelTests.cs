using Engine.Input;
using Engine.Scenes;
using Engine.Storage;
using Korvath;
using Services.Cloud;

namespace Tests.UI.Menu;

/// <summary>The settings in the middle of a fight.</summary>
public sealed class LevelTests : IDisposable
{
    private readonly GameWorld _world = new();

    private static bool IsPaused => Time.Scale < 0.01f;

    public void Dispose() => _world.Dispose();

    [Fact]
    public void The_fight_stands_still_until_the_settings_are_closed_and_no_loot_is_lost_without_a_question()
    {
        _world.EnterLevel();
        _world.RunUntil(() => CharacterKeys.AreHeard, atMost: 5);
        Press(Key.Escape);
        Assert.Equal((true, true), (UIManager.IsActiveWindow("SettingsWindow"), IsPaused));

        _world.Device.Touch(1, Vector2.Zero); // with a finger, for which it is
        Run();
        Window<SettingsWindow>().setupInterfaceButton.button.Click();
        _world.Device.Lift(1);
        Run();
        Assert.Equal((false, true), (UIManager.IsActiveWindow("SettingsWindow"), IsPaused));
        Press(Key.Escape);
        Assert.Equal((true, true), (UIManager.IsActiveWindow("SettingsWindow"), IsPaused));
        Press(Key.Escape);
        Assert.Equal((0, false, true), (AbstractDialog.all.Count, IsPaused, CharacterKeys.AreHeard));

        _world.Game.AddBattleMoney(70);
        PlayerDataManager.Data.Items.SetItemsCount(MedkitItemData.FirstAidKit, 7); // some taken here, some used
        _world.Run(0.3f); // at once he would mean the window that has just gone
        Press(Key.Escape);
        Window<SettingsWindow>().mainMenuButton.button.Click();
        Run();
        Window<PopupWindow>().noButton.Click();
        Run();
        Assert.True(IsPaused);
        Window<SettingsWindow>().mainMenuButton.button.Click();
        Run();
        Window<PopupWindow>().yesButton.Click();
        _world.RunUntil(() => _world.Host.Scenes.Active.Name == "MenuScene", atMost: 10);
        Assert.Equal((false, 7), (IsPaused, PlayerDataManager.Data.Items.GetItemsCount(MedkitItemData.FirstAidKit)));
    }

    /// <summary>The second press closed what the first had opened, or opened anew what it had closed: whoever presses everything twice, or again and again, had no pause or never got out of it.</summary>
    [Theory]
    [InlineData(Key.Escape, 2)]
    [InlineData(Key.Escape, 3)]
    [InlineData(Key.PadMenu, 2)]
    public void Presses_in_haste_pause_once_and_end_the_pause_once(Key back, int presses)
    {
        _world.EnterLevel();
        _world.RunUntil(() => CharacterKeys.AreHeard, atMost: 5);
        foreach (var isPaused in (bool[])[true, false, true])
        {
            for (var i = 0; i < presses; i++)
                Press(back);
            Assert.Equal((isPaused, isPaused), (SettingsWindow.IsActive, IsPaused));
            _world.Run(0.3f);
        }
    }

    /// <summary>Enemies bit on, a thousand times as slowly: who came back after an hour was hurt, after a night he was dead.</summary>
    [Fact]
    public void A_fight_that_is_left_for_a_night_waits()
    {
        _world.EnterLevel();
        _world.RunUntil(() => CharacterKeys.AreHeard, atMost: 5);
        Press(Key.Escape);
        var start = Time.Now;
        for (var frame = 0; frame < 600; frame++)
            _world.Host.Frame(0.1f);
        Assert.InRange((Time.Now - start) * 600, 0, 0.5); // a minute, and a night has ten hours
    }

    /// <summary>The coins of the last enemy are picked up when all others are saved already.</summary>
    [Fact]
    public void After_a_checkpoint_he_leaves_unasked_with_all_that_he_has_found()
    {
        PlayerDataManager.Data.Locations.SetStoryWavesOnLevels(LocationGroupType.Classic, 2, 30); // each wave is one
        _world.EnterLevel(2);
        _world.WinWave();
        _world.Run(1);
        _world.Game.AddBattleMoney(70);
        var money = _world.Game.levelResultData.battleMoneyEarned;
        Press(Key.Escape);
        Window<SettingsWindow>().mainMenuButton.button.Click();
        _world.RunUntil(() => _world.Host.Scenes.Active.Name == "MenuScene", atMost: 10);
        Assert.Contains($"\"battleMoneyEarned\": {money}", Preferences.GetText(GameplayManager.PendingResultKey));
    }

    /// <summary>Wide screens leave room for it: with a finger alone there is no other way to the settings.</summary>
    [Fact]
    public void A_control_placed_over_the_pause_button_leaves_it_to_be_pressed()
    {
        _world.EnterLevel();
        _world.RunUntil(() => CharacterKeys.AreHeard, atMost: 5);
        PlayerLocalDataController.Instance.SetButtonPosition(2, new Vector2(-526, 934));
        CustomControlsWindow.onUpdateView.Raise();
        Run();
        foreach (var place in (ReadOnlySpan<Vector2>)[new(800, 400), new(289, 622)]) // the first touch shows the buttons for fingers
        {
            _world.Device.Touch(1, place);
            Run();
            _world.Device.Lift(1);
            _world.Run(0.5f);
        }
        Assert.True(UIManager.IsActiveWindow("SettingsWindow"));
    }

    [Fact]
    public void Who_signs_in_during_a_fight_hears_that_his_progress_is_compared_at_home_and_fights_on()
    {
        SignInDuringFight();
        Assert.Equal([nameof(SettingsWindow), nameof(OneButtonDialog)], AbstractDialog.all.Select(static window => window.windowTag));
        Assert.False(LoadingBarView.Instance!.IsCovering);
        Press(Key.Escape);
        Assert.Contains("Ada", Window<SettingsWindow>().authText.Postfix);
        Press(Key.Escape);
        Assert.Equal((0, false, true), (AbstractDialog.all.Count, IsPaused, CharacterKeys.AreHeard));
    }

    /// <summary>The question closes after the way out of the level has begun, and the settings lie open until its end.</summary>
    [Fact]
    public void Who_deletes_his_progress_during_a_fight_begins_anew_in_a_hub_that_lives()
    {
        SignInDuringFight();
        Press(Key.Escape);
        Window<SettingsWindow>().resetProgressButton.Click();
        Run();
        Window<PopupWindow>().yesButton.Click();
        _world.RunUntil(static () => GameplayManager.IsPlayerOnBase(), atMost: 10);
        Run();
        Assert.False(IsPaused);
    }

    [Fact]
    public void Settings_that_open_as_he_dies_do_not_follow_him_home()
    {
        _world.EnterLevel();
        _world.RunUntil(() => CharacterKeys.AreHeard, atMost: 5);
        PlayerHealthController.Instance!.HP.Health = 0;
        Press(Key.Escape);
        Assert.Equal((true, false, false), (PlayerHealthController.Instance.isDead, IsPaused, UIManager.IsActiveWindow("SettingsWindow")));
    }

    [Fact]
    public void The_corner_of_the_hub_closes_what_it_opened()
    {
        _world.RunUntil(() => CharacterKeys.AreHeard, atMost: 5);
        SettingsTrigger.Instance!.OpenWindow();
        Run();
        Press(Key.Escape);
        Assert.Equal((false, false, true), (SettingsTrigger.isShoping, IsPaused, CharacterKeys.AreHeard));

        _world.Run(0.3f);
        Press(Key.Escape);
        Assert.Equal((true, false, false), (UIManager.IsActiveWindow("SettingsWindow"), IsPaused, SettingsTrigger.isShoping));
        Window<SettingsWindow>().mainMenuButton.button.Click();
        _world.RunUntil(() => _world.Host.Scenes.Active.Name == "MenuScene", atMost: 10);
    }

    private void SignInDuringFight()
    {
        CloudServices.Accounts = new LocalCloudAccounts([new CloudUser("ada", "Ada")]) { Chooser = static accounts => Task.FromResult<CloudUser?>(accounts[0]) };
        _world.EnterLevel();
        _world.RunUntil(() => CharacterKeys.AreHeard, atMost: 5);
        Press(Key.Escape);
        UIManager.AuthPanel();
        Run();
        Window<AuthPanel>().googleButton.Click();
        _world.Run(1);
    }

    private static T Window<T>() where T : AbstractDialog => GameObject.FindFirst<T>()!;

    private void Run() => _world.Run(0.1f);

    private void Press(Key key)
    {
        _world.Device.Press(key);
        Run();
        _world.Device.Release(key);
        Run();
    }
}
