using Engine.Content;
using Engine.Input;
using Engine.Interface;
using Engine.Platform;
using Engine.Scenes;
using Engine.Storage;
using Korvath;

namespace Tests.Roguelike;

/// <summary>A run from the hub through its places and back, in the yards of <c>tests/runs</c>.</summary>
public sealed class RunTests : IDisposable
{
    private const int Medkit = 500;

    private readonly string _data = Directory.CreateTempSubdirectory("run").FullName;
    private GameWorld _world;

    public RunTests() => _world = Start();

    private static RoguelikeMission Fight => (RoguelikeMission)GameplayManager.Instance!.mission!;

    private static RoguelikeMissionLocation Place => RoguelikeManager.Mission!;

    private static SaveData Saved => PlayerDataManager.Data;

    /// <summary>Quick slots, skins and what lies in them, as the player sees them.</summary>
    private static string Bar => string.Join(", ", Enumerable.Range(1, 7).Select(static slot =>
        $"{Saved.Items.GetItemFromSlot(slot)}@{Saved.Skins.GetWeaponSkinUsed(Saved.Items.GetItemFromSlot(slot))}: {Inventory.Instance!.GetItemByShortcutID(slot).OrNone()?.GetCount()}"));

    private static string Held => $"{WeaponItemsManager.Instance!.currentWeaponItem!.weaponData.name} {FP_Controller.Instance!.runSpeedFactor}";

    /// <summary>The weapon in hand, as the run counts it.</summary>
    private static Weapon Carried => RoguelikeManager.Items.GetWeaponByID(WeaponItemsManager.Instance!.GetCurrentWeaponItem()!.itemData.itemID)!;

    private static AlphaGroup TasksOfHome => TaskDisplayManager.Instance!.screenCG;

    private static AbstractWeapon InSlot => (AbstractWeapon)Inventory.Instance!.GetItemByShortcutID(Items.SharedSlot)!;

    private static string Grenades => $"{InSlot.weaponData.name} {InSlot.GetCount()}";

    public void Dispose()
    {
        _world.Dispose();
        Directory.Delete(_data, recursive: true);
    }

    /// <summary>Number, place, waves, and how strong the units are.</summary>
    [Fact]
    public void The_road_leads_over_fights_to_a_boss_and_a_rest_and_grows_harder()
    {
        Begin();
        var road = new List<string>();
        var bosses = new HashSet<string>();
        RoguelikeMissionLocation? last = null;
        for (var i = 0; i < 9; i++)
        {
            road.Add(FormattableString.Invariant($"{Place.Number} {Place.MissionWaves.Count} ×{Place.HealthMultiplier:0.##} ×{Place.DamageMultiplier:0.##} {Place.Reward} {Place.RewardRCoin}"));
            Assert.NotEqual(last?.LocationData.location, Place.LocationData.location);
            Assert.DoesNotContain(Place.MissionWaves, wave => last?.MissionWaves.Contains(wave) == true);
            if (RoguelikeManager.IsBossLocation(Place.Number) && Fight is not RoguelikeBaseMission)
                bosses.Add(Place.MissionWaves[0].name);
            AssertOneYard();
            last = Place;
            if (i == 0)
                Win();
            else if (Fight is not RoguelikeBaseMission)
            {
                Fight.CancelCountdown(); // or its first wave comes while the next place loads
                RoguelikeManager.GenerateNextMission();
            }
            MoveOn();
        }
        Assert.Equal(
            [
                "0 4 ×1 ×0.8 100 10", "1 4 ×2 ×1.05 150 12", "2 1 ×3.2 ×1.3 200 14", "2 1 ×4.64 ×1.55 250 16",
                "3 4 ×4.64 ×1.55 250 16", "4 4 ×6.37 ×1.8 300 18", "5 1 ×8.44 ×2.05 350 20", "5 1 ×10.93 ×2.3 400 22", "6 4 ×10.93 ×2.3 400 22",
            ], road);
        Assert.Equal(2, bosses.Count);
    }

    /// <summary>Neither costs him anything, and he couldn't have used one.</summary>
    [Fact]
    public void Who_falls_in_a_run_or_at_home_is_offered_no_portals()
    {
        PlayerLocalDataController.Instance.IsMoneyOfferShowedEver.Value = true;
        Saved.Portals = 0;
        Begin();
        for (var fall = 0; fall < 2; fall++)
        {
            _world.Player.ApplyDamage(1000, DamageType.ImmediateDeath);
            _world.RunUntil(() => GameplayManager.IsPlayerOnBase() && !_world.Player.isDead, atMost: 20);
            Assert.False(PortalOffer.Instance!.CanActivate());
        }
    }

    /// <summary>It has a chest of its own, and somebody who sleeps until the player comes: the fight doesn't wait for him.</summary>
    [Theory]
    [InlineData(false, 2)]
    [InlineData(true, 3)]
    public void The_additional_room_is_open_where_its_place_says_so(bool isOpen, int chests)
    {
        Begin();
        RoguelikeManager.ReplacePoolLocation(new RoguelikeLocationPoolData.LocationData
        {
            location = Resources.Asset<LocationDataContainer>("Yard_B"), useAdditionalRoom = isOpen,
            lootboxSpawnSettings = [new LootboxSpawnItem { lootboxType = LootboxType.Chest, spawnCount = 3 }],
        });
        Win();
        MoveOn();
        Assert.Equal(chests, GameObject.FindAll<RoguelikeChest>().Count());
        if (!isOpen)
            return;
        var spot = LootboxSpawnPoint.all.Single(static spot => spot.spawnPointData.additionalRoom);
        for (var visit = 2; visit <= 8; visit++) // the first has filled all three
        {
            LootboxSpawnManager.SpawnLootbox(new LootboxSpawnItem { lootboxType = LootboxType.Chest, spawnCount = 1 });
            Assert.Equal(visit, GameObject.FindAll<RoguelikeChest>().OfType<RoguelikeChest>().Count(chest => chest.Transform.Parent == spot.Transform));
        }
        _world.RunUntil(static () => Fight.isWaveActive, atMost: 8);
        var guard = Unit.all.Single(static unit => !unit.unitState.awakened && unit.unitState.active);
        Win();
        Assert.False(guard.unitState.awakened);
        WalkInto<RoomGuard>();
        Assert.Equal((true, 1), (guard.unitState.awakened, SpawnManager.Instance!.UnitsCount));
    }

