namespace Korvath;

// How a run begins, goes on and ends.
public partial class RoguelikeManager
{
    private const float WayTime = 2;

    private static AbstractHitPoints.HitPoints baseHP = new();
    private static AbstractHitPoints.HitPoints roguelikeHP = new();

    /// <summary>Goes on with the stored run, or begins a new one.</summary>
    public static void StartMode(int startLocationNumber)
    {
        if (IsRoguelikeNow || LocationLoadManager.Instance.OrNone()?.IsBusy == true)
            return;
        PlayerDataManager.SaveAtOnce(); // from here on the record stays as it is until the run is over
        TournamentManager.OnRunEntered();
        ForgetOffer();
        Store.RoguelikeEnterCount.Increase();
        UniversalEventManager.Instance.OrNone()?.AddEvent("RogueLike: Run.Start");
        UniversalEventManager.Instance.OrNone()?.LogCloudEvent("RogueLike_Run_Start");
        var stored = StoredRun.Read();
        Chain.DrawAhead(stored?.Location.Number + 1 ?? startLocationNumber, stored?.Location ?? Mission);
        AdjustTutorials(stored);
        (IsRoguelikeNow, IsRoguelikeNextMission) = (true, false);
        baseHP = new AbstractHitPoints.HitPoints { Health = Saved.Health, Armor = Saved.Armor };
        LoadHP();
        if (!(stored is not null ? Continue(stored) : Begin(startLocationNumber)))
        {
            Log.Error("There is no place to which a run could lead.");
            Forget();
            return;
        }
        if (stored is null)
            SaveProgress(new LevelResultData()); // in the frame in which its ticket was taken: who ends the program on the way has paid for it
        LoadPlace();
        Instance?.lootData.ForEach(static table => KillsToLoot[table] = table.GetRandomKillSpawn());
        if (PlayerHealthController.Instance.OrNone() is { } player)
        {
            player.SetHealth(Math.Min(roguelikeHP.Health, player.MaxHP));
            player.SetArmor(Math.Min(roguelikeHP.Armor, player.MaxArmor));
        }
        SaveHP();
    }

    /// <summary>Goes to the place that waits. After a rest it is drawn only now.</summary>
    public static void NextLocation()
    {
        if (!IsRoguelikeNow || IsLoadNextMission || LocationLoadManager.Instance.OrNone()?.IsBusy == true)
            return;
        if (IsResting)
            GenerateNextMission();
        Mission!.IsPerkDue = false;
        IsRoguelikeNextMission = IsLoadNextMission = true;
        ForgetOffer();
        LoadPlace();
    }

    public static void GenerateNextMission()
    {
        scriptedBonus = Mission is { } won && Chain.IsOfScript(won) ? Rules.bonuses.ElementAtOrDefault(won.Number) : null;
        Mission = GenerateMissionLocation(0);
        UniversalEventManager.Instance.OrNone()?.AddEvent($"RogueLike: Run.Finish.{Mission.Number}");
        UniversalEventManager.Instance.OrNone()?.LogCloudEvent("RogueLike_Run_Finish");
    }

    /// <summary>The player stands in the place.</summary>
    public static void OnEnterMission() => IsLoadNextMission = false;

    /// <summary>The player ends the run. False if he is on his way already: who has died before he answered goes home as a dead man does.</summary>
    public static bool GoHome()
    {
        if (!IsRoguelikeNow || LocationLoadManager.Instance.OrNone() is not { IsBusy: false } loader)
            return false;
        FinishMode();
        loader.LoadBase(showExitCutscene: false, offsetTime: 2, playTeleportSound: true);
        return true;
    }

    /// <summary>The run is over: in this one frame he gets back what he had in the hub, and what he has won is his.
    /// So nothing is lost or paid twice, whenever the program ends.</summary>
    public static void FinishMode()
    {
        if (!IsRoguelikeNow || Mission is null)
            return;
        var result = Game?.levelResultData ?? new LevelResultData();
        IsRoguelikeNow = IsRoguelikeNextMission = IsLoadNextMission = false;
        GameGUIManager.Instance.OrNone()?.UpdateRace();
        CountScore(Mission);
        if (!result.isDead)
            UniversalEventManager.Instance.OrNone()?.AddEvent($"RogueLike: Run.Exit.{Mission.LocationNumber}");
        Abilities.OnDisable();
        Chain.ForgetAhead();
        PlayerHealthController.Instance.OrNone()?.UpdateMaxValues();
        ResetHP();
        HandsOfHome.Restore();
        if (result.CollectedAnything())
            Game?.KeepResult(result);
        ResetProgress();
        PlayerDataManager.SaveAtOnce();
    }

