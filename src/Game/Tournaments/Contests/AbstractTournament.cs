using System.Globalization;

namespace Korvath;

/// <summary>The player against simulated rivals. Where he is meant to end is drawn at the beginning, and the rivals move by it.
/// Stored in this order and spelling.</summary>
[Record]
public abstract partial class AbstractTournament
{
    private PlayerTournament player = new();
    private List<PlayerTournament> bots = [];
    private Place place = new();
    private PlaceType placeType = PlaceType.None;
    private bool isActive;
    private bool isRewarded;
    [RunTime] private TournamentData data = null!;
    private string _startDate = "";
    private string _lastPlayDate = "";
    private string _finishDate = "";
    [RunTime] private ReadDate _start;
    [RunTime] private ReadDate _lastPlay;
    [RunTime] private ReadDate _finish;

    /// <summary>When it began by other clocks that the device has had.</summary>
    private List<string> _otherStarts = [];

    protected AbstractTournament() { }

    protected AbstractTournament(DateTime startDate, TournamentData data)
    {
        StartDate = LastPlayDate = startDate;
        this.data = data;
        player = new PlayerTournament { Name = PlayerDataManager.Data.Account.NickName, IsPlayer = true };
        for (var i = 0; i < data.countBots; i++)
            bots.Add(new PlayerTournament { Name = $"Player{Chance.Range(100000, 999999)}" });
        GiveStart();
        bots = [.. bots.OrderByDescending(static bot => bot.Score)];
        place = data.GetPlace(out placeType);
        isActive = true;
    }

    public int GameNumber => player.GameNumber;
    public int PlayerScore => player.Score;

    /// <summary>Where the player is meant to end.</summary>
    public Place Place => place;
    public PlaceType PlaceType => placeType;
    public bool IsActive => isActive;
    public bool IsRewarded => isRewarded;

    /// <summary>It is over, and its prize waits.</summary>
    public bool IsUnpaid => !isActive && !isRewarded;

    public TournamentData Data => data;
    public DateTime StartDate { get => _start.Of(_startDate, "startDate"); private set => _startDate = AppUtilities.ConvertDateToString(value); }

    /// <summary>The date of the player's last run. As long as it is the start's, he hasn't seen the contest.</summary>
    public DateTime LastPlayDate { get => _lastPlay.Of(_lastPlayDate, "lastPlayDate"); private set => _lastPlayDate = AppUtilities.ConvertDateToString(value); }

    public DateTime FinishDate { get => _finish.Of(_finishDate, "finishDate"); protected internal set => _finishDate = AppUtilities.ConvertDateToString(value); }

    protected PlayerTournament Player => player;

    public void UpdateTournamentData(TournamentData data) => this.data = data;

    public void UpdateBotNickNames(List<string> names)
    {
        for (var i = 0; i < Math.Min(names.Count, bots.Count); i++)
            bots[i].Name = names[i];
    }

    /// <summary>The player stands before everybody with the same score.</summary>
    public int GetPlayerPlace()
    {
        var ahead = 0;
        foreach (var bot in bots)
            if (bot.Score > player.Score)
                ahead++;
        return ahead;
    }

    /// <summary>Where he sees himself while it goes on: without points he has no place yet, and comes in from below by his first ones.</summary>
    public int GetSeenPlace() => player.Score > 0 || !isActive ? GetPlayerPlace() : bots.Count;

    /// <summary>His place as he reads it: without points he has none yet.</summary>
    public string GetPlaceText() => player.Score > 0 ? (GetPlayerPlace() + 1).ToString(CultureInfo.InvariantCulture) : "–";

    /// <summary>All by their score.</summary>
    public List<PlayerTournament> GetLeaderBoardList() => [.. GetPlayersList().OrderByDescending(static entry => entry.Score)];

    /// <summary>The rivals by their score, and the player where he stood before.</summary>
    public List<PlayerTournament> GetLeaderBoardList(int lastPlacePlayer)
    {
        List<PlayerTournament> list = [.. bots.OrderByDescending(static bot => bot.Score)];
        list.Insert(Math.Clamp(lastPlacePlayer, 0, list.Count), player);
        return list;
    }