    /// <summary>Also if he ends it with a gun in hand that he owns and doesn't carry at home. There he held his knife.</summary>
    [Fact]
    public void In_a_run_he_has_its_weapons_and_afterwards_his_own()
    {
        var weaker = Own("Service_Pistol");
        SkinManager.Instance!.SetDefaultSkin(weaker.itemID);
        WeaponItemsManager.Instance!.SetDailyWeapon(Own("Heavy_Pistol").itemID);
        WeaponItemsManager.Instance.SelectSlot(5);
        _world.Run(0.5f);
        var before = $"{Bar} {Held}";
        _world.Player.SetArmor(30);
        Begin();
        Assert.Equal(0, TasksOfHome.Alpha);
        var weapon = Carried;
        Assert.Equal((1, 0), (weapon.Level, Inventory.Instance!.GetItemByItemID(Medkit)!.GetCount()));
        Inventory.Instance.AddItemCount(Medkit, 2);
        var loaded = weapon.AmmoInMag;
        _world.Device.Press(Key.MouseLeft);
        _world.Run(1);
        _world.Device.Release(Key.MouseLeft);
        Assert.True(weapon.AmmoInMag < loaded);
        RoguelikeManager.SetWeapon(weaker, [], 0);
        var counted = AmmoCountView.Instance!.ammoText.Content;
        _world.Player.ApplyDamage(1000, DamageType.ImmediateDeath);
        _world.Run(0.1f);
        Assert.Equal(counted, AmmoCountView.Instance.ammoText.Content); // and not the number of home, while it fades
        _world.RunUntil(static () => GameplayManager.IsPlayerOnBase() && !LocationLoadManager.IsLoading, atMost: 20);
        _world.Run(0.5f);
        Assert.All(GameObject.FindAll<HudCurtain>().OfType<HudCurtain>().Where(static curtain => curtain is not (SceneCurtain or FilmCurtain)), static curtain => Assert.Equal(0, curtain.group.Alpha)); // he still lies
        _world.Run(2.5f);
        Assert.Equal((before, 1, 30), ($"{Bar} {Held}", TasksOfHome.Alpha, Saved.Armor));
        Assert.False(RoguelikeManager.IsRoguelikeNow || RoguelikeManager.ContinueGame);
    }

    [Fact]
    public void Who_dies_between_two_waves_is_left_in_peace()
    {
        Begin();
        _world.RunUntil(static () => Fight.isWaveActive, atMost: 8);
        SpawnManager.Instance!.KillAll();
        _world.Run(0.5f);
        _world.Player.ApplyDamage(1000, DamageType.ImmediateDeath);
        _world.Run(3);
        Assert.Equal((false, 0), (Fight.isWaveActive, SpawnManager.Instance.UnitsCount));
    }

    /// <summary>He falls into the ring that leads on.</summary>
    [Fact]
    public void A_window_that_opens_as_he_dies_stays_in_the_run()
    {
        Begin();
        _world.Player.ApplyDamage(1000, DamageType.ImmediateDeath);
        _world.Run(0.2f);
        UIManager.SelectionBonusWindow();
        _world.RunUntil(() => GameplayManager.IsPlayerOnBase() && !_world.Loader.IsBusy, atMost: 30);
        _world.Run(1);
        Assert.Equal((false, 1), (UIManager.IsActiveWindow("SelectionBonusWindow"), Time.Scale));
    }

    /// <summary>Elsewhere they pay more money, and no kill of a run pays any.</summary>
    [Fact]
    public void Who_glitters_leaves_coins()
    {
        Begin();
        _world.RunUntil(static () => Unit.all.Exists(static unit => unit.unitState.active), atMost: 8);
        var rich = Unit.all.Find(static unit => unit.unitState.active)!;
        rich.skillsController.AddAdditionalSkill(rich.unitCommonData.unitSkillList, "BOUNTY.skill");
        SpawnManager.Instance!.KillAll();
        Assert.Equal(3, GameObject.FindAll<RoguelikeLoot>().OfType<RoguelikeLoot>().Count(static thing => thing.IsActive));
    }

    /// <summary>In the race, too, a place that is won again counts once.</summary>
    [Fact]
    public void The_program_ends_and_the_run_goes_on_at_the_entry_of_its_place()
    {
        _world.RunUntil(static () => TournamentManager.IsActive, atMost: 8);
        TournamentManager.StartRace(freeRace: true);
        Begin();
        Win();
        RoguelikeManager.BonusData.GetBonus<HealthMaxIncreaseBonus>()!.AddBonus();
        MoveOn();
        Carried.UpgradeLeve();
        Saved.Portals += 2;
        RoguelikeManager.SaveProgress();
        var before = Describe();
        Win();
        var next = (Place.HealthMultiplier, Place.LocationData.location!.name);
        Restart();
        Assert.True(RoguelikeManager.ContinueGame);
        Begin();
        Assert.Equal(before, Describe());
        Assert.Equal(1, TournamentManager.Race!.PlayerScore);
        Win();
        Assert.Equal(next, (Place.HealthMultiplier, Place.LocationData.location!.name));

        static string Describe() =>
            $"{Place.Number} {Place.LocationData.location!.levelName} {string.Join(' ', Place.MissionWaves)} {Place.Score} {PlayerHealthController.Instance!.MaxHP} {RoguelikeManager.Items.ToJson()} {Saved.Money} {Saved.Portals}";
    }

    /// <summary>He heals himself in the camp, has a weapon raised there, which keeps the run, and stops for today.</summary>
    [Fact]
    public void What_a_medkit_has_healed_is_kept_with_the_medkits()
    {
        Begin();
        Inventory.Instance!.AddItemCount(Medkit, 2);
        _world.Player.SetHealth(19.6f); // he reads 20
        Inventory.Instance.GetItemByItemID(Medkit)!.UseItem();
        RoguelikeManager.SaveProgress();
        Preferences.Write();
        var before = Describe();
        Restart();
        Begin();
        Assert.Equal(("70 1", "70 1"), (before, Describe()));

        string Describe() => $"{MathF.Ceiling(_world.Player.HP.Health)} {Inventory.Instance!.GetItemByItemID(Medkit)!.GetCount()}";
    }