    private static void CountScore(RoguelikeMissionLocation last)
    {
        if (last.Score < TournamentManager.TestRunScore)
            Store.ConfirmationTournamentReward.Value = false;
        TournamentManager.AddScoreTournament(last.Score);
        Saved.RoguelikeData.Record = Math.Max(Saved.RoguelikeData.Record, last.Score);
        Saved.RoguelikeData.MaxLocationNumber = Math.Max(Saved.RoguelikeData.MaxLocationNumber, last.LocationNumber);
    }

    /// <summary>Forgets the place of the run before.</summary>
    public static void ResetMission()
    {
        Mission = null;
        Chain.StandAt(null);
    }

    /// <summary>Pays out a stored run with which the player doesn't go on. False if there is nothing to show.</summary>
    public static bool ShowResultResetProgress(Action? onClaim)
    {
        var run = StoredRun.Read();
        if (run is not null)
        {
            CountScore(run.Location);
            PlayerDataManager.Save();
        }
        if (run is null || Game is not { } game || !run.Result.CollectedAnything())
        {
            ResetProgress();
            return false;
        }
        game.levelResultData = run.Result;
        AdjustTutorials(run);
        (Mission, Items, Abilities) = (run.Location, run.Items, RoguelikeAbilities.ParseOnly(run.Perks));
        game.KeepResult(run.Result);
        ResetProgress();
        if (UIManager.ResultWindow() is not ResultWindow window)
            return false;
        window.ResetRoguelikeMission = true;
        if (onClaim is not null)
            window.claimButton.Clicked.Add(onClaim);
        return true;
    }

    /// <summary>Who has been further than the first place needs nobody to introduce it, and who has been in a run knows its weapons.</summary>
    private static void AdjustTutorials(StoredRun? stored)
    {
        var done = Saved.Tutorial;
        if (stored is { Location.Number: > 0 })
            done.RoguelikeTutorialPart1Completed = done.RoguelikeTutorialLocationIntroCompleted = done.RoguelikeTutorialPortalsCompleted = true;
        done.RoguelikeMinibaseTutorialCompleted |= stored?.Result.purshasedAbilityWeapon.Count > 0;
        done.RoguelikeWeaponTutorialCompleted |= done.RoguelikeMinibaseTutorialCompleted || done.RoguelikeTutorialLocationIntroCompleted;
    }

    private static bool Begin(int startLocationNumber)
    {
        Store.StartLocationNumberRoguelike.Value = startLocationNumber;
        Store.RoguelikeGameNumber.Increase();
        UniversalEventManager.Instance.OrNone()?.AddEvent($"RogueLike: Run.Count.{Store.RoguelikeGameNumber.Value}");
        if (TutorialManager.isRoguelikePerksTutorialCompleted)
            Store.RoguelikeTutorialEnterCount.Increase();
        SaveCurrentRunWeapons();
        ResetMission();
        Mission = GenerateMissionLocation(startLocationNumber);
        Abilities.Clear();
        Items = new Items();
        foreach (var group in BonusData.pumping)
            group.AddBonus();
        PlayerHealthController.Instance.OrNone()?.UpdateMaxValues();
        roguelikeHP = AsShown(PlayerHealthController.Instance.OrNone()?.MaxHP ?? baseHP.Health, 0);
        TournamentManager.OnNewRun();
        return Mission.LocationData.location is not null;
    }

    private static bool Continue(StoredRun run)
    {
        (Mission, Items) = (run.Location, run.Items);
        TournamentManager.OnRunContinued(Mission.LocationNumber + (CurrentLocationIsBase ? 1 : 0));
        Chain.GoOnFrom(Mission.Number);
        Abilities.Clear();
        Abilities.Parse(run.Perks);
        if (Game is { } game)
            game.levelResultData = run.Result;
        foreach (var group in BonusData.pumping)
            group.Update();
        PlayerHealthController.Instance.OrNone()?.UpdateMaxValues();
        return Mission.LocationData.location is not null;
    }

    private static void LoadPlace()
    {
        var place = Mission!.LocationData.location;
        if (LocationManager.Instance.OrNone() is { } levels)
            levels.currentLocationGroupType = LocationManager.GetLocationGroupType(place);
        LocationLoadManager.Instance.OrNone()?.LoadLevel(showExitCutscene: false, place!.serialNumber, WayTime);
    }

    private static void ResetHP()
    {
        if (PlayerHealthController.Instance.OrNone() is { isDead: false } player)
        {
            player.SetHealth(baseHP.Health);
            player.SetArmor((int)baseHP.Armor);
        }
        (Saved.Health, Saved.Armor) = ((int)baseHP.Health, (int)baseHP.Armor); // a dead man's body takes nothing until he is revived
    }
}
