using Korvath.Storage;

namespace Korvath;

// Tournaments, races and cups.
public partial class PlayerLocalDataController
{
    private static readonly string NoDate = DateTime.MinValue.ToString(System.Globalization.CultureInfo.InvariantCulture);

    public readonly StoredString Tournament_ = new("Tournament");
    public readonly StoredString Race_ = new("Race");
    public readonly StoredString TournamentUpdateOffline = new("TournamentUpdateOffline", NoDate);
    public readonly StoredString RaceUpdateOffline = new("RaceUpdateOffline", NoDate);
    public readonly StoredInt TournamentLastPlayerPlace = new("TournamentPlayerPlace", -1);
    public readonly StoredInt RaceLastPlayerPlace = new("RacePlayerPlace");
    public readonly StoredInt CountTournamentGameForWin = new("CountTournamentGameForWin", -1);
    public readonly StoredInt CountRaceGameForWin = new("CountRaceGameForWin", -1);
    public readonly StoredInt CountTournamentGameForLose = new("CountTournamentGameForLose");
    public readonly StoredInt CountRaceGameForLose = new("CountRaceGameForLose");
    public readonly StoredInt LastMaxScoreRace = new("LastMaxScoreRace");
    public readonly StoredInt LastLeague = new("LastLeague");
    public readonly StoredInt MaxLeague = new("MaxLeague");
    public readonly StoredInt RaceWinCount = new("RaceWin");
    public readonly StoredInt RaceLoseCount = new("RaceLose");
    public readonly StoredInt TournamentWinCount = new("TournamentWin");
    public readonly StoredInt TournamentLoseCount = new("TournamentLose");
    public readonly StoredBool ConfirmationTournamentShowed = new("ConfirmationTournamentShowed");
    public readonly StoredBool ConfirmationTournamentReward = new("ConfirmationTournamentReward");
    public readonly StoredBool CanStartTournament = new("CanStartTournament");
    public readonly StoredInt TournamentGameNumber = new("TournamentGameNumber");
    public readonly StoredInt RaceGameNumber = new("RaceGameNumber");

    public bool GetTournamentHardcodedWin(int id) => GetFlag($"TournamenWin{id}");

    public void SetTournamentHardcodedWin(int id, bool value) => SetFlag($"TournamenWin{id}", value);

    public bool GetTournamentHardcodedLose(int id) => GetFlag($"TournamenLose{id}");

    public void SetTournamentHardcodedLose(int id, bool value) => SetFlag($"TournamenLose{id}", value);

    public float GetTournamentMainScales(int id) => Preferences.GetFloat($"TournamentMainScales{id}", 0.5f);

    public void SetTournamentMainScales(int id, float value) => Preferences.Set($"TournamentMainScales{id}", value);

    public float GetTournamentAdditionalScales(int id, int index) => Preferences.GetFloat($"TournamentAdditionalScales{id}.{index}", 0.5f);

    public void SetTournamentAdditionalScales(int id, int index, float value) => Preferences.Set($"TournamentAdditionalScales{id}.{index}", value);

    public int GetRaceLastScore(int id) => Preferences.GetInt($"RaceLastScore{id}");

    public void SetRaceLastScore(int id, int score) => Preferences.Set($"RaceLastScore{id}", score);

    /// <summary>Forgets the scores last shown, the player's and those of his rivals.</summary>
    public void ResetRace(int botsCount)
    {
        LastMaxScoreRace.Value = 0;
        for (var id = 0; id <= botsCount; id++)
            SetRaceLastScore(id, 0);
    }

    public bool GetCupTempCollected(int id) => GetFlag($"CupTempCollect{id}");

    public void SetCupTempCollect(int id, bool value) => SetFlag($"CupTempCollect{id}", value);
}