    /// <summary>Without a word, as when the power fails.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Who_loses_his_power_has_what_he_had_when_he_won(bool isOnHisWay)
    {
        Begin();
        var health = _world.Player.HP.Health;
        Win();
        _world.Player.SetHealth(5);
        if (isOnHisWay)
            RoguelikeManager.NextLocation();
        Preferences.Write();
        Restart();
        Begin();
        Assert.Equal((1, true, health), (Place.Number, Place.IsPerkDue, _world.Player.HP.Health));
    }

    /// <summary>A fight begins anew, and who has won nothing in it might believe all that he had won before lost. In a won place he loses nothing, nor in a camp.</summary>
    [Fact]
    public void Who_leaves_for_the_menu_hears_where_his_run_goes_on()
    {
        Begin();
        Win();
        Assert.Equal(MultiLanguages.ROGUELIKE_LEAVE_WON, LeaveForMenu(isSure: false));
        MoveOn();
        Assert.Equal(MultiLanguages.ROGUELIKE_LEAVE, LeaveForMenu(isSure: false));
        while (Fight is not RoguelikeBaseMission)
        {
            RoguelikeManager.GenerateNextMission();
            MoveOn();
        }
        Assert.Equal(MultiLanguages.ROGUELIKE_LEAVE_CAMP, LeaveForMenu(isSure: true));
        _world.RunUntil(() => _world.Host.Scenes.Active.Name == "MenuScene", atMost: 10);
    }

    /// <summary>He leaves after each of the three fights before the camp, and again from the next place. Each time he goes on behind the ring with all that he had,
    /// and chooses one perk there, whenever the program ends. Once he has fallen he is paid once, and sees that the race goes on without him.</summary>
    [Theory]
    [InlineData(true, false)]
    [InlineData(true, true)]
    [InlineData(false, true)]
    public void What_is_won_stays_won_for_who_leaves(bool byMenu, bool endsProgram)
    {
        _world.RunUntil(static () => TournamentManager.IsActive, atMost: 8);
        TournamentManager.StartTournament();
        TournamentManager.StartRace(freeRace: true);
        var money = Saved.Money;
        Begin();
        for (var won = 1; won <= 3; won++)
        {
            Win();
            _world.Game.AddBattleMoney(7); // he finds more while the rings are open
            var before = Describe();
            Assert.Equal(won, TournamentManager.Race!.PlayerScore);
            ComeBack();
            Assert.Equal(before, Describe());
            Restart(); // he hasn't chosen yet
            Begin();
            _world.Run(1.5f);
            _world.Device.Press(Key.Escape);
            _world.Run(0.5f);
            _world.Device.Release(Key.Escape);
            AbstractBonus perk = Fight is RoguelikeBaseMission ? Resources.Asset<MoneyBonus>("CoinSupply")! : RoguelikeManager.BonusData.GetBonus<HealthMaxIncreaseBonus>()!;
            GameObject.FindFirst<SelectionBonusWindow>()!.Choose(perk, onlyClose: true);
            _world.Run(0.5f);
            var chosen = Describe();
            Assert.NotEqual(before, chosen);
            if (Fight is RoguelikeBaseMission)
                Assert.Equal(Saved.RoguelikeData.RCoin + _world.Game.levelResultData.battleRCoinEarned, SharedPurse.Coins);
            _world.Game.AddBattleMoney(1000); // nothing is won here yet
            ComeBack();
            Assert.Equal((chosen, null), (Describe(), GameObject.FindFirst<SelectionBonusWindow>()));
        }
        Assert.IsType<RoguelikeBaseMission>(Fight);
        var score = Place.Score;
        _world.Player.ApplyDamage(1000, DamageType.ImmediateDeath);
        _world.RunUntil(() => GameplayManager.IsPlayerOnBase() && !_world.Loader.IsBusy, atMost: 30);
        _world.Run(3);
        GameObject.FindFirst<ResultWindow>()!.claimButton.Click();
        _world.Run(0.5f);
        Assert.Equal((money + 100 + 150 + 200 + 3 * 7, score), (Saved.Money, TournamentManager.Tournament!.PlayerScore));
        Assert.Equal((true, 0), (GameObject.FindFirst<RaceRoguelikeWindow>()!.gamePanel.IsActive, TournamentManager.Race!.PlayerScore));

        void ComeBack()
        {
            if (byMenu)
                LeaveForMenu(isSure: true);
            else
                CloseProgram();
            if (byMenu && endsProgram)
                Restart();
            else if (byMenu)
            {
                _world.RunUntil(() => _world.Host.Scenes.Active.Name == "MenuScene", atMost: 10);
                _world.Run(1);
                LoadingScene.Instance!.LoadScene("GameScene", needAd: false);
                _world.RunUntil(static () => GameplayManager.Instance.OrNone()?.mission.OrNone() is BaseMission, atMost: 20);
                _world.Run(1);
            }
            Begin();
            _world.Run(1.5f);
        }

        string Describe() => $"{Place.Number} {Place.LocationData.location!.levelName} {Place.Score} {Place.Killed} {_world.Game.levelResultData.battleMoneyEarned} "
            + $"{_world.Game.levelResultData.battleRCoinEarned} {_world.Game.levelResultData.battleWavesPassed} {TournamentManager.Race!.PlayerScore} {PlayerHealthController.Instance!.MaxHP} {RoguelikeManager.Items.ToJson()}";
    }

