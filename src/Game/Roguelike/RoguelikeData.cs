namespace Korvath;

/// <summary>The league of tournaments; the numbers are stored.</summary>
public enum League
{
    Newbie = 0,
    Mercenary = 1,
    Professional = 2,
    Challenger = 3,
    Master = 4,
    Grandmaster = 5,
    Legend = 6,
}

/// <summary>What the player keeps of the runs through generated locations.</summary>
[Record]
public class RoguelikeData
{
    private EventValueInt tickets = new(0);
    private EventValueInt rcoin = new(0);
    private int record;
    private int maxLocationNumber;
    private PumpingRoguelike pumping = new();
    private CupsRoguelike cups = new();
    private League league;

    public EventValueInt TicketsValue => tickets;
    public EventValueInt RCoinValue => rcoin;
    public PumpingRoguelike Pumping => pumping;
    public CupsRoguelike Cups => cups;
    private static SaveData Save => PlayerDataManager.Data;

    public int Tickets { get => tickets.Value; set => Save.Change(tickets, value, "roguelikeData/tickets/_value"); }

    /// <summary>The currency of the runs.</summary>
    public int RCoin { get => rcoin.Value; set => Save.ChangeBalance(RunBalances.Coins, rcoin, value, "roguelikeData/rcoin/_value", alwaysUpload: true); }

    /// <summary>The best score of a run.</summary>
    public int Record { get => record; set => Save.Change(ref record, value, "roguelikeData/record"); }

    public int MaxLocationNumber { get => maxLocationNumber; set => Save.Change(ref maxLocationNumber, value, "roguelikeData/maxLocationNumber"); }

    public League League { get => league; set => Save.Change(ref league, value, "roguelikeData/league"); }

    /// <summary>One league up or down, as far as there is one.</summary>
    public void ChangeLeague(int direction) => League = (League)Math.Clamp((int)league + direction, (int)League.Newbie, (int)League.Legend);

    public void ResetPumping() => pumping = new PumpingRoguelike();

    public void ResetCups() => cups = new CupsRoguelike();
}
