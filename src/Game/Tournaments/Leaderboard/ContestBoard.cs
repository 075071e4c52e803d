using Engine.Rendering;

namespace Korvath;

/// <summary>The stand in the room of runs: who leads the tournament, and a lamp in the colour of the player's league.</summary>
public class ContestBoard : Component
{
    private const float Pause = 2;

    public List<WorldText> lines = [];
    public SpriteRenderer emblem;
    public SpriteRenderer shine;
    public List<Vector4> leagueColours = [];

    private Pace _updates;

    protected override void OnUpdate()
    {
        if (_updates.IsDue(Pause))
            UpdateView();
    }

    private void UpdateView()
    {
        emblem.Colour = shine.Colour = leagueColours[(int)PlayerDataManager.Data.RoguelikeData.League];
        var best = TournamentManager.HasOpenTournament && TournamentManager.Tournament is { } tournament ? tournament.GetLeaderBoardList(tournament.GetSeenPlace()) : [];
        for (var i = 0; i < lines.Count; i++)
            lines[i].Content = i < best.Count ? $"{i + 1}  {(best[i].IsPlayer ? PlayerDataManager.Data.Account.NickName : best[i].Name)}" : "";
    }
}
