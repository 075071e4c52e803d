namespace Korvath;

/// <summary>Tournaments and races against simulated rivals.</summary>
public partial class TournamentManager : Singleton<TournamentManager>
{
    protected override void AwakeSingleton() { }
}
