using Engine.Content;
using Engine.Platform;
using Engine.Scenes;
using Korvath;

namespace Tests.Roguelike;

/// <summary>Contests as the player meets them: an invitation, a run, a prize, and a cup on the shelf.</summary>
public sealed class ContestPlayTests : IDisposable
{
    private readonly string _data = Directory.CreateTempSubdirectory("contests").FullName;
    private GameWorld _world;

    public ContestPlayTests()
    {
        _world = Start();
        PlayerDataManager.Data.Tutorial.SetTutorial(new TutorialSave(true));
        Saved.RoguelikeData.Tickets = 1;
    }

    private static SaveData Saved => PlayerDataManager.Data;
    private static PlayerLocalDataController Store => PlayerLocalDataController.Instance;
    private static RoguelikeModeWindow Hall => RoguelikeModeWindow.Instance!;

    public void Dispose()
    {
        _world.Dispose();
        Directory.Delete(_data, recursive: true);
    }

    /// <summary>He closed the window with its promise, pressed the other START, and saw no prize for his 1,100 points.</summary>
    [Fact]
    public void Who_closes_the_invitation_and_starts_plays_for_its_prize()
    {
        OpenHall();
        Press(Find<ConfirmationTournamentWindow>().closeButton);
        Press(GameObject.FindFirst<StartRoguelikeMenu>()!.startButton);
        _world.Arrive();
        Assert.True(Store.ConfirmationTournamentReward.Value);
    }

    [Fact]
    public void A_tournament_leads_from_the_invitation_to_its_prize()
    {
        OpenHall();
        Press(Find<ConfirmationTournamentWindow>().startButton);
        _world.Arrive();
        var tournament = TournamentManager.Tournament!;
        Assert.InRange((TournamentManager.DateTimeNow - tournament.StartDate).TotalHours, 2, 5.1);
        Assert.Equal((0, true), (Saved.RoguelikeData.Tickets, tournament.IsActive));
        Assert.DoesNotContain(tournament.GetPlayersList(), static entry => !entry.IsPlayer && entry.Name.StartsWith("Player", StringComparison.Ordinal));

        RoguelikeManager.Mission!.AddScore(1500);
        tournament.ResetPlace(PlaceType.Win, lastPlace: false);
        _world.GoHome();
        Assert.Equal((1500, 0), (tournament.PlayerScore, tournament.GetPlayerPlace()));

        OpenHall();
        var money = Saved.Money;
        PressTwice(Find<RewardWindow>().claimButton);
        Assert.Equal((money + 2000, 3, false), (Saved.Money, Saved.RoguelikeData.Tickets, Store.ConfirmationTournamentReward.Value));

        Assert.Equal(RoguelikeModeWindow.AwardsTab, Hall.tabs.targetId); // the first medal of all
        foreach (var (page, place) in new[] { (RoguelikeModeWindow.PumpingTab, "PumpingRoguelikeZone"), (RoguelikeModeWindow.TournamentTab, "TournamentRoguelikeZone"), (RoguelikeModeWindow.StartTab, "StartRoguelikeZone") })
        {
            _world.Device.Press(Engine.Input.Key.Q);
            _world.Run(1);
            _world.Device.Release(Engine.Input.Key.Q);
            Assert.Equal((page, 1), (Hall.tabs.targetId, Hall.content.Alpha));
            var view = Cutscene.Find(place)!;
            Assert.Equal(view.cameraPositionPoint!.Position, view.cutsceneCamera!.Transform.Position);
        }
        Assert.False(Hall.tabs.buttonsList[RoguelikeModeWindow.AwardsTab].notification.IsActive); // the medal has appeared without him
        Hall.ShowMenu(RoguelikeModeWindow.TournamentTab);
        Device.UtcNow = Device.UtcNow.AddHours(50);
        _world.RunUntil(static () => Find<TournamentResultWindow>().Exists(), atMost: 20);
        Assert.Equal((League.Mercenary, true), (Saved.RoguelikeData.League, tournament.IsUnpaid));
        var result = Find<TournamentResultWindow>();
        Press(result.passButton); // skips
        money = Saved.Money;
        Assert.Equal(1, result.titleRoot.Alpha);
        PressTwice(result.passButton);
        _world.Run(0.3f);
        Assert.Equal(0, result.titleRoot.Alpha); // the prize has a title of its own
        PressTwice(Find<RewardWindow>().claimButton);
        Assert.Equal((money + 9600, true), (Saved.Money, tournament.IsRewarded)); // 8,000 in the second league
        Assert.Equal(LeagueNames.EmblemOf(League.Mercenary), ((TournamentMenu)Hall.CurrentMenu!).leagueImage.SpriteName);
        Assert.True(TournamentManager.CanShowConfirmationTournament); // the wait counts from the scheduled end
    }