    /// <summary>He leaves a run by the main menu. What he had in it comes on top of what he is paid there, also if the program ends meanwhile.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void What_he_is_paid_in_the_menu_while_a_run_waits_is_his_at_home(bool endsProgram)
    {
        Begin();
        Saved.Portals += 2;
        RoguelikeManager.SaveProgress();
        var (money, coins, portals) = (Saved.Money, Saved.RoguelikeData.RCoin, Saved.Portals);
        LeaveForMenu(isSure: true);
        Assert.InRange(Time.Scale, 0, 0.01f); // or he could still be killed behind the loading picture, and the run be over
        _world.RunUntil(static () => GameObject.FindFirst<MainMenuWindow>()?.adMoneyButton.OrNone()?.GameObject.IsActive == true, atMost: 20);
        GameObject.FindFirst<PersonalDataUsageDialog>()?.acceptButton.Click();
        _world.Run(0.5f);
        GameObject.FindFirst<MainMenuWindow>()!.adMoneyButton!.Click();
        _world.Run(0.5f);
        Saved.RoguelikeData.RCoin += 5;
        Saved.Portals++;
        _ = PlayerDataManager.SaveAtOnce();
        _world.Run(0.5f);
        if (endsProgram)
            Restart();
        else
            LoadingScene.Instance!.LoadScene("GameScene", needAd: false);
        _world.RunUntil(static () => GameplayManager.Instance.OrNone()?.mission.OrNone() is BaseMission, atMost: 20);
        _world.Run(0.5f);
        Assert.Equal((money + 300, coins + 5, portals + 1), (Saved.Money, Saved.RoguelikeData.RCoin, Saved.Portals));
    }

    /// <summary>Seconds after his death; then the program starts again.</summary>
    [Theory]
    [InlineData(0.05f)]
    [InlineData(3)]
    [InlineData(9)]
    public void Whoever_dies_is_paid_once_whenever_the_program_ends(float seconds)
    {
        var (money, bar) = (Saved.Money, Bar);
        Begin();
        Win();
        var won = _world.Game.levelResultData.battleMoneyEarned;
        _world.Player.ApplyDamage(1000, DamageType.ImmediateDeath);
        _world.Run(seconds);
        for (var start = 0; start < 2; start++)
        {
            Restart();
            _world.Run(3);
            Assert.Equal((money + won, bar, false), (Saved.Money, Bar, RoguelikeManager.ContinueGame));
        }
    }

    /// <summary>The fight waits for his answer. He may have been struck in the moment in which he was asked.</summary>
    [Theory]
    [InlineData(0.5f)]
    [InlineData(3)]
    public void Who_dies_under_the_question_whether_he_ends_the_run_keeps_what_it_brought(float seconds)
    {
        var money = Saved.Money;
        Begin();
        Win();
        var won = _world.Game.levelResultData.battleMoneyEarned;
        WalkInto<LoadLevelTrigger>();
        var question = (PopupWindow)UIManager.GetActiveWindow("PopupWindow")!;
        UIManager.NoInternetAlert()!.Close(); // what comes and goes above it changes nothing
        _world.Run(0.1f);
        Assert.InRange(Time.Scale, 0, 0.01f);
        _world.Player.ApplyDamage(1000, DamageType.ImmediateDeath);
        _world.Run(seconds);
        question.yesButton.Click();
        _world.RunUntil(() => GameplayManager.IsPlayerOnBase() && !_world.Loader.IsBusy, atMost: 30);
        _world.Run(3);
        GameObject.FindFirst<ResultWindow>()!.claimButton.Click();
        _world.Run(0.5f);
        Assert.Equal((money + won, 1), (Saved.Money, Time.Scale));
    }

    /// <summary>Or a guard of the place who was woken could kill him behind the window.</summary>
    [Fact]
    public void The_fight_stands_still_and_the_race_goes_on_while_he_looks_at_it()
    {
        TournamentManager.StartRace(freeRace: true);
        Begin();
        Win();
        TournamentManager.Race!.Data.updateScoreBotsMinutes = 0.01f;
        var rivals = Rivals();
        GameGUIManager.Instance!.raceTimer.button.Click();
        _world.Run(0.1f);
        var start = Way();
        _world.Run(1);
        Assert.InRange(Time.Scale, 0, 0.01f);
        Assert.InRange(Way() - start, 20, 1000);
        Assert.True(Rivals() > rivals);
        GameObject.FindFirst<RaceRoguelikeWindow>()!.closeButton.Click();
        _world.Run(1);
        Assert.Equal((0, 1), (AbstractDialog.all.Count, Time.Scale));

        static int Rivals() => TournamentManager.Race!.GetLeaderBoardList().Where(static entry => !entry.IsPlayer).Sum(static entry => entry.Score);
        static float Way() => GameObject.FindAll<PlayerRaceView>().Sum(static lane => ((PlayerRaceView)lane).car.Rect.AnchoredPosition.X);
    }

    [Fact]
    public void The_plate_of_the_race_knows_his_new_place_and_stays_in_the_run()
    {
        TournamentManager.StartRace(freeRace: true);
        Begin();
        var race = TournamentManager.Race!;
        while (race.GetPlayerPlace() == 0)
            race.CalculateLeaderBoard(0);
        Win();
        var plate = GameGUIManager.Instance!.raceTimer;
        Assert.Equal((0, "1", true), (race.GetPlayerPlace(), plate.racePlace.Content, plate.isShowingNow));
        RoguelikeManager.GoHome();
        Assert.False(plate.isShowingNow);
        _world.Arrive();
        Assert.False(GameGUIManager.Instance.raceTimer.isShowingNow);
    }

    [Fact]
    public void Who_leaves_before_the_first_wave_hears_nothing_of_it_at_home()
    {
        Begin();
        HudMessages.ShowBattleStartNotification();
        HudMessages.ShowWaveStartedNotification();
        _world.Run(0.1f);
        RoguelikeManager.GoHome();
        _world.Arrive();
        Assert.DoesNotContain(MessageViewManager.Instance!.notifications, static view => view.type is GameMessageType.BattleStart or GameMessageType.FreeModeWaveStarted);
    }

    /// <summary>The button with which he jumps also answers "yes".</summary>
    [Fact]
    public void Who_jumps_into_the_ring_that_leads_home_has_answered_nothing()
    {
        Begin();
        Win();
        _world.Player.Transform.Position = GameObject.FindFirst<LoadLevelTrigger>()!.Transform.Position;
        _world.RunUntil(static () => UIManager.IsActiveWindow("PopupWindow"), atMost: 1);
        Jump();
        Assert.True(RoguelikeManager.IsRoguelikeNow);
        _world.Run(0.5f);
        Jump();
        Assert.False(RoguelikeManager.IsRoguelikeNow);

        void Jump()
        {
            _world.Device.Press(Key.PadA);
            _world.Run(0.05f);
            _world.Device.Release(Key.PadA);
            _world.Run(0.05f);
        }
    }

