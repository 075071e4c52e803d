using Korvath.Storage;

namespace Korvath;

/// <summary>Reports how contests go.</summary>
internal static class ContestReports
{
    private const int LastWin = 2; // the first three count as winners

    private static PlayerLocalDataController Store => PlayerLocalDataController.Instance;

    /// <summary>What has happened, and how often by now.</summary>
    public static void Tell(string what, StoredInt counter)
    {
        AddEvent(what);
        UniversalEventManager.Instance.OrNone()?.LogCloudEvent($"RogueLike_{what.Replace('.', '_')}");
        counter.Increase();
        AddEvent($"{what}.{counter.Value}");
    }

    public static void TellTournamentEnd(int place)
    {
        if (place <= LastWin)
            Tell("Tournament.Win", Store.TournamentWinCount);
        else
            Tell("Tournament.Lose", Store.TournamentLoseCount);
        var saved = PlayerDataManager.Data.RoguelikeData;
        AddEvent($"Tournament.Place.{place}");
        AddEvent($"Tournament.Legue.{saved.League}"); // the statistics know it in this spelling
        AddEvent($"Tournament.Count.{saved.Cups.CountWinTournamentGame}");
    }

    private static void AddEvent(string what) => UniversalEventManager.Instance.OrNone()?.AddEvent($"RogueLike: {what}");
}
