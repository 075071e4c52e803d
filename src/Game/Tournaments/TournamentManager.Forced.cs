using Korvath.Storage;

namespace Korvath;

// Contests that the player is meant to win or to lose: now and then one is forced, and his runs are made to fit.
public partial class TournamentManager
{
    private const float ChanceAfterPurchase = 0.9f;

    /// <summary>What changes the player's runs now, or nothing.</summary>
    public static HardcodedTournamentGame? HardcodedGame => Instance?.hardcodedGame;

    /// <summary>A race that is won or lost goes before the tournament.</summary>
    public static void CalculateHardcocedGame()
    {
        if (Instance is not { } manager || !TutorialManager.IsRoguelikeTutorialCompleted)
            return;
        manager.hardcodedGame = null;
        if (IsRunning)
            SetHardcodedGame(Tournament!.Data, Tournament.PlaceType);
        if (IsRacing)
            SetHardcodedGame(Race!.Data, Race.PlaceType);
    }

    public static void SetHardcodedGame(TournamentData rules, PlaceType type)
    {
        if (Instance is { } manager && type != PlaceType.None)
            manager.hardcodedGame = type == PlaceType.Win ? rules.hardcodedGameWin : rules.hardcodedGameLose;
    }

    /// <summary>Whoever has bought something large is about to win.</summary>
    public static void WinNextTournaments()
    {
        Force(TournamentRules.id, Store.CountTournamentGameForWin);
        Force(RaceRules.id, Store.CountRaceGameForWin);

        static void Force(int id, StoredInt counter)
        {
            Store.SetTournamentMainScales(id, ChanceAfterPurchase);
            Store.SetTournamentHardcodedWin(id, true);
            counter.Value = 0;
        }
    }

    private static void CountForForcedGames(TournamentData rules, StoredInt forWin, StoredInt forLose)
    {
        if (IsDue(forWin, rules.countGameForWin))
            Store.SetTournamentHardcodedWin(rules.id, true);
        if (IsDue(forLose, rules.countGameForLose))
            Store.SetTournamentHardcodedLose(rules.id, true);

        static bool IsDue(StoredInt counter, int count)
        {
            counter.Increase();
            if (counter.Value < count)
                return false;
            counter.Value = 0;
            return true;
        }
    }
}