    [Theory]
    [InlineData(0, "SelectionBonusWindow")]
    [InlineData(1.2f, "SelectionBonusWindow")]
    [InlineData(0, "PopupWindow")]
    [InlineData(1.2f, "PopupWindow")]
    public void Both_rings_ask_also_who_comes_from_behind(float aside, string window)
    {
        Begin();
        Win();
        Component way = window == "PopupWindow" ? GameObject.FindFirst<LoadLevelTrigger>()! : GameObject.FindFirst<LoadLevelRoguelikeTrigger>()!;
        var ring = way.Transform;
        var back = Quaternion.CreateFromAxisAngle(Vector3.UnitY, MathF.PI) * ring.Rotation;
        _world.Player.Transform.Place(ring.Position + ring.Forward * 2 + ring.Right * aside - Vector3.UnitY * 0.4f, back);
        _world.Run(0.2f);
        _world.Device.Press(Key.W);
        _world.Run(1.5f);
        Assert.True(UIManager.IsActiveWindow(window), $"{ring.InversePoint(_world.Player.Transform.Position)}");
    }

    [Fact]
    public void The_ring_offers_three_perks_and_the_first_press_counts()
    {
        Begin();
        Win();
        var next = Place;
        WalkInto<LoadLevelRoguelikeTrigger>();
        var window = GameObject.FindFirst<SelectionBonusWindow>()!;
        var offer = window.bonusesUI.Select(static card => card.Bonus).ToArray();
        _world.Device.Press(Key.Escape);
        _world.Run(0.5f);
        _world.Device.Release(Key.Escape);
        _world.Player.Transform.Position = _world.Game.currentPosition!.Position;
        _world.Run(0.2f);
        WalkInto<LoadLevelRoguelikeTrigger>();
        _world.Device.Press(Key.Escape);
        GameObject.FindFirst<LoadLevelRoguelikeTrigger>()!.Transform.Rotation = _world.Player.Transform.Rotation;
        _world.Run(1);
        Assert.Equal((null, true), (GameObject.FindFirst<SelectionBonusWindow>(), GameGUIManager.Instance!.takeItemButton.view!.isShowingNow));
        _world.Device.Press(Key.W); // he stands in it still: a step ahead is enough, or the key that he sees
        _world.Run(0.5f);
        _world.Device.Release(Key.W);
        window = GameObject.FindFirst<SelectionBonusWindow>()!;
        Assert.Equal(offer, window.bonusesUI.Select(static card => card.Bonus));
        _world.Run(0.5f);
        window.adButton.Click();
        Assert.Empty(offer.Intersect(window.bonusesUI.Select(static card => card.Bonus)));
        var held = RoguelikeManager.Abilities.Count;
        window.bonusesUI[1].buttonSelect.Click();
        window.bonusesUI[2].buttonSelect.Click();
        window.returnBase.Click();
        _world.Arrive();
        Assert.Equal((held + 1, true, next), (RoguelikeManager.Abilities.Count, RoguelikeManager.IsRoguelikeNow, Place));
    }

    /// <summary>One button serves both: a weapon at his feet was lit, and its key opened the perks. Once he had looked past one, the ring had no button.</summary>
    [Theory]
    [InlineData(1)]
    [InlineData(1.8f)]
    public void In_a_ring_the_button_is_the_ring_s_and_beside_it_that_of_the_weapon_there(float away)
    {
        Begin();
        Win();
        var ring = GameObject.FindFirst<LoadLevelRoguelikeTrigger>()!.Transform;
        var (here, outside) = (ring.Position - ring.Forward * 0.2f, ring.Position - ring.Forward * (away + 1.3f));
        var found = (WeaponRoguelikeLootObject)PoolManager.Spawn(RoguelikeManager.WeaponRoguelikeSetting.weaponLootPrefabName, ring.Position - ring.Forward * away - Vector3.UnitY * 1.2f, Quaternion.Identity)!;
        found.InitDefaultWeapon(Resources.Asset<WeaponItemData>("Heavy_Pistol")!);
        found.SetMagnet(false);
        foreach (var (place, window) in new[] { (outside, "SelectionWeaponWindow"), (here, "SelectionBonusWindow"), (outside, "SelectionWeaponWindow") })
        {
            _world.Player.Transform.Position = place;
            _world.Run(0.5f);
            UIManager.Topmost.OrNone()?.Close(); // the ring asks by itself first
            foreach (var seen in new[] { ring.Position + ring.Forward * 5, found.Transform.Position, place == here ? ring.Position + ring.Forward * 5 : found.Transform.Position })
            {
                FP_CameraLook.Instance!.Face(seen);
                _world.Run(0.5f);
            }
            Assert.True(GameGUIManager.Instance!.showTakeItemButton);
            GameGUIManager.Instance.takeItemButton.button.onClick.Raise();
            _world.Run(0.6f);
            Assert.Equal(window, UIManager.Topmost?.windowTag);
            UIManager.Topmost!.Close();
            _world.Run(0.5f);
        }
    }

    /// <summary>By then he has been taught all about rings, or none would let him through.</summary>
    [Fact]
    public void The_script_of_the_first_run_names_a_perk_for_its_place()
    {
        Saved.Tutorial.RoguelikeTutorialPortalsCompleted = false;
        Begin();
        Win();
        _world.RunUntil(static () => TutorialManager.IsRoguelikeTutorialCompleted, atMost: 30);
        Assert.Contains(RoguelikeManager.BonusData.GetBonus<FieryAuraBonus>(), RoguelikeManager.GetBonuses(reset: false));
    }

    /// <summary>The film played under it, and its signs showed through. No picture of the place flashes up between the two films.</summary>
    [Fact]
    public void Who_looks_up_his_perks_sees_the_films_of_the_rings_afterwards()
    {
        Saved.Tutorial.RoguelikeTutorialPortalsCompleted = false;
        Begin();
        Win();
        _world.RunUntil(static () => TutorialManager.Instance!.IsActiveNow<RoguelikeTutorial_Portals>(), atMost: 10);
        UIManager.SkillsRoguelikeWindow("PAUSE");
        _world.Run(1);
        Assert.False(AbstractCutsceneController.isCutsceneNow);
        _world.Device.Press(Key.Escape);
        _world.Run(1);
        Assert.True(AbstractCutsceneController.isCutsceneNow);
        _world.RunUntil(static () => !AbstractCutsceneController.isCutsceneNow, atMost: 10);
        _world.Host.Frame();
        Assert.True(AbstractCutsceneController.isCutsceneNow);
    }

