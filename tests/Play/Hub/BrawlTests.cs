using Engine.Content;
using Engine.Input;
using Engine.Rendering;
using Engine.Scenes;
using Korvath;
using Services.Cloud;

namespace Tests.Hub;

/// <summary>The two levels of the day: how they are drawn, and how the player comes home from them.</summary>
public sealed class BrawlTests : IDisposable
{
    private readonly string _folder = Directory.CreateTempSubdirectory("brawls").FullName;
    private GameWorld _world;

    public BrawlTests() => _world = Start();

    private static DailyMissionManager Daily => DailyMissionManager.Instance!;

    private static PlayerLocalDataController Store => PlayerLocalDataController.Instance;

    private static DailyMissionData Trial => Daily.dailyMissionsList.testMission!;

    private static int Money => PlayerDataManager.Data.Money;

    public void Dispose()
    {
        _world.Dispose();
        Directory.Delete(_folder, recursive: true);
    }

    [Fact]
    public void The_first_two_are_everybodys_and_later_ones_bring_something_else_each_time()
    {
        Assert.Equal(["Farm_Free", "Streets_Free"], Daily.dailies.Select(static level => level.locationData!.name));
        Assert.Equal(["Rotary_Machine_Gun", "Pump_Shotgun"], Daily.dailies.Select(static level => level.weaponData!.name));

        var weapons = new List<string>();
        for (var renewal = 0; renewal < 40; renewal++)
        {
            Expire(renewal % 2);
            weapons.Add(Daily.dailies[renewal % 2].weaponData!.name);
        }
        Assert.Equal(40, PlayerDataManager.Data.Daily.DailyGenerationNum);
        Assert.All(weapons.Zip(weapons.Skip(1)), static pair => Assert.NotEqual(pair.First, pair.Second));
        Assert.All(Daily.dailyMissionsList.dailyMissions, mood => Assert.Contains(mood.weapons, weapon => weapons.Contains(weapon.name)));
        for (var renewal = 0; renewal < 30; renewal++)
        {
            Expire(0); // while the other stays
            Assert.NotEqual(Daily.dailies[0].locationData, Daily.dailies[1].locationData);
        }
    }

    [Fact]
    public void Each_evening_brings_other_levels_and_their_tasks_again()
    {
        var tasks = TaskDisplayManager.Instance!.tasksListData.tasks.FindAll(static task => task.isDailyTask);
        var first = Daily.dailies.ConvertAll(static level => level.Write());
        for (var day = 1; day <= 2; day++)
        {
            tasks.ForEach(static task => Store.SetTaskCompleted(task.saveKey, true));
            tasks.ForEach(static task => Store.SetTaskShowed(task.saveKey, true));
            Daily.SetDailyMissionPassed(1, true);
            _world.Run(1); // the record has been written
            foreach (var date in Store.DailyMissionGenerationNextDate)
                date.Value = InternetChecker.currentDateTime.AddDays(-1);
            Restart();
            _world.Run(1);
            Assert.Equal(2 * day, PlayerDataManager.Data.Daily.DailyGenerationNum);
            Assert.All(Daily.dailies, level => Assert.DoesNotContain(level.Write(), first));
            Assert.False(Daily.IsDailyMissionPassed(1));
            Assert.All(tasks, static task => Assert.False(Store.IsTaskCompleted(task.saveKey) || Store.IsTaskShowed(task.saveKey), task.saveKey));
        }
    }

    /// <summary>The other level had been won, so the task was ticked as soon as it came. The gift machine waits for its own day.</summary>
    [Fact]
    public void Who_has_won_one_level_is_sent_to_the_next_when_it_comes_and_to_no_empty_machine()
    {
        Daily.SetDailyMissionPassed(1, true);
        (Store.LuckyWheelTodaySpinNumber.Value, Store.LuckyWheelTodaySpinForAdNumber.Value) = (100, 100);
        Store.LuckyWheelLastSpinDate.Value = InternetChecker.currentDateTime.AddHours(1);
        Expire(0);
        Assert.False(TaskDisplayManager.IsTaskCompleted(Find(TaskDisplayItemType.GoUnstablePortal)));
        Assert.False(TaskDisplayManager.IsTaskActual(Find(TaskDisplayItemType.GetLuckyWheelReward)));

        static TaskDisplayItemData Find(TaskDisplayItemType type) => TaskDisplayManager.Instance!.tasksListData.tasks.Find(task => task.type == type)!;
    }

