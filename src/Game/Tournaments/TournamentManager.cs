namespace Korvath;

/// <summary>Tournaments and races against simulated rivals.</summary>
public partial class TournamentManager : Singleton<TournamentManager>
{
    /// <summary>The scripted game in force, or none.</summary>
    public static HardcodedTournamentGame? HardcodedGame => null;

    protected override void AwakeSingleton() { }
}