    /// <summary>For who has bought it. It doesn't lie down upon a window that he has opened meanwhile, and a shot that he still fires isn't an answer.</summary>
    [Fact]
    public void A_run_begins_with_the_choice_of_an_ultimate()
    {
        const int Ultimate = 20;
        Saved.RoguelikeData.Pumping.SetLevel(Ultimate, 1);
        Begin();
        _world.Run(2);
        UIManager.SkillsRoguelikeWindow("PAUSE");
        _world.Run(5);
        Assert.Null(GameObject.FindFirst<SelectionBonusWindow>());
        _world.Device.Press(Key.Escape);
        _world.Run(0.5f);
        var (window, place) = (GameObject.FindFirst<SelectionBonusWindow>()!, Place);
        Assert.All(window.bonusesUI, static card => Assert.IsAssignableFrom<AbstractUltimateBonus>(card.Bonus));
        window.returnBase.Click();
        _world.Run(0.5f);
        window.bonusesUI[0].buttonSelect.Click();
        _world.Run(2.5f);
        Assert.Equal((true, true, place), (RoguelikeManager.Abilities.Contains<AbstractUltimateBonus>(), Fight.isWaveActive, Place));
    }

    [Fact]
    public void Who_looks_up_without_a_mouse_goes_on_with_the_run()
    {
        Begin();
        _world.RunUntil(static () => Fight.isWaveActive, atMost: 20);
        _world.Device.Press(Key.I);
        _world.Run(0.5f);
        _world.Device.Release(Key.I);
        _world.Run(0.1f);
        Assert.Empty(AbstractDialog.all);
        for (var presses = 1; presses <= 4; presses++)
        {
            _world.Device.Press(Key.V);
            _world.Run(0.1f);
            _world.Device.Release(Key.V);
            _world.Run(0.9f);
            Assert.Equal(presses % 2, AbstractDialog.all.OfType<SkillsRoguelikeWindow>().Count());
        }
    }

    /// <summary>He came from a boss with next to nothing, and there was no way to get better.</summary>
    [Fact]
    public void Who_rests_in_the_camp_goes_on_as_good_as_new()
    {
        Begin();
        while (Fight is not RoguelikeBaseMission)
        {
            RoguelikeManager.GenerateNextMission();
            MoveOn();
        }
        PlayerHealthController.Instance!.SetHealth(2);
        RoguelikeManager.SaveProgress();
        _world.Run(30);
        AssertWell();
        Preferences.Write();
        Restart();
        Begin();
        AssertWell(); // nothing that he does in a camp is lost
        MoveOn();
        AssertWell();

        static void AssertWell() => Assert.Equal(PlayerHealthController.Instance!.MaxHP, PlayerHealthController.Instance.HP.Health);
    }

    /// <summary>He has paid for it with his health, and is told that his run will go on from here.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_weapon_that_he_takes_in_the_camp_stays_in_his_hands(bool byMenu)
    {
        Own("Carbine");
        Own("Pump_Shotgun");
        Begin();
        while (Fight is not RoguelikeBaseMission)
        {
            RoguelikeManager.GenerateNextMission();
            if (RoguelikeManager.CurrentLocationIsBase)
                Resources.Asset<EquivalentExchangeBonus>("Exchange")!.AddBonus();
            MoveOn();
        }
        AbstractWeaponLootObject.Weapons[0].ClickButtonUse();
        _world.Run(0.6f);
        GameObject.FindFirst<SelectionWeaponWindow>().OrNone()?.theirsTakeButton.Click();
        _world.Run(0.5f);
        var hands = RoguelikeManager.Items.ToJson();
        if (byMenu)
            LeaveForMenu(isSure: true);
        Preferences.Write();
        Restart();
        Begin();
        Assert.Equal(hands, RoguelikeManager.Items.ToJson());
    }

    /// <summary>Weapons at the one, coins for the run's money at the other.</summary>
    [Fact]
    public void In_the_camp_two_counters_serve()
    {
        Begin();
        while (Fight is not RoguelikeBaseMission)
        {
            RoguelikeManager.GenerateNextMission();
            MoveOn();
        }
        Assert.Equal(
            (nameof(MiniWeaponShopWindow), nameof(MiniBankWindow)),
            (Serve<MiniArsenalTrigger>(), Serve<MiniBankTrigger>()));

        string Serve<T>() where T : AbstractZoneTrigger
        {
            WalkInto<T>();
            _world.Device.Press(Key.E);
            _world.Run(0.1f);
            _world.Device.Release(Key.E);
            _world.Run(0.5f);
            var window = AbstractDialog.all.Single();
            UIManager.CloseWindow(window.windowTag);
            _world.Run(0.5f);
            return window.windowTag;
        }
    }

    /// <summary>A weapon comes into each run with the effects that were redeemed in an earlier one.</summary>
    [Fact]
    public void Effects_that_are_his_for_good_arent_sold_to_him_again()
    {
        var gun = Saved.Items.GetItemFromSlot(1);
        var perks = new AbstractAbilities();
        perks.Add(RoguelikeManager.BonusData.GetWeaponBonus<DamageIncreaseBonus>()!);
        Saved.AbilityWeapons.Add(new AbilityWeaponSave(gun, perks));
        Begin();
        while (Fight is not RoguelikeBaseMission)
        {
            RoguelikeManager.GenerateNextMission();
            MoveOn();
        }
        var counter = (MiniWeaponShopWindow)UIManager.MiniWeaponShopWindow()!;
        _world.Run(0.5f);
        var card = counter.currentItems.Cast<WeaponWithAttributeShopViewItem>().Single(card => card.Weapon!.ID == gun);
        Assert.Equal((true, false, true), (card.IsSelected, counter.CanRedeemSelectedItem, card.redeemCheckItem.IsActive));
        card.Weapon!.Ability.Add(RoguelikeManager.BonusData.GetWeaponBonus<AntiBossBonus>()!);
        Assert.True(counter.CanRedeemSelectedItem);

        SharedPurse.Add(100);
        counter.redeemForRCoinButton.button.Click();
        _world.Run(0.5f);
        var question = GameObject.FindFirst<SelectionWeaponWindow>()!;
        Assert.Equal(["Redeem 2", "Purchased 1"], [TitleOf(question.theirsTitle, question.theirs), TitleOf(question.oursTitle, question.ours)]);

        static string TitleOf(LocalizationText title, SelectWeaponUI weapon) => $"{title.GetComponent<Text>()!.Content} {weapon.Abilities.Count}";
    }