    /// <summary>His first tournament was over when he came back to the hall. The lesson on its board lay over the prize of his run on trial.</summary>
    [Fact]
    public void Who_comes_back_after_his_first_tournament_takes_all_prizes_before_its_board_is_explained()
    {
        Saved.Tutorial.RoguelikeTournamentsTutorialPart2Completed = false;
        TournamentManager.StartTournament();
        Store.ConfirmationTournamentReward.Value = true;
        Store.RoguelikeTutorialEnterCount.Value = 1;
        TournamentManager.FinishTournament();
        OpenHall();
        while (Find<TournamentResultWindow>().Exists())
            Press(Engine.Input.Key.Enter);
        Assert.Equal((true, false), (Find<RewardWindow>().Exists(), IsExplained()));
        Press(Find<RewardWindow>().claimButton);
        Assert.Equal((false, true), (Find<RewardWindow>().Exists(), IsExplained()));

        static bool IsExplained() => TutorialManager.Instance!.IsActiveNow<RoguelikeTutorial_Tournaments_Part2>();
    }

    /// <summary>Who owns few guns got a look for one that he lacks, in place of pieces for his own.</summary>
    [Fact]
    public void The_winner_wears_his_trophy_and_gets_none_for_a_weapon_that_he_lacks()
    {
        var prize = TournamentManager.TournamentGroupData.tournament.GetReward(0)!;
        var skins = SkinManager.Instance!.weaponSkins.SelectMany(static weapon => weapon.skins).Where(static skin => skin.exclusive).ToList();
        var ofPan = skins.Find(static skin => skin.weaponItemData.type == WeaponItemType.Pan)!;
        foreach (var trophies in new[] { 1, 1, 2 })
        {
            if (trophies == 2)
                Inventory.Instance!.AddItem(ofPan.weaponItemData);
            UIManager.RewardWindow(prize.rewards, prize.extraRewards, 1, static () => true, static () => { });
            _world.Run(1);
            PressTwice(Find<RewardWindow>().claimButton);
            Assert.Equal(trophies, skins.Count(static skin => skin.isCollected));
        }
        WeaponShopWindow.selectedItemID = ofPan.weaponItemData.itemID;
        var shop = (SkinShopWindow)UIManager.SkinShopWindow()!;
        _world.RunUntil(() => shop.selectSkin.button.IsUsable, atMost: 8); // its lock opens before his eyes
        Press(shop.selectSkin.button);
        Assert.True(ofPan.isUsed);
    }

    [Fact]
    public void Who_wants_no_race_is_invited_to_the_tournament_and_both_pages_stay_open_between_two()
    {
        TournamentManager.StartTournament();
        TournamentManager.StartRace(freeRace: true);
        foreach (var contest in new AbstractTournament[] { TournamentManager.Tournament!, TournamentManager.Race! })
        {
            contest.FinishImmediately();
            contest.SetFinishDate(Device.UtcNow.AddDays(-9));
        }
        OpenHall();
        Assert.All(Hall.tabs.buttonsList, static tab => Assert.True(tab.button.Enabled));
        Press(Find<ConfirmationRaceWindow>().closeButton);
        Assert.Equal([nameof(RoguelikeModeWindow), nameof(ConfirmationTournamentWindow)], AbstractDialog.all.Select(static window => window.windowTag));
        Press(Find<ConfirmationTournamentWindow>().closeButton);
        Assert.Equal(Hall, Assert.Single(AbstractDialog.all));

        Hall.Close();
        Saved.RoguelikeData.Tickets = 0; // he could enter neither
        OpenHall();
        Assert.Equal(Hall, Assert.Single(AbstractDialog.all));
    }