    [Fact]
    public void A_level_stays_for_its_time_and_one_that_cannot_be_read_is_drawn_anew()
    {
        Expire(0);
        var kept = Daily.dailies[0].Write();
        Restart();
        Assert.Equal(kept, Daily.dailies[0].Write());

        Store.SetDaily(0, """{"index":0,"serialNumber":77,"weaponID":-4}""");
        Restart();
        Assert.All(Daily.dailies, static level => Assert.Null(level.GetFault()));
        Assert.Equal(1, PlayerDataManager.Data.Daily.DailyGenerationNum);
    }

    [Fact]
    public void A_level_is_played_paid_once_and_leaves_the_player_as_he_was()
    {
        Press(Key.Digit5);
        var before = Look();
        EnterByPortal();
        Assert.IsType<DailyMission>(_world.Game.mission);
        Press(Key.Digit1); // he has nothing but what he was lent
        Assert.Equal("Rotary_Machine_Gun", WeaponItemsManager.Instance!.currentWeaponItem!.weaponData.name);
        Assert.NotEqual(before, Look());
        var gears = Resources.Asset<RewardItemAsset>("Brawl_Gears")!;
        Daily.currentDailyMission.rewards = [gears, gears]; // one of them in place of a skin, when none is left
        Win();
        Expire(0);
        Assert.Equal("Farm_Free", Daily.dailies[0].locationData!.name); // a level that is played doesn't change

        var (money, details) = (Money, PlayerDataManager.Data.Details);
        _world.GoHome();
        _world.Run(8);
        Assert.Equal(before, Look());
        Assert.True(Daily.IsDailyMissionPassed(0));
        Claim();
        Assert.Equal((money + 1200, details + 2 * gears.count), (Money, PlayerDataManager.Data.Details));

        Enter(1);
        Daily.SetDailyMissionPassed(1, true);
        Win();
        money = Money;
        _world.Player.Transform.Position = GameObject.FindFirst<LoadLevelTrigger>()!.Transform.Position;
        _world.Run(0.2f);
        _world.Arrive();
        _world.Run(8);
        Claim();
        Assert.Equal(money, Money);
        PlayerDataManager.SaveAtOnce();
        Restart();
        _world.Run(3);
        Assert.Equal(money, Money);
    }

    /// <summary>The search for new levels may take long, and he knows the portal.</summary>
    [Fact]
    public void Who_stands_at_the_portal_before_the_levels_are_known_sees_them_then()
    {
        PlayerDataManager.Data.Locations.SetLevelOpened(LocationGroupType.Classic, 3, true);
        GameModeTutorialZone.Instance!.SetZoneTriggered();
        PlayerDataManager.Data.SetLastDailyReward(InternetChecker.currentDateTime); // or the day's gift would come first
        PlayerDataManager.SaveAtOnce();
        _world.Dispose();
        _world = new GameWorld(_folder);
        StepBeforePortal(looksAtIt: true);
        _world.Run(0.5f);
        Assert.Equal((false, 0), (Daily.isInitialized, AbstractDialog.all.Count));
        _world.RunUntil(static () => Daily.isInitialized, atMost: 15);
        _world.Run(0.1f);
        Assert.IsType<GameModeWindow>(Assert.Single(AbstractDialog.all));
    }

    [Fact]
    public void Who_has_closed_the_portals_window_before_it_sees_what_opens_it_again()
    {
        StandAtPortal();
        var offer = GameGUIManager.Instance!.takeItemButton.view!;
        Press(Key.Escape);
        Assert.Equal((0, true), (AbstractDialog.all.Count, offer.isShowingNow));
        Press(Key.E);
        Assert.IsType<GameModeWindow>(Assert.Single(AbstractDialog.all));
        Press(Key.Q);
        _world.Arrive();
        _world.Run(1);
        Assert.False(offer.isShowingNow);
    }

    /// <summary>Each way to feel strange, put on twice and taken off.</summary>
    [Fact]
    public void Whatever_the_player_felt_is_gone_at_home()
    {
        var before = Look();
        Enter(0);
        _world.Game.mission!.CancelCountdown();
        foreach (var senses in Trial.playerVisualModifiers)
        {
            Daily.ResetModifiers();
            Daily.StartMission(0);
            Daily.currentDailyMission.playerVisualModifierData = senses;
            Daily.ApplyModifiers();
            _world.Run(0.2f);
            Daily.ApplyModifiers();
            _world.Run(0.2f);
            Daily.ResetModifiers();
            _world.Run(0.6f);
            Assert.Equal(before, Look());
        }
        Daily.StartMission(0);
        Daily.ApplyModifiers();
        _world.Player.Kill(null);
        _world.RunUntil(static () => GameplayManager.IsPlayerOnBase() && !LocationLoadManager.IsLoading, atMost: 30);
        _world.Run(4);
        Assert.Equal(before, Look());
        Assert.False(Daily.isDailyMissionNow);
    }

