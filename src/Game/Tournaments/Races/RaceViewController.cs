namespace Korvath;

/// <summary>The lanes of a race: the player's first, then his rivals' in an order that stays.</summary>
public class RaceViewController : Component
{
    public Rows<PlayerRaceView> playersView;

    public void UpdateView(Race race, bool updateRealtime)
    {
        var players = race.GetPlayersList();
        var board = race.GetLeaderBoardList();
        playersView.Show(players.Count, (lane, i) => lane.Init(i, players[i], board.IndexOf(players[i]), race, updateRealtime));
        PlayerLocalDataController.Instance.LastMaxScoreRace.Value = race.NeedCountLocation;
    }
}
