namespace Korvath;

/// <summary>How the player stands in the tournament, in a few words.</summary>
public class TournamentDisplay : Component
{
    private const float TimePace = 0.1f;

    /// <summary>Shown while the tournament runs.</summary>
    public GameObject activeTournament;
    public Text leagueText;
    public Text scoreText;
    public Text placeText;

    /// <summary>Shown when it is over.</summary>
    public GameObject disactiveTournament;
    public Text leagueTextDisactive;
    public Text timeText;

    private float _t;

    public void UpdateView()
    {
        var tournament = TournamentManager.IsActive ? TournamentManager.Tournament : null;
        activeTournament.SetActive(tournament is { IsActive: true });
        disactiveTournament.SetActive(tournament is { IsActive: false });
        if (tournament is null)
        {
            timeText.Content = "";
            return;
        }
        leagueText.Content = leagueTextDisactive.Content = Localization.Labelled(MultiLanguages.TOURNAMENT, LeagueNames.Of(PlayerDataManager.Data.RoguelikeData.League));
        placeText.Content = Localization.Labelled(MultiLanguages.PLACE, tournament.GetPlaceText());
        scoreText.Content = Localization.Labelled(MultiLanguages.SCORE, AppUtilities.FormatMoneyToString(tournament.PlayerScore));
    }

    protected override void OnStarted()
    {
        UpdateView();
        TournamentManager.OnTournamentStart.Add(UpdateView);
        TournamentManager.OnTournamentUpdate.Add(UpdateView);
        TournamentManager.OnTournamentEnd.Add(UpdateView);
    }

    protected override void OnDestroyed()
    {
        TournamentManager.OnTournamentStart.Remove(UpdateView);
        TournamentManager.OnTournamentUpdate.Remove(UpdateView);
        TournamentManager.OnTournamentEnd.Remove(UpdateView);
    }

    protected override void OnLateUpdate()
    {
        _t -= Time.RealDelta;
        if (_t >= 0 || !TournamentManager.IsActive)
            return;
        _t = TimePace;
        timeText.Content = TournamentManager.Tournament is { IsUnpaid: false } tournament ? TournamentMenu.GetRemainingText(tournament) : "";
    }
}