    /// <summary>All his shots would go astray until the program ends.</summary>
    [Fact]
    public void Hands_that_shook_are_steady_for_who_left_by_the_menu()
    {
        Daily.dailies[0].playerVisualModifierData = Trial.playerVisualModifiers.Find(static senses => senses.type == PlayerVisualModifierType.ShakyHands);
        Enter(0);
        Assert.NotEqual(0, AbstractWeapon.inaccuracyValue);
        var menu = _world.Host.Scenes.Load("MenuScene");
        _world.RunUntil(() => menu.IsDone, atMost: 5);
        _world.Run(0.1f);
        Assert.Equal(0, AbstractWeapon.inaccuracyValue);
    }

    [Fact]
    public void Who_ends_the_program_in_the_level_has_his_own_things()
    {
        var before = Look();
        Daily.dailies[0].playerVisualModifierData = Trial.playerVisualModifiers.Find(static senses => senses.type == PlayerVisualModifierType.ChangeHP);
        Enter(0);
        Assert.Equal(10, _world.Player.HP.Health);
        PlayerDataManager.SaveAtOnce();
        Restart();
        _world.Run(2);
        Assert.Equal(before, Look());
    }

    /// <summary>The program ends right after the win, while he falls, or before the claim.</summary>
    [Theory]
    [InlineData("")]
    [InlineData("falls")]
    [InlineData("goes home")]
    [InlineData("falls and wakes at home")]
    public void What_the_win_has_brought_is_his_once_wherever_the_program_ends(string way)
    {
        Daily.dailies[0].rewards = [Resources.Asset<RewardItemAsset>("Brawl_Ticket")!];
        var (money, tickets) = (Money, PlayerDataManager.Data.RoguelikeData.Tickets);
        Enter(0);
        Win();
        _world.Run(0.1f);
        if (way.StartsWith("falls"))
            _world.Player.Kill(null);
        if (way == "goes home")
            _world.GoHome();
        if (way.EndsWith("home"))
            _world.RunUntil(static () => UIManager.IsActiveWindow("DailyResultWindow"), atMost: 20);
        for (var start = 0; start < 2; start++)
        {
            Restart();
            _world.Run(3);
            Assert.Equal((true, money + 600, tickets + 1), (Daily.IsDailyMissionPassed(0), Money, PlayerDataManager.Data.RoguelikeData.Tickets));
        }
    }

    /// <summary>Another device would find it in its slot, and not his own.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void What_he_is_lent_stays_out_of_the_cloud(bool leavesByMenu)
    {
        var cloud = new LocalCloudDatabase(Path.Combine(_folder, "cloud.json"));
        (CloudServices.Database, CloudServices.Accounts) = (cloud, new LocalCloudAccounts([new CloudUser("ada", "Ada")]) { Chooser = static accounts => Task.FromResult<CloudUser?>(accounts[0]) });
        DatabaseAccess.Initialize();
        _world.Run(1);
        AuthorizationManager.LogOut(AuthorizationManager.AuthorizationType.Guest);
        AuthorizationManager.SignIn(AuthorizationManager.AuthorizationType.Google);
        _world.Run(3);
        var carried = Slots(PlayerDataManager.Data);
        Enter(0);
        Assert.NotEqual(carried, Slots(PlayerDataManager.Data));
        Win();
        _world.Run(2);
        Assert.Equal(carried, Slots(SaveData.Parse(InCloud(cloud))));
        if (leavesByMenu)
            GoToMenu();
        else
            _world.GoHome();
        _world.Run(4);
        Assert.Equal((carried, PlayerDataManager.Data.Date), (Slots(SaveData.Parse(InCloud(cloud))), SaveData.Parse(InCloud(cloud)).Date));

        static string Slots(SaveData record) => string.Join(' ', Enumerable.Range(0, 8).Select(record.Items.GetItemFromSlot));
    }

