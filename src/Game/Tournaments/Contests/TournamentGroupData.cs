namespace Korvath;

/// <summary>The rules of both kinds of contest.</summary>
public class TournamentGroupData : DataAsset
{
    public TournamentData tournament = new();
    public TournamentData race = new();

    /// <summary>The last place that leads up a league, and the first one that leads down; the first of all is 0.</summary>
    public int maxToUpLeague = 9;
    public int minToDownLeague = 20;
}
