namespace Korvath;

/// <summary>Everybody in the present tournament by his place. One ordered list says where rows, zones and separators lie;
/// the player's own row stays at the edge behind which it would be out of sight.</summary>
public partial class TournamentLeaderboard : Component
{
    public Scroll scrollRect;
    public GameObject content;
    public PlayerLeaderboardView playerView;
    public Rows<PlayerLeaderboardView> bots;

    /// <summary>The ground of the places that lead up a league, and the line below them.</summary>
    public GameObject zonaGreenSub;
    public GameObject zonaGreenView;

    /// <summary>The ground of the places that lead down, and the line above them.</summary>
    public GameObject zonaRedSub;
    public GameObject zonaRedView;
    public float offsetBottom = 7;

    /// <summary>By how much a zone is larger than its rows.</summary>
    public float zonaSizeOffset = 5;
    public bool useScrollTick = true;

    private readonly List<PlayerLeaderboardView> _all = [];
    private bool _isPinned;
    private int _selectedElement = -1;

    /// <summary>The player's row stands at its place.</summary>
    public event Action? OnViewPlaceEnd;

    public GameObject Root => scrollRect.GameObject;
    public bool IsInitialize { get; private set; }
    public Vector3 PlayerViewPosition => playerView.Transform.Position;

    public bool canScroll { get => scrollRect.Vertical; set => scrollRect.Vertical = value; }

    private static PlayerLocalDataController Store => PlayerLocalDataController.Instance;
    private static TournamentGroupData Rules => TournamentManager.TournamentGroupData;
    private float RowHeight => playerView.Rect.Height;
    private float Visible => scrollRect.Rect.Height;
    private int LastUp => Math.Min(Rules.maxToUpLeague, _all.Count - 1);
    private bool HasDown => Rules.minToDownLeague < _all.Count;

    /// <summary>How far the list is scrolled down.</summary>
    private float Passed
    {
        get => scrollRect.Place.Y;
        set => scrollRect.Place = new Vector2(0, Math.Clamp(value, 0, Math.Max(0, content.Rect.Height - Visible)));
    }

    /// <summary>Shows the player where he saw himself last, and moves him to his present place.</summary>
    public void Init()
    {
        if (TournamentManager.Tournament is not { } tournament)
            return;
        var place = tournament.GetSeenPlace();
        var last = Store.TournamentLastPlayerPlace.Value is >= 0 and var stored ? stored : place;
        Fill(tournament.GetLeaderBoardList(last));
        scrollRect.Changed.Add(OnScroll);
        CenterOnPlayer();
        IsInitialize = true;
        Store.TournamentLastPlayerPlace.Value = place;
        if (playerView.Place == place)
            OnViewPlaceEnd?.Invoke();
        else
            BeginMove(place);
    }

    /// <summary>Shows everybody as he stands now, and the player himself if his row was still on its way.</summary>
    public void UpdateView()
    {
        if (!IsInitialize || TournamentManager.Tournament is not { } tournament)
            return;
        var wasMoving = _move is not null;
        EndMove();
        Fill(tournament.GetLeaderBoardList(tournament.GetSeenPlace()));
        Store.TournamentLastPlayerPlace.Value = playerView.Place;
        if (wasMoving)
            CenterOnPlayer();
    }

    public void OnContentCenterRelativelyPlayer() => CenterOnPlayer();

    /// <summary>Whoever waited for the player's row doesn't any more.</summary>
    public void ForgetListeners() => OnViewPlaceEnd = null;

    private void Fill(List<PlayerTournament> board)
    {
        bots.Show(board.Count - 1);
        _all.Clear();
        var passed = 0;
        for (var place = 0; place < board.Count; place++)
        {
            var entry = board[place];
            var row = entry.IsPlayer ? playerView : bots[passed++];
            row.UpdateView(entry.IsPlayer ? PlayerDataManager.Data.Account.NickName : entry.Name, place, entry.Score, entry.IsPlayer || entry.HasBadge);
            _all.Add(row);
        }
        RecalculatePositions();
    }

    private void RecalculatePositions()
    {
        content.Rect.Height = OffsetOf(_all.Count) + offsetBottom;
        foreach (var row in _all)
            Put(row.GameObject, OffsetOf(row.Place));
        RecalculateSizeLeagueZone();
        OnScroll();
    }

    private void RecalculateSizeLeagueZone()
    {
        var hasUp = LastUp >= 0;
        zonaGreenSub.SetActive(hasUp);
        zonaGreenView.SetActive(hasUp);
        if (hasUp)
        {
            var end = OffsetOf(LastUp) + RowHeight;
            Put(zonaGreenView, end);
            Put(zonaGreenSub, 0);
            zonaGreenSub.Rect.Height = end + zonaGreenView.Rect.Height;
        }
        zonaRedSub.SetActive(HasDown);
        zonaRedView.SetActive(HasDown);
        if (!HasDown)
            return;
        var start = OffsetOf(Rules.minToDownLeague) - zonaRedView.Rect.Height;
        Put(zonaRedView, start);
        Put(zonaRedSub, start);
        zonaRedSub.Rect.Height = OffsetOf(_all.Count) + zonaSizeOffset - start;
    }

    /// <summary>From the top of the list to the top of a place.</summary>
    private float OffsetOf(int place) => zonaSizeOffset + place * RowHeight
        + (place > Rules.maxToUpLeague ? zonaGreenView.Rect.Height : 0)
        + (place >= Rules.minToDownLeague ? zonaRedView.Rect.Height : 0);

    private static void Put(GameObject item, float offset) => item.Rect.AnchoredPosition = new Vector2(item.Rect.AnchoredPosition.X, -offset);

    private float CenterOf(int place) => OffsetOf(place) + (RowHeight - Visible) / 2;

    private void CenterOnPlayer()
    {
        Passed = CenterOf(playerView.Place);
        OnScroll();
    }

    private void OnScroll(Vector2 share) => OnScroll();

    private void OnScroll()
    {
        if (_move is not null)
            return;
        var own = OffsetOf(playerView.Place);
        var shown = Math.Clamp(own, Passed, Math.Max(Passed, Passed + Visible - RowHeight));
        Put(playerView.GameObject, shown);
        var isPinned = MathF.Abs(own - shown) > 0.5f;
        if (isPinned != _isPinned && IsInitialize)
            Play(isPinned ? SoundKeys.ROGUELIKE_TOURNAMENT_TILE_STICK : SoundKeys.ROGUELIKE_TOURNAMENT_TILE_UNSTICK);
        _isPinned = isPinned;
        CalculateTick();
    }

    /// <summary>Ticks for each row that passes the upper edge.</summary>
    private void CalculateTick()
    {
        var closest = (int)MathF.Round(Passed / RowHeight);
        if (closest == _selectedElement)
            return;
        if (useScrollTick && _selectedElement >= 0)
            Play(SoundKeys.ROGUELIKE_TOURNAMENT_SCROLL_TICK);
        _selectedElement = closest;
    }

    private static void Play(string key) => MainSoundManager.Instance.OrNone()?.PlayUISound(key);
}