    [Fact]
    public void Who_runs_past_the_counter_of_his_lesson_is_led_to_it_again()
    {
        Begin();
        while (Fight is not RoguelikeBaseMission)
        {
            RoguelikeManager.GenerateNextMission();
            MoveOn();
        }
        Saved.Tutorial.RoguelikeMinibaseTutorialCompleted = false;
        var lessons = TutorialManager.Instance!;
        lessons.StartTutorial<RoguelikeTutorial_MinibaseWeaponShop>();
        lessons.NextStage<RoguelikeTutorial_MinibaseWeaponShop>(RoguelikeTutorial_MinibaseWeaponShop.Stage.Film);
        lessons.NextStage<RoguelikeTutorial_MinibaseWeaponShop>(RoguelikeTutorial_MinibaseWeaponShop.Stage.Talk);
        WalkInto<MiniArsenalTrigger>();
        Assert.Equal(RoguelikeTutorial_MinibaseWeaponShop.Stage.OpenShop, lessons.GetCurrentStage<RoguelikeTutorial_MinibaseWeaponShop>());
        WalkInto<MiniBankTrigger>();
        _world.Run(1);
        Assert.Equal((RoguelikeTutorial_MinibaseWeaponShop.Stage.WayToCounter, true), (lessons.GetCurrentStage<RoguelikeTutorial_MinibaseWeaponShop>(), FP_Controller.Instance!.canControl));
    }

    /// <summary>The first three places favour rifles, the next ones shotguns; nobody finds what he hasn't bought.</summary>
    [Fact]
    public void The_counter_of_the_camp_shows_what_may_be_found_behind_it()
    {
        foreach (var owned in new[] { "Carbine", "Pump_Shotgun" })
            Saved.Items.SetItemPurchased(Resources.Asset<WeaponItemData>(owned)!.itemID, true);
        Begin();
        while (Fight is not RoguelikeBaseMission)
        {
            RoguelikeManager.GenerateNextMission();
            MoveOn();
        }
        var counter = (MiniWeaponShopWindow)UIManager.MiniWeaponShopWindow()!;
        _world.Run(0.5f);
        counter.LoadItems(MiniArsenalCategory.Weapons);
        var shown = counter.currentItems.Select(static card => card.currentItemData).ToArray();
        Assert.Equal("Pump_Shotgun", shown[0].name);
        Assert.Contains("Carbine", shown.Select(static weapon => weapon.name));
        Assert.All(shown, static weapon => Assert.Contains(weapon.itemID, RoguelikeManager.GetAvailableWeapons()));
    }

    /// <summary>At home each shop has the button of the board.</summary>
    [Fact]
    public void Who_runs_past_the_board_of_perks_is_led_to_it_again()
    {
        Saved.Tutorial.RoguelikePerksTutorialCompleted = false;
        var lessons = TutorialManager.Instance!;
        lessons.StartTutorial<RoguelikeTutorial_Perks>();
        _world.Run(0.1f);
        lessons.NextStage<RoguelikeTutorial_Perks>(RoguelikeTutorial_Perks.Stage.Talk);
        WalkInto<PumpingTrigger>();
        Assert.Equal(RoguelikeTutorial_Perks.Stage.OpenHall, lessons.GetCurrentStage<RoguelikeTutorial_Perks>());
        WalkInto<WeaponShopTrigger>();
        _world.Run(1);
        Assert.Equal((RoguelikeTutorial_Perks.Stage.WayToBoard, true), (lessons.GetCurrentStage<RoguelikeTutorial_Perks>(), FP_Controller.Instance!.canControl));
    }

    /// <summary>Also after one of an older kind has come back to him, and after a new start.</summary>
    [Fact]
    public void Grenades_add_up_and_the_best_that_are_left_follow_the_last_one()
    {
        Begin();
        Give("Round_Hand_Grenade", 1);
        Give("Stick_Hand_Grenade", 1);
        Give("Oval_Hand_Grenade", 2);
        Give("Oval_Hand_Grenade", 1);
        Assert.Equal("Oval_Hand_Grenade 3", Grenades);
        Give("Stick_Hand_Grenade", 1);
        Assert.Equal("Stick_Hand_Grenade 2", Grenades);
        Assert.Equal(4, RoguelikeManager.CountOtherGrenades(InSlot.weaponData));
        WeaponItemsManager.Instance!.SelectSlot(Items.SharedSlot);
        _world.Run(0.5f);
        Assert.Equal("1/5", AmmoCountView.Instance!.ammoText.Content);
        ThrowAll();
        Assert.Equal("Oval_Hand_Grenade 3", Grenades);
        ThrowAll();
        Assert.Equal("Round_Hand_Grenade 1", Grenades);
        RoguelikeManager.SaveProgress();
        Preferences.Write();
        Restart();
        Begin();
        Assert.Equal("Round_Hand_Grenade 1", Grenades);

        void Give(string kind, int count)
        {
            RoguelikeManager.SetGrenade(Resources.Asset<WeaponItemData>(kind)!, count);
            _world.Run(0.2f);
        }

        void ThrowAll()
        {
            var thrown = InSlot.weaponData;
            (InSlot.currentAmmoInMag, InSlot.currentAmmoInPack) = (0, 0);
            RoguelikeManager.TakeOtherGrenade(thrown);
            _world.Run(0.2f);
        }
    }

    [Theory]
    [InlineData("Nowhere")]
    [InlineData("")]
    public void A_next_place_that_isnt_there_ends_the_run_at_home(string sceneName)
    {
        var bar = Bar;
        Begin();
        Win();
        Place.LocationData.location!.sceneName = sceneName;
        MoveOn();
        Assert.NotEmpty(Log.Entries);
        Assert.True(GameplayManager.IsPlayerOnBase());
        Assert.Equal((false, bar, LocationGroupType.Classic), (RoguelikeManager.IsRoguelikeNow, Bar, LocationManager.Instance!.currentLocationGroupType));
        Assert.Equal(100, GameObject.FindFirst<ResultWindow>() is null ? 0 : _world.Game.levelResultData.battleMoneyEarned);
    }