    [Fact]
    public void Who_falls_there_reads_it()
    {
        Enter(0);
        _world.Player.Kill(null);
        _world.Run(3);
        Assert.Equal(("You died", 1), (FallenView.Instance!.line.Content, FallenView.Instance.cg.Alpha));
        var task = TaskDisplayManager.Instance!.tasksListData.tasks.Find(static task => task.type == TaskDisplayItemType.GoUnstablePortal)!;
        Assert.True(TaskDisplayManager.IsTaskCompleted(task)); // he was to enter, not to win
    }

    /// <summary>He has no slots there, and his key did nothing: with 11 health left he carried it home.</summary>
    [Fact]
    public void A_medkit_found_there_helps_at_once()
    {
        Enter(0);
        _world.Player.SetHealth(20);
        var medkit = Inventory.Instance!.GetItemByItemID(MedkitItemData.FirstAidKit)!;
        var count = medkit.GetCount();
        Resources.Prefab("loot/medkit")!.Copy().GetComponentBelow<MedicBagLoot>()!.PickUp();
        _world.Run(3);
        Assert.Equal((70, count), (_world.Player.HP.Health, medkit.GetCount()));
    }

    /// <summary>The gate stands open until they come, and money may lie about.</summary>
    [Fact]
    public void Who_only_looks_around_keeps_what_he_found_and_gets_no_prize()
    {
        Enter(0);
        _world.Game.AddBattleMoney(50);
        var money = Money;
        _world.Player.Transform.Position = GameObject.FindFirst<LoadLevelTrigger>()!.Transform.Position;
        _world.Run(0.2f);
        _world.Arrive();
        _world.Run(8);
        Assert.Equal((false, false, money + 50), (UIManager.IsActiveWindow("DailyResultWindow"), Daily.IsDailyMissionPassed(0), Money));
    }

    [Fact]
    public void A_prize_for_which_he_has_no_use_is_money_and_looks_like_it()
    {
        PlayerDataManager.Data.Portals = 100;
        Daily.dailies[0].rewards = [Resources.Asset<RewardItemAsset>("Pass_Portal")!];
        Daily.StartMission(0);
        Daily.GivePrizes(_world.Game.levelResultData);
        GameGUIManager.Instance!.ShowDailyResultWindow();
        _world.Run(0.2f);
        Assert.Equal("300", ((DailyResultWindow)UIManager.GetActiveWindow("DailyResultWindow")!).rewardItems.OfType<DailyResultWindowRewardItem>().Last().value.Content);
        Assert.Equal(100, PlayerDataManager.Data.Portals);
    }

    /// <summary>Here he has lost nothing, there he has.</summary>
    [Fact]
    public void Who_falls_in_a_level_of_the_day_is_offered_portals_for_his_next_fall_elsewhere()
    {
        Store.IsMoneyOfferShowedEver.Value = true;
        PlayerDataManager.Data.Portals = 0;
        Enter(0);
        Fall();
        Assert.False(PortalOffer.Instance!.CanActivate());
        _world.EnterLevel();
        Fall();
        Assert.True(PortalOffer.Instance!.CanActivate());

        void Fall()
        {
            _world.Player.SetHealth(0);
            _world.RunUntil(() => GameplayManager.IsPlayerOnBase() && !_world.Player.isDead && !_world.Loader.IsBusy, atMost: 20);
        }
    }

    private string InCloud(LocalCloudDatabase cloud)
    {
        var stored = cloud.Read("Players/ada");
        _world.RunUntil(() => stored.IsCompleted, atMost: 3);
        return stored.Result!;
    }

    /// <summary>All that a level of the day may change about him.</summary>
    private string Look()
    {
        var camera = GameObject.FindAll<CameraFilter>()[0] as CameraFilter;
        var shown = new AbstractView?[] { VHSScreenView.Instance, RageScreenView.Instance, EyeScreenView.Instance }.Count(static view => view!.isShowingNow);
        var slots = string.Join(' ', Enumerable.Range(0, 8).Select(static slot => Math.Max(0, Inventory.Instance!.GetItemIDByShortcutID(slot))));
        return $"weapons {slots}, in hand {WeaponItemsManager.Instance!.currentWeaponItem!.weaponData.name}, health {_world.Player.HP.Health}, armour {_world.Player.HP.Armor}, view {PlayerInputController.Instance!.GetControlsMultiplier()}, "
            + $"hands {PlayerWeaponHandsView.Instance!.Transform.LocalPosition}, aim {AbstractWeapon.inaccuracyValue}, overlays {shown}, filter {camera!.Current == default}, slides {Slide():0.0}";
    }

