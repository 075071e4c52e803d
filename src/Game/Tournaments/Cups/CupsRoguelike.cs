using Korvath.Records;

namespace Korvath;

/// <summary>Whether the player has one of the cups.</summary>
[Record]
public class CupRoguelikeSave : CollectionRecord
{
    private int id;
    private bool isCollect;

    public CupRoguelikeSave() { }

    public CupRoguelikeSave(int id, bool isCollect)
    {
        this.id = id;
        this.isCollect = isCollect;
    }

    public override string PATH => "roguelikeData/cups/data/";

    public int ID => id;
    public bool IsCollect => isCollect;

    public void SetCollect(int index, bool isCollect)
    {
        this.isCollect = isCollect;
        Upload(index);
    }
}

/// <summary>The player's cups and the wins that lead to them.</summary>
[Record]
public class CupsRoguelike : Records.DataCollection<CupRoguelikeSave>
{
    private int countWinTournamentGame;
    private int countWinTournamentGameInSuccession;
    private int countWinRaceGame;
    private int countWinRaceGameInSuccession;

    public override string PATH => "roguelikeData/cups/data/";

    public int CountWinTournamentGame { get => countWinTournamentGame; set => Set(ref countWinTournamentGame, value, nameof(countWinTournamentGame)); }

    public int CountWinTournamentGameInSuccession
    {
        get => countWinTournamentGameInSuccession;
        set => Set(ref countWinTournamentGameInSuccession, value, nameof(countWinTournamentGameInSuccession));
    }

    public int CountWinRaceGame { get => countWinRaceGame; set => Set(ref countWinRaceGame, value, nameof(countWinRaceGame)); }

    public int CountWinRaceGameInSuccession
    {
        get => countWinRaceGameInSuccession;
        set => Set(ref countWinRaceGameInSuccession, value, nameof(countWinRaceGameInSuccession));
    }

    public bool IsCollected(int id) => data.Find(cup => cup.ID == id)?.IsCollect == true;

    public void SetCollected(int id, bool collect)
    {
        var index = data.FindIndex(cup => cup.ID == id);
        if (index >= 0)
            data[index].SetCollect(index, collect);
        else
            Add(new CupRoguelikeSave(id, collect));
    }

    private static void Set(ref int field, int value, string name) => PlayerDataManager.Data.Change(ref field, value, "roguelikeData/cups/" + name);
}
