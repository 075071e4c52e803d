using System.Globalization;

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

    public int Tickets { get => tickets.Value; set => Set(tickets, value, "tickets/_value"); }

    /// <summary>The currency of the runs.</summary>
    public int RCoin { get => rcoin.Value; set => Set(rcoin, value, "rcoin/_value", alwaysUpload: true); }

    /// <summary>The best score of a run.</summary>
    public int Record { get => record; set => Set(ref record, value, "record"); }

    public int MaxLocationNumber { get => maxLocationNumber; set => Set(ref maxLocationNumber, value, "maxLocationNumber"); }

    public League League
    {
        get => league;
        set
        {
            if (league == value)
                return;
            league = value;
            Upload("league", ((int)value).ToString(CultureInfo.InvariantCulture));
        }
    }

    /// <summary>One league up or down, as far as there is one.</summary>
    public void ChangeLeague(int direction) => League = (League)Math.Clamp((int)league + direction, (int)League.Newbie, (int)League.Legend);

    public void ResetPumping() => pumping = new PumpingRoguelike();

    public void ResetCups() => cups = new CupsRoguelike();

    private static void Set(EventValueInt counter, int value, string path, bool alwaysUpload = false)
    {
        if (counter.Value == value)
            return;
        counter.Value = value;
        Upload(path, counter.StoredText, alwaysUpload);
    }

    private static void Set(ref int field, int value, string path)
    {
        if (field == value)
            return;
        field = value;
        Upload(path, value.ToString(CultureInfo.InvariantCulture));
    }

    private static void Upload(string path, string data, bool alwaysUpload = false) =>
        PlayerDataManager.Data.AddUploadData("roguelikeData/" + path, data, alwaysUpload);
}