    /// <summary>The player, then his rivals in an order that stays.</summary>
    public List<PlayerTournament> GetPlayersList() => [player, .. bots];

    public virtual void AddScoreOnlyPlayer(int addScorePlayer)
    {
        player.GameNumber++;
        LastPlayDate = TournamentManager.DateTimeNow;
        player.Score += addScorePlayer;
    }

    /// <summary>Books what the player has won, or 0 when only time has passed, and lets the rivals answer.</summary>
    public virtual void CalculateLeaderBoard(int addScorePlayer) { }

    /// <summary>Draws the player to first place, or down to the last ones.</summary>
    public void ResetPlace(PlaceType type, bool lastPlace)
    {
        placeType = type;
        var lose = data.GetLosePlace();
        place = type == PlaceType.Lose ? new Place(lastPlace ? lose.max : lose.min, lose.max) : new Place(0, 0);
    }

    public virtual void Finish() => isActive = false;

    public virtual void FinishImmediately() => (isActive, isRewarded) = (false, true);

    public virtual void SetTakedReward(bool value) => isRewarded = value;

    public virtual void SetFinishDate(DateTime date) => FinishDate = date;

    /// <summary>A contest whose start lies ahead of the clock would last until then: it begins now, as far along as it was. It may also be this clock
    /// that is wrong, so no start is forgotten: the latest that has passed counts. False if that is the one which counts already.</summary>
    public bool MendStart(DateTime now)
    {
        if (StartDate <= now && _otherStarts.Count == 0)
            return false;
        List<DateTime> starts = [StartDate];
        foreach (var text in _otherStarts)
            if (SaveDate.TryParse(text, out var date))
                starts.Add(date);
        var start = starts.Where(date => date <= now).DefaultIfEmpty(now).Max();
        if (start == StartDate)
            return false;
        starts.Remove(start);
        _otherStarts = starts.ConvertAll(AppUtilities.ConvertDateToString);
        MoveStart(start);
        return true;
    }

    public void OnFirstShow() => LastPlayDate = LastPlayDate.AddSeconds(1);

    public virtual string ToJson() => Json.Write(this);

    protected virtual void MoveStart(DateTime start) => (StartDate, LastPlayDate) = (start, LastPlayDate + (start - StartDate));

    /// <summary>Each rival with his direction: before the player's band, in it or behind it.</summary>
    protected IEnumerable<(PlayerTournament Bot, int Direction)> GetRivals()
    {
        var board = GetLeaderBoardList();
        var passed = 0;
        for (var i = 0; i < board.Count; i++)
            if (!board[i].IsPlayer)
                yield return (board[i], passed++ < place.min ? -1 : i <= place.max ? 0 : 1);
    }

    /// <summary>Some carry a badge, and where the tuning wants it half of them are ahead.</summary>
    private void GiveStart()
    {
        var (badges, percent) = data.startWithScore ? (2, 50) : (1, 25);
        if (data.startWithScore)
            foreach (var bot in bots.Take(data.countBots / 2 + Chance.Range(-(data.countBots / 5), data.countBots / 5)))
                bot.Score = data.GetRandomScore();
        for (; badges > 0 && bots.Count > 1; badges--)
            bots[Chance.Range(0, bots.Count / 2)].HasBadge = Chance.Range(0, 100) < percent;
    }

    /// <summary>A stored date is read once, and one that can't be read is told of once.</summary>
    private struct ReadDate
    {
        private string? _text;
        private DateTime _date;

        public DateTime Of(string text, string name)
        {
            if (ReferenceEquals(text, _text))
                return _date;
            _text = text;
            if (!SaveDate.TryParse(text, out _date))
            {
                _date = DateTime.UnixEpoch;
                Log.Error($"AbstractTournament.GetDateTime() ERROR in {name}={text}");
            }
            return _date;
        }
    }
}
