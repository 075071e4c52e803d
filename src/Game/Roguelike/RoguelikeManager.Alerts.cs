namespace Korvath;

// What the HUD says about the tournament when the player comes to the hub.
public partial class RoguelikeManager
{
    /// <summary>Tells the score of the last run while a tournament is on; a run that brought none is no news.</summary>
    public static void ShowScoreGameAlert()
    {
        if (TournamentManager.HasOpenTournament && Mission is { Score: > 0 } last)
            HudMessages.ShowScoreRoguelikeGame(last.Score, TournamentManager.Tournament!.GetPlayerPlace() + 1, GetPlaceColour());
    }

    /// <summary>Tells the player's place in a running tournament. One that only waits for the points of a run has no time to tell.</summary>
    public static void ShowTournamentAlert()
    {
        if (TournamentManager.HasOpenTournament && TournamentManager.GetRemainingTimeTournament() > TimeSpan.Zero)
            HudMessages.ShowTournamentRoguelike(TournamentManager.Tournament!.GetPlaceText(), GetPlaceColour(),
                TournamentMenu.GetFormattedShortTime(TournamentManager.GetRemainingTimeTournament()).ToLowerInvariant());
    }

    /// <summary>Better or worse than when he last looked.</summary>
    private static Vector4 GetPlaceColour() => TournamentManager.Tournament!.GetSeenPlace().CompareTo(Store.TournamentLastPlayerPlace.Value) switch
    {
        < 0 => Rules.greenAlert,
        > 0 => Rules.redAlert,
        _ => Vector4.One,
    };
}
