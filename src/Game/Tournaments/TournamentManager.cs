namespace Korvath;

/// <summary>Tournaments and races against simulated rivals.</summary>
public partial class TournamentManager : Singleton<TournamentManager>
{
    /// <summary>The scripted game in force, or none.</summary>
    public static HardcodedTournamentGame? HardcodedGame => null;

    /// <summary>Tournaments are open to the player.</summary>
    public static bool IsActive => false;

    /// <summary>A tournament goes on now.</summary>
    public static bool HasOpenTournament => false;

    /// <summary>Who has bought something wins his next contests.</summary>
    public void WinNextTournaments() { }

    /// <summary>A race goes on, or its reward waits.</summary>
    public static bool HasOpenRace => false;

    /// <summary>The points of a finished run.</summary>
    public static void AddScoreTournament(int score) { }

    /// <summary>A place of a run is behind the player, or he has died in it.</summary>
    public static void AddScoreRace(int places) { }

    /// <summary>Begins the first or the next tournament.</summary>
    public static void StartTournament() { }

    public static void ResetSaveRace() => PlayerLocalDataController.Instance.Race_.ResetValue();

    public static void ResetSaveTournament() => PlayerLocalDataController.Instance.Tournament_.ResetValue();

    protected override void AwakeSingleton() { }
}
