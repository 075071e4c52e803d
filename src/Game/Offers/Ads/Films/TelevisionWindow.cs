using Engine.Content;
using Services.Advertising;

namespace Korvath;

/// <summary>An old television. While a film runs on it the game stands still, or an offer could end behind it.</summary>
public class TelevisionWindow : AbstractDialog
{
    /// <summary>Seconds of every film.</summary>
    public const float Length = 8;

    /// <summary>They take turns.</summary>
    public List<PrefabReference> films = [];

    /// <summary>Where a film's things stand.</summary>
    public Transform stage;

    public Text caption;

    /// <summary>Fills up until the reward is due.</summary>
    public Image ring;

    public Button closeButton;

    /// <summary>A press on the picture.</summary>
    public Button screen;

    private readonly TaskCompletionSource<VideoEnd> _end = new();
    private TelevisionFilm? _film;
    private float _seconds;

    /// <summary>Shows the film of a turn, and answers how it ended as soon as the game runs again.</summary>
    public static Task<VideoEnd> Play(int turn, Action clicked)
    {
        if (UIManager.TelevisionWindow() is not { } set)
            return Task.FromResult(VideoEnd.Failed);
        set.IsHalting = true;
        set.screen.Clicked.Add(clicked);
        if (!set.Begin(turn))
            set.End(VideoEnd.Failed);
        return set._end.Task;
    }

    public static void Prepare(int turn)
    {
        if (Resources.Prefab("UI/TelevisionWindow")?.GetComponent<TelevisionWindow>() is { } set && set.FilmOf(turn).Path is { } path)
            _ = Resources.Prepare([path]);
    }

    /// <summary>All films, one after the other.</summary>
    public override async void ShowSample()
    {
        for (var turn = 0; turn < films.Count && this.Exists() && Begin(turn); turn++)
            await Wait.RealSeconds(Length - 0.1f);
    }

    public override void Close() => End(VideoEnd.Closed);

    protected override void OnUpdate()
    {
        if (!_film.Exists())
            return;
        _seconds += Time.RealDelta;
        ring.FillAmount = _seconds / Length;
        caption.GameObject.SetActive(_seconds >= _film.captionTime);
        if (_seconds >= Length)
            End(VideoEnd.Watched);
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        _end.TrySetResult(VideoEnd.Closed);
    }

    private PrefabReference FilmOf(int turn) => films[turn % films.Count];

    private bool Begin(int turn)
    {
        if (_film.Exists())
            Destroy(_film.GameObject);
        _film = FilmOf(turn).Find()?.Copy(stage).GetComponent<TelevisionFilm>();
        _seconds = 0;
        caption.Content = Localization.Instance.GetTextByKey(_film?.caption) ?? "";
        return _film is not null;
    }

    /// <summary>Only the first end counts: the window lives to the end of the frame.</summary>
    private void End(VideoEnd end)
    {
        if (_end.Task.IsCompleted)
            return;
        IsHalting = false;
        base.Close();
        _end.SetResult(end);
    }
}
