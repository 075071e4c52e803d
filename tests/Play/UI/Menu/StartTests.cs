using Engine.Content;
using Engine.Input;
using Engine.Interface;
using Engine.Scenes;
using Engine.Storage;
using Korvath;

namespace Tests.UI.Menu;

public sealed class StartTests : MenuFixture
{
    [Fact]
    public void The_panels_come_after_the_yard_was_seen_and_enter_leads_into_the_game()
    {
        Start();
        Run(2.3f);
        Assert.Equal((-700, true), (Menu.mainBlockAnimation.root.AnchoredPosition.X, Menu.waitingSign.IsActive));
        Run(0.8f);
        Assert.Equal((60, -60, false), (Menu.mainBlockAnimation.root.AnchoredPosition.X, Menu.secondaryBlockAnimation.root.AnchoredPosition.X, Menu.waitingSign.IsActive));

        Press(Key.Enter);
        Assert.True(LoadingBarView.Instance!.isShowingNow);
        RunUntil(() => Host.Scenes.Active.Name == "GameScene");
        RunUntil(() => !LoadingBarView.Instance!.isShowingNow);
    }

    [Fact]
    public void Two_presses_in_one_frame_lead_to_one_place()
    {
        Start();
        Menu.settingsButton.Click();
        Menu.playButton.Click();
        Run(2);
        Assert.True(UIManager.IsActiveWindow("SettingsWindow"));
        Assert.Equal("MenuScene", Host.Scenes.Active.Name);

        Press(Key.Escape);
        Menu.playButton.Click();
        Menu.playButton.Click();
        Menu.settingsButton.Click();
        Assert.Empty(AbstractDialog.all);
        RunUntil(() => Host.Scenes.Active.Name == "GameScene");
    }

    [Theory]
    [InlineData(Key.X, Key.Escape, Key.Enter)]
    [InlineData(Key.PadView, Key.PadB, Key.PadA)]
    public void A_key_that_is_easily_hit_ends_nothing_by_itself(Key exit, Key no, Key yes)
    {
        Start();
        Run(3.5f);
        foreach (var answer in (ReadOnlySpan<Key>)[no, yes])
        {
            Press(exit);
            Press(exit);
            Run(0.4f);
            Assert.False(Host.IsQuitting);
            Press(answer);
            Assert.Empty(AbstractDialog.all);
        }
        Assert.True(Host.IsQuitting);
    }

    /// <summary>Title and yard are seen first, and nobody plays on before he was asked. Who leaves without an answer is asked again; who plays on hasn't agreed.</summary>
    [Theory]
    [InlineData(Key.Enter, true)]
    [InlineData(Key.Escape, false)]
    [InlineData(Key.MouseLeft, false)]
    public void The_menu_asks_once_for_the_players_data(Key answer, bool isAllowed)
    {
        Start(answersQuestion: false);
        Press(Key.Enter);
        Assert.Empty(AbstractDialog.all);
        Run(3.5f);
        Assert.False(UniversalAdManager.Instance!.isInitialized);
        Start(answersQuestion: false);
        Run(3.5f);
        Assert.True(Menu.playButton.Rect.GetWorldCorners()[0].Y > GameObject.FindFirst<PersonalDataUsageDialog>()!.strip.GetWorldCorners()[2].Y);
        var play = Menu.playButton.Rect.GetWorldCorners();
        Device.PlaceMouse(new Vector2(play[0].X + play[2].X, play[0].Y + play[2].Y) / 2);
        Press(answer);
        Assert.Equal(answer == Key.MouseLeft, LoadingBarView.Instance!.isShowingNow);
        Assert.Equal((isAllowed, !isAllowed, true), (Store.Mediation_HasUserConsent.Value, Store.Mediation_DoNotSell.Value, Store.IsPersonalDataUsageDialogShowed.Value));
        RunUntil(() => UniversalAdManager.Instance!.isInitialized);

        Start(answersQuestion: false);
        Assert.Empty(AbstractDialog.all);
        Assert.Equal((isAllowed, isAllowed), (OutsideServices.AdPrivacy.HasConsent, OutsideServices.AdPrivacy.IsSaleAllowed));
    }

    /// <summary>The panels sank, and EXIT came under the pointer: whoever clicked on NO again ended the game.</summary>
    [Fact]
    public void Who_answers_with_many_clicks_stays_in_the_menu()
    {
        Start(answersQuestion: false);
        Run(3.5f);
        var no = GameObject.FindFirst<PersonalDataUsageDialog>()!.closeButton.Rect.GetWorldCorners();
        Device.PlaceMouse(new Vector2(no[0].X + no[2].X, no[0].Y + no[2].Y) / 2);
        for (var click = 0; click < 6; click++)
        {
            Press(Key.MouseLeft);
            Run(0.4f);
        }
        Assert.Equal((0, false), (AbstractDialog.all.Count, Host.IsQuitting));
    }

    /// <summary>A plays at once, until the stick calls the cursor: then A presses what lies under it.</summary>
    [Fact]
    public void A_gamepad_reaches_every_button()
    {
        Start();
        Run(3.5f);
        PointAt(Menu.settingsButton.Rect);
        Press(Key.PadA);
        Assert.True(UIManager.IsActiveWindow("SettingsWindow"));
        Assert.False(LoadingBarView.Instance!.isShowingNow);
    }