    /// <summary>The hall shows one thing after the other.</summary>
    [Theory]
    [InlineData(typeof(TournamentResultWindow), Engine.Input.Key.Enter, 3)] // skip, go on, claim
    [InlineData(typeof(RewardWindow), Engine.Input.Key.Enter, 1)]
    [InlineData(typeof(ConfirmationTournamentWindow), Engine.Input.Key.Escape, 1)]
    public void A_race_that_runs_out_behind_another_window_waits_for_its_turn(Type open, Engine.Input.Key key, int presses)
    {
        if (open != typeof(ConfirmationTournamentWindow))
            TournamentManager.StartTournament();
        if (open == typeof(TournamentResultWindow))
            TournamentManager.FinishTournament();
        Store.ConfirmationTournamentReward.Value = open == typeof(RewardWindow);
        TournamentManager.StartRace(freeRace: true);
        OpenHall();
        Device.UtcNow = Device.UtcNow.AddMinutes(46);
        _world.RunUntil(static () => TournamentManager.HasUnpaidRace, atMost: 20);
        _world.Run(1);
        Assert.Equal([typeof(RoguelikeModeWindow), open], AbstractDialog.all.Select(static window => window.GetType()));
        for (; presses > 0; presses--)
            Press(key);
        if (Hall.CurrentMenu is not StartRoguelikeMenu)
            Hall.ShowMenu(RoguelikeModeWindow.StartTab);
        Assert.Equal([typeof(RoguelikeModeWindow), typeof(RaceRoguelikeWindow)], AbstractDialog.all.Select(static window => window.GetType()));
    }

    /// <summary>A laptop wakes up in the hall: what the rivals have driven since is seen at once, and so is their win.</summary>
    [Fact]
    public void Who_was_away_sees_where_his_rivals_are()
    {
        TournamentManager.StartTournament();
        TournamentManager.StartRace(freeRace: true);
        var race = TournamentManager.Race!;
        race.ResetPlace(PlaceType.Lose, lastPlace: true);
        OpenHall();
        UIManager.RaceRoguelikeWindow();
        _world.Run(1);
        race.GetPlayersList()[1].Score = 1;
        Sleep();
        Assert.Equal((true, Localization.Fill(MultiLanguages.YOUR_PLACE, race.GetPlayerPlace() + 1)), (race.IsActive, Find<RaceRoguelikeWindow>().playerPlace.Content));
        Press(Engine.Input.Key.Escape);
        _world.Run(5);
        Hall.ShowMenu(RoguelikeModeWindow.StartTab);
        race.GetPlayersList()[1].Score = race.NeedCountLocation;
        Sleep();
        Assert.Equal((false, true), (race.IsActive, Find<RaceRoguelikeWindow>().okButton.GameObject.IsActive));
        Press(Engine.Input.Key.Escape); // takes it like every other result
        _world.Run(5);
        Assert.True(race.IsRewarded);
        Hall.ShowMenu(RoguelikeModeWindow.TournamentTab);
        TournamentManager.Tournament!.AddScoreOnlyPlayer(100);
        TournamentManager.Tournament.GetPlayersList()[1].Score = 90_000;
        Sleep(61);
        Assert.Equal(TournamentManager.Tournament.GetPlayerPlace(), ((TournamentMenu)Hall.CurrentMenu!).leaderboard.playerView.Place);

        void Sleep(int minutes = 11)
        {
            Device.UtcNow = Device.UtcNow.AddMinutes(minutes);
            _world.Run(6);
        }
    }

    /// <summary>Without points he stood first among those without points, and his first ones threw him down to place ten. The second tournament begins like the first,
    /// also after a new start of the program.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void His_first_points_in_a_tournament_lead_him_up(bool isProgramEnded)
    {
        for (var tournaments = 0; tournaments < 2; tournaments++)
        {
            TournamentManager.StartTournament();
            var last = TournamentManager.Tournament!.GetPlayersList().Count - 1;
            Assert.Equal(last, OpenList().playerView.Place);
            Hall.Close();
            _world.Run(1);
            if (isProgramEnded)
            {
                _world.Kill();
                _world = Start();
            }
            foreach (var rival in TournamentManager.Tournament!.GetPlayersList().Skip(1).Take(9))
                rival.Score = 130;
            TournamentManager.Tournament.AddScoreOnlyPlayer(20);
            Assert.True(TournamentManager.IsPlaceNews);
            var list = OpenList();
            Assert.InRange(list.playerView.Place, 10, last);
            _world.Run(5);
            Assert.Equal((9, 9), (list.playerView.Place, Store.TournamentLastPlayerPlace.Value));
            Hall.Close();
            _world.Run(1);
        }

        TournamentLeaderboard OpenList()
        {
            OpenHall();
            Hall.ShowMenu(RoguelikeModeWindow.TournamentTab);
            _world.Run(0.1f);
            return ((TournamentMenu)Hall.CurrentMenu!).leaderboard;
        }
    }

