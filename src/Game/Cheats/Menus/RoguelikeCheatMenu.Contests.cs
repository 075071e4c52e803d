namespace Korvath;

// Contests without two days of waiting. Offline they stand still, and nothing happens.
public partial class RoguelikeCheatMenu
{
    private const int GoodRun = 5000;
    private const int PoorRun = 250;
    private const int WholeRace = 10;

    public Button startTournametButton;
    public Button startRaceButton;
    public Button winPlayButton;
    public Button losePlayButton;
    public Button winPlayRaceButton;
    public Button losePlayRaceButton;
    public Button endTournametButton;
    public Button endRaceButton;
    public Button winButton;
    public Button loseButton;

    private void AddContests()
    {
        Add(startTournametButton, TournamentManager.StartTournament);
        Add(startRaceButton, static () => TournamentManager.StartRace(freeRace: true));
        Add(winPlayButton, static () => TournamentManager.AddScoreTournament(GoodRun));
        Add(losePlayButton, static () => TournamentManager.AddScoreTournament(PoorRun));
        Add(winPlayRaceButton, static () => TournamentManager.AddScoreRace(WholeRace));
        Add(losePlayRaceButton, static () => TournamentManager.AddScoreRace(1));
        Add(endTournametButton, TournamentManager.FinishTournament);
        Add(endRaceButton, TournamentManager.FinishRace);
        Add(winButton, static () => Steer(PlaceType.Win));
        Add(loseButton, static () => Steer(PlaceType.Lose));
    }

    private static void Add(Button button, Action act) => button.Clicked.Add(() =>
    {
        if (TournamentManager.IsActive)
            act();
    });

    private static void Steer(PlaceType place)
    {
        TournamentManager.Tournament?.ResetPlace(place, lastPlace: false);
        TournamentManager.Race?.ResetPlace(place, lastPlace: false);
        TournamentManager.Save();
    }
}