    /// <summary>A touch of the stick had put the cursor into the sky, and PLAY heard no button any more.</summary>
    [Fact]
    public void A_plays_on_while_the_cursor_is_over_nothing()
    {
        Start();
        Run(3.5f);
        Device.Lean(PadAxis.LeftStickY, 0.5f);
        Run(0.1f);
        Device.Lean(PadAxis.LeftStickY, 0);
        Run(0.1f);
        Assert.True(PadCursor.IsShown);
        Press(Key.PadA);
        Assert.True(LoadingBarView.Instance!.isShowingNow);
    }

    /// <summary>Each scene looks for the cloud anew and greets a guest, up to three seconds after it has begun.</summary>
    [Fact]
    public void Who_wants_an_account_right_after_a_load_can_choose_one()
    {
        Start();
        PlayerDataManager.Data.Tutorial.MainTutorialCompleted = true;
        PlayerDataManager.SaveAllData();
        Run(4);
        LoadingScene.Instance!.LoadScene("MenuScene", needAd: false);
        Run(1.6f);
        RunUntil(static () => PlayerDataManager.IsInitialize && !LoadingBarView.Instance!.IsCovering);
        Run(0.3f);
        Press(Key.S);
        Assert.IsType<AuthPanel>(Assert.Single(AbstractDialog.all));
        Run(5);
        Assert.False(LoadingBarView.Instance!.IsCovering);
    }

    [Fact]
    public void A_new_player_is_helped_and_one_who_wants_no_help_gets_none()
    {
        Start();
        Assert.Equal((true, true), (Store.autoshoot.Value, Store.aimAssistance.Value));
        Store.autoshoot.Value = false;
        Start();
        Assert.Equal((false, true), (Store.autoshoot.Value, Store.aimAssistance.Value));
    }

    /// <summary>The record may be there before the menu, come after it, or too late for it.</summary>
    [Theory]
    [InlineData(true, false)]
    [InlineData(false, false)]
    [InlineData(false, true)]
    public void The_menu_begins_once_with_the_record(bool isRecordFirst, bool isMenuGone)
    {
        Start("WindowStage");
        Store.IsPersonalDataUsageDialogShowed.Value = true;
        if (isRecordFirst)
            AddRecord();
        var menu = Host.Content.Prefab("ui/main_menu")!.Copy().GetComponent<MainMenuWindow>()!;
        Run(0.1f);
        if (isMenuGone)
        {
            Component.Destroy(menu.GameObject);
            Run(0.1f);
        }
        if (!isRecordFirst)
            AddRecord();
        if (!isMenuGone)
            menu.settingsButton.Click();
        Run(0.1f);
        Assert.Equal(!isMenuGone, UIManager.IsActiveWindow("SettingsWindow"));
    }

    /// <summary>The program ended in a level of the day, and before a prize of the gift machine, the money of the shooting range and a result were paid.
    /// In the hub all of that is on its way already.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Who_begins_anew_gets_nothing_that_was_the_old_players(bool isInHub)
    {
        Start();
        var katana = Resources.Asset<WeaponItemData>("Katana")!;
        Preferences.Set("DailyLoan", Json.Write(new DailyLoan.Note { slot = katana.availableShortcut, weapon = katana.itemID, health = 40 }));
        Preferences.Set(GameplayManager.PendingResultKey, """{"Items":[{"battleMoneyEarned":70}]}""");
        LuckyWheelWin.Note(Resources.Asset<RewardItemAsset>("Wheel_Jackpot_From_9")!);
        GameplayManager.KeepGalleryMoney(300);
        NotificationManager.Instance!.SendSecretRoomNotification(InternetChecker.currentDateTime.AddHours(1));
        PlayerDataManager.Data.Tutorial.SetTutorial(new TutorialSave(true));
        PlayerDataManager.Data.Tutorial.PrologueTutorialCompleted = true;
        PlayerDataManager.SaveAllData();
        if (isInHub)
            EnterHub();
        PlayerDataManager.ResetSaving(removeOnServer: false);
        Run(0.1f);
        if (!isInHub)
            EnterHub();
        RunUntil(static () => PlayerDataManager.IsInitialize && GameplayManager.IsPlayerOnBase());
        Run(5);
        Assert.DoesNotContain(OutsideServices.Notifications.Pending, static notice => notice.Title == MultiLanguages.SECRET_ROOM_NOTIFICATION_TITLE);
        Assert.Equal((500, 100, "Knife"), (PlayerDataManager.Data.Money, PlayerDataManager.Data.Health, WeaponItemsManager.Instance!.currentWeaponItem.OrNone()?.itemData.name));
    }

    private void EnterHub()
    {
        Menu.playButton.Click();
        RunUntil(static () => GameplayManager.IsPlayerOnBase(), atMost: 20);
    }

    private void AddRecord()
    {
        Host.Content.Prefab("managers/SceneManagers")!.Copy();
        Run(0.1f);
    }
}