    /// <summary>Metres that he goes on after he has let go of the key. He is put back, or he would gather what lies about.</summary>
    private float Slide()
    {
        var player = _world.Player.Transform;
        var start = player.Position;
        _world.Device.Press(Key.W);
        _world.Run(0.3f);
        _world.Device.Release(Key.W);
        _world.Run(0.1f);
        var from = player.Position;
        _world.Run(0.4f);
        var way = Vector3.Distance(from, player.Position);
        player.Position = start;
        return way;
    }

    /// <summary>The way round the map leads past it, and the same speech stopped him each time.</summary>
    [Fact]
    public void The_dead_portal_speaks_to_who_looks_at_it()
    {
        _world.Run(1);
        StepBeforePortal(looksAtIt: false);
        _world.Run(1);
        Assert.False(TutorialWindow.Instance.Exists());
        StepBeforePortal(looksAtIt: true);
        _world.RunUntil(static () => TutorialWindow.Instance.Exists(), atMost: 2);
    }

    /// <summary>As the player would: he walks up to it, hears what it is, and presses the key of the first poster.</summary>
    private void EnterByPortal()
    {
        StandAtPortal();
        Press(Key.Q);
        Assert.True(_world.Loader.IsBusy);
        _world.Arrive();
        _world.Run(1);
    }

    private void StandAtPortal()
    {
        PlayerDataManager.Data.Locations.SetLevelOpened(LocationGroupType.Classic, 3, true);
        LocationManager.Instance!.InitLocationGroupsData();
        _world.Run(1);
        StepBeforePortal(looksAtIt: false);
        _world.Run(1);
        Assert.Empty(AbstractDialog.all);
        StepBeforePortal(looksAtIt: true);
        _world.RunUntil(static () => UIManager.IsActiveWindow("GameModeWindow"), atMost: 12);
        _world.Run(1);
    }

    private void StepBeforePortal(bool looksAtIt)
    {
        var ring = GameModeTrigger.Instance!.Transform;
        _world.Player.Transform.Rotation = Turn.FromAngles(new Vector3(0, looksAtIt ? 0 : 180, 0)) * ring.Rotation;
        _world.Player.Transform.Position = ring.Position;
    }

    private void Enter(int index)
    {
        Daily.StartMission(index);
        _world.EnterLevel(Daily.currentDailyMission.locationData!.locationContainer!.serialNumber);
        _world.Run(1);
    }

    private void Win()
    {
        _world.RunUntil(() => _world.Game.mission!.isWaveActive, atMost: 30);
        _world.Run(1);
        _world.RunUntil(() =>
        {
            _world.Spawner.KillAll();
            return !_world.Game.mission!.isWaveActive;
        }, atMost: 30);
    }

    private void GoToMenu()
    {
        UIManager.SettingsWindow();
        _world.Run(0.5f);
        GameObject.FindFirst<SettingsWindow>()!.mainMenuButton.button.Click();
        _world.Run(0.5f);
        GameObject.FindFirst<PopupWindow>().OrNone()?.yesButton.Click();
        _world.RunUntil(() => _world.Host.Scenes.Active.Name == "MenuScene", atMost: 5);
    }

    private void Claim()
    {
        Assert.True(UIManager.IsActiveWindow("DailyResultWindow"));
        Press(Key.Enter);
        Assert.False(UIManager.IsActiveWindow("DailyResultWindow"));
    }

    private void Press(Key key)
    {
        _world.Device.Press(key);
        _world.Run(0.1f);
        _world.Device.Release(key);
        _world.Run(0.4f);
    }

    /// <summary>Its time is over.</summary>
    private void Expire(int index)
    {
        Store.DailyMissionGenerationNextDate[index].Value = InternetChecker.currentDateTime.AddSeconds(-1);
        _world.Run(1.1f);
    }

    private void Restart()
    {
        _world.Dispose();
        _world = Start();
    }

    /// <summary>The levels are known as soon as the first search for new content is over.</summary>
    private GameWorld Start()
    {
        var world = new GameWorld(_folder);
        Assert.False(Daily.isInitialized);
        world.RunUntil(static () => Daily.isInitialized, atMost: 15);
        Assert.True(DLC_Manager.Instance!.canLoadDailyMissionData);
        return world;
    }
}