    /// <summary>His row climbed while he had turned the page, and the list still stood at the last names.</summary>
    [Fact]
    public void The_list_stands_at_his_place_when_he_comes_back_to_it()
    {
        TournamentManager.StartTournament();
        Store.TournamentLastPlayerPlace.Value = TournamentManager.Tournament!.GetPlayersList().Count - 1;
        TournamentManager.Tournament.AddScoreOnlyPlayer(90_000);
        OpenHall();
        foreach (var tab in (ReadOnlySpan<int>)[RoguelikeModeWindow.TournamentTab, RoguelikeModeWindow.StartTab, RoguelikeModeWindow.TournamentTab])
        {
            Hall.ShowMenu(tab);
            _world.Run(0.5f);
        }
        var list = ((TournamentMenu)Hall.CurrentMenu!).leaderboard;
        Assert.Equal((0, 0), (list.playerView.Place, list.scrollRect.Place.Y));
    }

    /// <summary>Race and tournament are won, and Enter leads through both results. The program ends before one of these presses, or after the last.</summary>
    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(4)]
    [InlineData(5)]
    public void Both_prizes_come_once_wherever_the_program_ends(int killedBefore)
    {
        TournamentManager.StartTournament();
        TournamentManager.StartRace(freeRace: true);
        TournamentManager.Tournament!.AddScoreOnlyPlayer(90_000);
        TournamentManager.Race!.ResetPlace(PlaceType.Win, lastPlace: false);
        TournamentManager.Race.Rewards!.rewards.Clear();
        TournamentManager.Race.Rewards.rewards.Add(Resources.Asset<RewardItemAsset>("Contest_Money_1500")!);
        TournamentManager.AddScoreRace(TournamentManager.Race.NeedCountLocation);
        TournamentManager.FinishTournament();
        PlayerDataManager.SaveAllData();
        var money = Saved.Money;
        OpenHall();
        for (var presses = 0; presses < 10 && (TournamentManager.HasUnpaidRace || TournamentManager.HasUnpaidTournament); presses++)
        {
            if (presses == killedBefore)
                Restart();
            Press(Engine.Input.Key.Enter);
        }
        Restart();
        Assert.Equal((money + 1500 + 9600, typeof(RoguelikeModeWindow)), (Saved.Money, AbstractDialog.all[^1].GetType()));

        void Restart()
        {
            _world.Kill();
            _world = Start();
            OpenHall();
        }
    }

    [Fact]
    public void The_next_player_of_the_device_finds_no_prize_of_the_last_one()
    {
        TournamentManager.StartTournament();
        TournamentManager.StartRace(freeRace: true);
        TournamentManager.FinishTournament();
        TournamentManager.FinishRace();
        Store.ConfirmationTournamentReward.Value = true;
        PlayerDataManager.ResetSaving(removeOnServer: false);
        _world.Run(3);
        _world.RunUntil(static () => TournamentManager.IsActive, atMost: 8);
        OpenHall();
        Assert.Equal((false, false), (TournamentManager.HasUnpaidRace, TournamentManager.HasUnpaidTournament));
        Assert.DoesNotContain(AbstractDialog.all, static window => window is TournamentResultWindow or RaceRoguelikeWindow or RewardWindow);
    }

    [Fact]
    public void A_result_that_is_open_twice_pays_once()
    {
        TournamentManager.StartTournament();
        TournamentManager.Tournament!.ResetPlace(PlaceType.Win, lastPlace: false);
        TournamentManager.AddScoreTournament(90_000);
        TournamentManager.FinishTournament();
        var money = Saved.Money;
        var results = Enumerable.Range(0, 2).Select(static _ => (TournamentResultWindow)UIManager.Instance.LoadWindow("UI/TournamentResultWindow")!).ToList();
        _world.Run(1);
        foreach (var result in results)
        {
            Press(result.passButton);
            Press(result.passButton);
        }
        Press(Find<RewardWindow>().claimButton);
        var prize = Saved.Money - money;
        Press(Find<RewardWindow>().claimButton);
        Assert.Equal((true, prize), (prize > 0, Saved.Money - money));
        Assert.Empty(AbstractDialog.all);
    }

    [Fact]
    public void No_window_of_the_hall_outlives_it()
    {
        OpenHall();
        Assert.Equal(2, AbstractDialog.all.Count);
        Hall.Close();
        _world.Run(0.1f);
        Assert.Empty(AbstractDialog.all);
    }

    [Fact]
    public void Who_has_closed_the_race_turns_the_page_while_it_fades()
    {
        TournamentManager.StartTournament();
        TournamentManager.StartRace(freeRace: true);
        OpenHall();
        _world.Run(4); // a cup is shown first
        Hall.ShowMenu(RoguelikeModeWindow.StartTab);
        UIManager.RaceRoguelikeWindow();
        _world.Run(1);
        _world.Device.Press(Engine.Input.Key.Escape);
        _world.Run(0.45f);
        _world.Device.Release(Engine.Input.Key.Escape);
        Press(Engine.Input.Key.E);
        Assert.IsType<TournamentMenu>(Hall.CurrentMenu);
    }

    [Fact]
    public void A_race_is_won_in_one_run_and_its_cup_appears()
    {
        Saved.RoguelikeData.Cups.CountWinRaceGame = 1;
        TournamentManager.StartRace(freeRace: true);
        var race = TournamentManager.Race!;
        race.ResetPlace(PlaceType.Win, lastPlace: false);
        UIManager.RaceRoguelikeWindow();
        _world.Run(1);
        _world.Device.Press(Engine.Input.Key.Escape); // there is only the way back
        _world.RunUntil(static () => !UIManager.IsActiveWindow("RaceRoguelikeWindow"), atMost: 2);
        _world.Device.Release(Engine.Input.Key.Escape);
        for (var place = 0; place < race.NeedCountLocation && race.IsActive; place++)
            TournamentManager.AddScoreRace(1);
        Assert.True(TournamentManager.HasUnpaidRace);
        Assert.True(AwardsMenu.IsTempCollectedCup);

        OpenHall();
        PressTwice(Find<RaceRoguelikeWindow>().okButton);
        PressTwice(Find<RewardWindow>().claimButton);
        Assert.True(race.IsRewarded);
        _world.Run(1);
        foreach (var window in AbstractDialog.all.Where(static window => window is not RoguelikeModeWindow).ToList())
            UIManager.CloseWindow(window.windowTag);
        var cup = CupView.Cups.Find(static view => view.IsNews)!;
        cup.UpdateParams(unlock: true);
        cup.GameObject.SetActive(false); // a level begins before it stands there
        cup.GameObject.SetActive(true);
        Hall.ShowMenu(RoguelikeModeWindow.AwardsTab);
        _world.RunUntil(static () => Saved.RoguelikeData.Cups.IsCollected(6), atMost: 5);
        _world.Run(4);
        Assert.Equal(1, Hall.content.Alpha);
    }

    [Fact]
    public void The_next_run_begins_the_tournament_that_is_due_and_leaves_no_lead_in_the_race()
    {
        TournamentManager.StartTournament();
        var last = TournamentManager.Tournament!;
        last.FinishImmediately();
        Assert.NotEqual(MultiLanguages.TOURNAMENT_WITH_NEXT_RUN, TournamentMenu.GetRemainingText(last));
        last.SetFinishDate(Device.UtcNow.AddDays(-9));
        Assert.Equal(MultiLanguages.TOURNAMENT_WITH_NEXT_RUN, TournamentMenu.GetRemainingText(last));
        TournamentManager.StartRace(freeRace: true);
        RoguelikeManager.StartMode(0);
        _world.Arrive();
        Assert.True(TournamentManager.Tournament is { IsActive: true } next && next != last);
        TournamentManager.AddScoreRace(2);
        Assert.Equal(2, TournamentManager.Race!.PlayerScore);
        _world.GoHome();
        Assert.Equal((0, true), (TournamentManager.Race.PlayerScore, TournamentManager.Race.IsActive));
    }

    /// <summary>The record isn't written during a run: whatever ends that, medals count the win once.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_race_won_in_a_run_counts_for_medals_even_if_the_program_ends_there(bool isProgramEnded)
    {
        PlayerDataManager.SaveAllData();
        TournamentManager.StartRace(freeRace: true);
        TournamentManager.Race!.ResetPlace(PlaceType.Win, lastPlace: false);
        RoguelikeManager.StartMode(0);
        _world.Arrive();
        RoguelikeManager.SaveProgress();
        TournamentManager.AddScoreRace(TournamentManager.Race.NeedCountLocation);
        Assert.True(TournamentManager.HasUnpaidRace);
        for (var i = 0; i < 2; i++)
        {
            if (isProgramEnded)
            {
                _world.Dispose();
                _world = Start();
            }
            else if (RoguelikeManager.IsRoguelikeNow)
                _world.GoHome();
            _world.Run(1);
            var cups = Saved.RoguelikeData.Cups;
            Assert.Equal((1, 1, true), (cups.CountWinRaceGame, cups.CountWinRaceGameInSuccession, TournamentManager.HasUnpaidRace));
        }
    }

    /// <summary>He ends the program in a run, and the tournament runs out before he comes back.</summary>
    [Fact]
    public void The_points_of_a_run_that_waits_count_before_the_tournament_ends()
    {
        PlayerDataManager.SaveAllData();
        TournamentManager.StartTournament();
        RoguelikeManager.StartMode(0);
        _world.Arrive();
        RoguelikeManager.Mission!.AddScore(1500);
        RoguelikeManager.SaveProgress();
        _world.Dispose();
        _world = Start();
        Device.UtcNow = Device.UtcNow.AddDays(3);
        _world.Run(10);
        Assert.Equal((TimeSpan.Zero, true), (TournamentManager.GetRemainingTimeTournament(), TournamentManager.HasOpenTournament));
        OpenHall();
        Find<PopupWindow>().noButton.Click();
        _world.Run(1);
        Assert.Equal((1500, true), (TournamentManager.Tournament!.PlayerScore, TournamentManager.HasUnpaidTournament));
    }

    /// <summary>"Get 1000 rating points and get a prize": they count for the tournament, too, though he doesn't go on with the run in which he got them.</summary>
    [Theory]
    [InlineData(1000, true)]
    [InlineData(990, false)]
    public void Who_doesnt_go_on_with_his_run_on_trial_has_the_prize_if_he_was_good_enough(int score, bool isPaid)
    {
        PlayerDataManager.SaveAllData();
        Store.ConfirmationTournamentShowed.Value = true;
        RoguelikeManager.StartMode(0);
        _world.Arrive();
        RoguelikeManager.Mission!.AddScore(score);
        RoguelikeManager.SaveProgress();
        _world.Dispose();
        _world = Start();
        OpenHall();
        Find<PopupWindow>().noButton.Click();
        _world.Run(1);
        Assert.Equal((score, isPaid), (TournamentManager.Tournament!.PlayerScore, Find<RewardWindow>().Exists()));
    }

    /// <summary>Who was away finds what has happened meanwhile, no more than the contest lasted, and a report without news writes nothing.</summary>
    [Theory]
    [InlineData(9, false, false)]
    [InlineData(25, false, true)]
    [InlineData(70, true, true)]
    [InlineData(420, true, true)]
    public void Time_goes_on_without_the_player(int minutes, bool movesTournament, bool movesRace)
    {
        TournamentManager.StartTournament();
        TournamentManager.StartRace(freeRace: true);
        _world.Run(4);
        var (tournament, race) = (Store.TournamentUpdateOffline.Value, Store.RaceUpdateOffline.Value);
        Device.UtcNow = Device.UtcNow.AddMinutes(minutes);
        _world.RunUntil(() => TournamentManager.DateTimeNow >= Device.UtcNow.AddSeconds(-20), atMost: 20);
        _world.Run(4);
        Assert.Equal((movesTournament, movesRace), (Store.TournamentUpdateOffline.Value != tournament, Store.RaceUpdateOffline.Value != race));
        Assert.Equal(minutes < 45, TournamentManager.Race!.IsActive);
    }

    private GameWorld Start()
    {
        var world = new GameWorld(_data, Path.Combine(GameContent.TestFolder, "runs"));
        world.RunUntil(static () => TournamentManager.IsActive, atMost: 8);
        return world;
    }

    private void OpenHall()
    {
        GameGUIManager.Instance!.OpenRoguelikeModeWindow(RoguelikeModeWindow.StartTab);
        _world.Run(1);
    }

    private static T Find<T>() where T : AbstractDialog => AbstractDialog.all.OfType<T>().LastOrDefault()!;

    private void Press(Engine.Input.Key key)
    {
        _world.Device.Press(key);
        _world.Run(0.5f);
        _world.Device.Release(key);
        _world.Run(0.5f);
    }

    private void Press(Engine.Interface.Button button)
    {
        button.Click();
        _world.Run(1);
    }

    /// <summary>A key and a click in one frame.</summary>
    private void PressTwice(Engine.Interface.Button button)
    {
        button.Click();
        button.Click();
        _world.Run(1);
    }
}
