namespace Korvath;

// How contests begin and end.
public partial class TournamentManager
{
    private static League League => PlayerDataManager.Data.RoguelikeData.League;
    private static CupsData? Cups => RoguelikeManager.RoguelikeMissionData.cups;

    /// <summary>A run begins. If the player has been told of a tournament, that begins with it.</summary>
    public static void OnRunEntered()
    {
        if (!Store.ConfirmationTournamentShowed.Value && !IsTournamentDue)
            return;
        Store.ConfirmationTournamentReward.Value |= Store.ConfirmationTournamentShowed.Value; // whichever button he has pressed: the prize was promised
        Store.ConfirmationTournamentShowed.Value = false;
        Store.CanStartTournament.Value = true;
    }

    /// <summary>Each run races from its first place on.</summary>
    public static void OnNewRun()
    {
        if (!IsActive || !IsRacing)
            return;
        Race!.ResetPlayer();
        Save();
    }

    /// <summary>A run is over, or given up: the next one races anew, and until then nobody is told of a lead that he has lost.</summary>
    public static void OnRunEnded()
    {
        if (!IsRacing)
            return;
        if (Race!.PlayerScore > 0)
            Store.SetRaceLastScore(0, Race.PlayerScore); // his car rolls back from there before his eyes
        Race.ForgetRun();
        Save();
    }

    /// <summary>An interrupted run goes on, with so many places behind it.</summary>
    public static void OnRunContinued(int passed)
    {
        if (IsRacing)
            Race!.GoBackTo(passed);
    }

    /// <summary>Begins the first or the next tournament. It has gone on for some hours, so the others have a start.</summary>
    public static void StartTournament()
    {
        if (Instance is not { } manager)
            return;
        manager.tournament = new Tournament(DateTimeNow.AddHours(Chance.Range(-5, -1)), TournamentRules);
        GetRandomNickNames(TournamentRules.countBots, manager.tournament.UpdateBotNickNames);
        Store.TournamentLastPlayerPlace.Value = manager.tournament.GetSeenPlace();
        Mark(Store.TournamentUpdateOffline);
        OnTournamentStart.Raise();
        Cups?.UpdateParams<LeagueCup>(true);
        Store.CanStartTournament.Value = false;
        Save();
        ContestReports.Tell("Tournament.Start", Store.TournamentGameNumber);
    }

    /// <summary>Enters the player in a race. For a ticket he may do so at any time, and the wait for the next free one goes on.</summary>
    public static void StartRace(bool freeRace)
    {
        if (Instance is not { } manager)
            return;
        var finishDate = freeRace || manager.race is null ? DateTimeNow : manager.race.FinishDate;
        Store.ResetRace(RaceRules.countBots);
        Mark(Store.RaceUpdateOffline);
        manager.timerUpdateRaceBots = 0;
        manager.race = new Race(DateTimeNow, RaceRules,
            TutorialManager.isRoguelikeRacesPart2TutorialCompleted ? RaceRules.maxLocationToWin : RaceRules.tutorialMaxLocationToWin);
        GetRandomNickNames(RaceRules.countBots, manager.race.UpdateBotNickNames);
        if (!freeRace)
            manager.race.SetFinishDate(finishDate);
        Store.RaceLastPlayerPlace.Value = manager.race.GetPlayerPlace() + 1;
        Save();
        ContestReports.Tell("Race.Start", Store.RaceGameNumber);
    }

    public static void FinishTournament()
    {
        if (!IsRunning)
            return;
        CountForForcedGames(TournamentRules, Store.CountTournamentGameForWin, Store.CountTournamentGameForLose);
        Tournament!.Finish();
        var place = Tournament.GetPlayerPlace();
        Store.LastLeague.Value = (int)League;
        if (place <= TournamentGroupData.maxToUpLeague)
            PlayerDataManager.Data.RoguelikeData.ChangeLeague(1);
        if (place >= TournamentGroupData.minToDownLeague)
            PlayerDataManager.Data.RoguelikeData.ChangeLeague(-1);
        OnTournamentEnd.Raise();
        CalculateHardcocedGame();
        Cups?.UpdateParams<TournamentEasyCup>(place == 0);
        Cups?.UpdateParams<TournamentHardCup>(place == 0);
        Cups?.UpdateParams<LeagueCup>(true);
        Save();
        PlayerDataManager.SaveAtOnce(); // the league stands in the player's record, the contest beside it
        ContestReports.TellTournamentEnd(place);
    }

    /// <summary>Somebody has reached the finish, or time is up.</summary>
    public static void FinishRace()
    {
        if (!IsRacing)
            return;
        CountForForcedGames(RaceRules, Store.CountRaceGameForWin, Store.CountRaceGameForLose);
        Race!.Finish();
        var isWon = Race.GetPlayerPlace() == 0;
        OnRaceUpdate.Raise();
        CalculateHardcocedGame();
        Save();
        CountRace();
        ContestReports.Tell(isWon ? "Race.Win" : "Race.Lose", isWon ? Store.RaceWinCount : Store.RaceLoseCount);
        if (RoguelikeModeWindow.Instance.OrNone() is not { } hall)
            return;
        (UIManager.GetActiveWindow("RaceRoguelikeWindow") as RaceRoguelikeWindow).OrNone()?.PlayOpenSound();
        hall.UpdateAction();
    }

    /// <summary>Notes that the prize of a contest is paid. False if it was before, or if the contest isn't the player's any more.</summary>
    public static bool Pay(AbstractTournament? contest)
    {
        if (contest is not { IsUnpaid: true } || contest != Tournament && contest != Race)
            return false;
        contest.SetTakedReward(true);
        Save();
        return true;
    }

    /// <summary>The same for the prize of a first run on trial.</summary>
    public static bool PayTestRun()
    {
        var isDue = Store.ConfirmationTournamentReward.Value;
        Store.ConfirmationTournamentReward.Value = false;
        return isDue;
    }

    /// <summary>Counts it for medals. They stand in the player's record, which isn't written while a run is on:
    /// until then the race keeps that it hasn't been counted, also over the end of the program.</summary>
    private static void CountRace()
    {
        if (Race is not { IsUncounted: true } race || !PlayerDataManager.IsInitialize || RoguelikeManager.IsRoguelikeNow)
            return;
        var isWon = race.GetPlayerPlace() == 0;
        race.MarkAsCounted();
        Cups?.UpdateParams<RaceEasyCup>(isWon);
        Cups?.UpdateParams<RaceHardCup>(isWon);
        Save();
        PlayerDataManager.SaveAtOnce();
    }

    /// <summary>Names for so many rivals, some frames later. Nobody is called like the player.</summary>
    public static void GetRandomNickNames(int count, Action<List<string>> onReady) => Instance?.StartRoutine(DrawNickNames(count, onReady));

    private static IEnumerator<Wait> DrawNickNames(int count, Action<List<string>> onReady)
    {
        yield return Wait.Frame;
        var left = new List<string>(Resources.Asset<NickNames>("NickNames")?.Data ?? []);
        left.Remove(PlayerDataManager.Data.Account.NickName);
        var drawn = new List<string>();
        for (; count > 0 && left.Count > 0; count--)
        {
            var place = Chance.Range(0, left.Count);
            drawn.Add(left[place]);
            left.RemoveAt(place);
        }
        onReady(drawn);
        Save();
        if (IsRacing)
            OnRaceUpdateBots.Raise();
        if (IsRunning)
            OnTournamentUpdateBots.Raise();
    }
}