    [Fact]
    public void Who_doesnt_go_on_with_his_run_keeps_its_points()
    {
        Begin();
        Win();
        MoveOn();
        var score = RoguelikeManager.Mission!.Score;
        Preferences.Write();
        Restart();
        RoguelikeManager.ShowResultResetProgress(null);
        Assert.Equal((true, score), (score > 0, Saved.RoguelikeData.Record));
        _world.Run(0.5f);
        Restart(); // before he has claimed anything
        Assert.Equal(score, Saved.RoguelikeData.Record);
    }

    /// <summary>What is broken in the store, and whether the run can go on.</summary>
    [Theory]
    [InlineData("RoguelikeItems", "nonsense", false)]
    [InlineData("RoguelikeMission", "{\"locationData\":{\"locationID\":77,\"locationGroupType\":3}}", true)]
    public void A_run_that_cant_go_on_still_pays(string key, string text, bool asks)
    {
        var money = Saved.Money;
        Begin();
        Win();
        var won = _world.Game.levelResultData.battleMoneyEarned;
        MoveOn();
        PlayerLocalDataController.Instance.CounterLessonStage.Value++;
        Preferences.Set(key, text);
        Preferences.Write();
        Restart();
        if (asks)
        {
            Assert.False(RoguelikeManager.CanContinue);
            Assert.True(RoguelikeManager.ShowResultResetProgress(null));
            _world.Run(4);
            GameObject.FindFirst<ResultWindow>()!.claimButton.Click();
        }
        _world.Run(0.5f);
        Assert.Equal((money + won, false), (Saved.Money, RoguelikeManager.ContinueGame));
        Assert.Equal(RoguelikeTutorial_MinibaseWeaponShop.Stage.Explain, PlayerLocalDataController.Instance.CounterLessonStage.Value); // the next run teaches anew
    }

    /// <summary>What a deleted player has earned belongs to nobody, and his run doesn't go on. A second press comes while the hub loads.</summary>
    [Fact]
    public void Beginning_anew_ends_the_run()
    {
        Begin();
        _world.Game.AddBattleMoney(5000);
        RoguelikeManager.SaveProgress();
        for (var press = 0; press < 2; press++)
        {
            PlayerDataManager.ResetSaving(removeOnServer: false);
            _world.Run(0.5f);
        }
        _world.RunUntil(static () => PlayerDataManager.IsInitialize && GameplayManager.IsPlayerOnBase(), atMost: 10);
        for (var start = 0; start < 2; start++, Restart())
            Assert.Equal((500, false, false), (Saved.Money, RoguelikeManager.ContinueGame, RoguelikeManager.IsRoguelikeNow));
    }

    private static WeaponItemData Own(string name)
    {
        var weapon = Resources.Asset<WeaponItemData>(name)!;
        Inventory.Instance!.AddItem(weapon);
        return weapon;
    }

    /// <summary>The record isn't written during a run, and the program ends before it is over.</summary>
    [Theory]
    [InlineData(false, AuthorizationManager.AuthorizationType.Google)]
    [InlineData(true, AuthorizationManager.AuthorizationType.Guest)]
    public void Who_gets_a_name_or_leaves_his_account_in_a_run_has_done_so(bool leaves, AuthorizationManager.AuthorizationType type)
    {
        Saved.SetAccount(new AuthorizationAccount(AuthorizationManager.AuthorizationType.Google, "Ada", "Ada"));
        PlayerDataManager.SaveAccount();
        PlayerDataManager.SaveAllData();
        Begin();
        Saved.Money += 70;
        RoguelikeManager.SaveProgress();
        PlayerDataManager.SetNickName("Zoe");
        if (leaves)
            PlayerDataManager.LogOut();
        _world.Run(1);
        Restart();
        Assert.Equal((type, "Zoe", 570), (Saved.Account.Type, Saved.Account.NickName, Saved.Money));
    }

    private static void AssertOneYard()
    {
        Assert.Single(Host.Current.Scenes.Loaded, static scene => scene.Name.StartsWith("Yard_"));
        Assert.Equal(Fight is RoguelikeBaseMission ? 0 : 3, UnitSpawnPoint.all.Count);
        Assert.Equal(2, AbstractDoorItem.all.Count);
    }

    private GameWorld Start()
    {
        var world = new GameWorld(_data, Path.Combine(GameContent.TestFolder, "runs"));
        world.Run(2);
        return world;
    }

    private void Restart()
    {
        _world.Kill();
        _world = Start();
    }

    private void CloseProgram()
    {
        _world.Dispose();
        _world = Start();
    }

    private void Begin()
    {
        RoguelikeManager.StartMode(0);
        _world.Arrive();
    }

    private void Win()
    {
        while (!Fight.IsWaveEnded)
        {
            _world.RunUntil(static () => Fight.isWaveActive, atMost: 8);
            SpawnManager.Instance!.KillAll();
            _world.Run(0.2f);
        }
    }

    /// <summary>Answers what he is told.</summary>
    private string LeaveForMenu(bool isSure)
    {
        _world.RunUntil(static () => CharacterKeys.AreHeard, atMost: 5);
        GameGUIManager.Instance!.OpenSettingsWindow();
        _world.Run(0.1f);
        GameObject.FindFirst<SettingsWindow>()!.mainMenuButton.button.Click();
        _world.Run(0.5f);
        var question = GameObject.FindFirst<PopupWindow>()!;
        var words = question.descText.GetComponent<Text>()!.Content;
        (isSure ? question.yesButton : question.noButton).Click();
        if (!isSure)
            GameGUIManager.Instance.CloseSettingsWindow();
        _world.Run(0.5f);
        return words;
    }

    private void MoveOn()
    {
        RoguelikeManager.NextLocation();
        _world.Arrive();
    }

    private void WalkInto<T>() where T : Component
    {
        _world.Player.Transform.Position = GameObject.FindFirst<T>()!.Transform.Position;
        _world.Run(0.5f);
    }
}
