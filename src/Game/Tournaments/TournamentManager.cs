namespace Korvath;

/// <summary>Tournaments and races against simulated rivals.</summary>
public partial class TournamentManager : Singleton<TournamentManager>
{
    /// <summary>The scripted game in force, or none.</summary>
    public static HardcodedTournamentGame? HardcodedGame => null;

    /// <summary>A tournament goes on now.</summary>
    public static bool HasOpenTournament => false;

    /// <summary>A race goes on, or its reward waits.</summary>
    public static bool HasOpenRace => false;

    public static void ResetSaveRace() => PlayerLocalDataController.Instance.Race_.ResetValue();

    public static void ResetSaveTournament() => PlayerLocalDataController.Instance.Tournament_.ResetValue();

    protected override void AwakeSingleton() { }
}
