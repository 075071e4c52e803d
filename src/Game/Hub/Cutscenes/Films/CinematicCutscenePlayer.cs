namespace Korvath;

/// <summary>Plays the films of hub and levels, one at a time. It stands alone on its object, which it takes to where a film plays.</summary>
public partial class CinematicCutscenePlayer : AbstractCutsceneController
{
    private const float ShortPause = 0.1f;

    public List<CinematicCutsceneItem> cutsceneItemsList = [];

    /// <summary>For trials: not chance but these numbers choose the film.</summary>
    public bool debugMode;
    public int debugBaseOutroCutsceneId;
    public int debugIntroCutsceneId;
    public int debugOutroCutsceneId;
    public CinematicCutsceneType debugCutsceneType;

    /// <summary>After the end of a film that was skipped, and after each wish to skip.</summary>
    [RunTime] public BindableEvent onCutsceneSkipped = new();

    private CinematicCutscene? _currentCutscene;
    private float _currentLength;
    private int _skippedFrame = -1;

    public static CinematicCutscenePlayer? Instance => SceneInstance<CinematicCutscenePlayer>.Get();

    public bool IsPlaying => _currentCutscene.Exists() && _currentCutscene.GameObject.IsActive;

    /// <summary>A film was skipped in this frame: the picture is black, and whatever follows can begin there.</summary>
    public bool HasJustSkipped => _skippedFrame == Time.Frame;

    /// <summary>Of the film that was started last.</summary>
    public CinematicCutsceneType currentCutsceneType { get; private set; }

    /// <summary>Films belong to an occasion, not to a number.</summary>
    public override void ShowCutscene(int itemId) { }

    public void ShowCutscene(CinematicCutsceneType cutsceneType) => ShowCutsceneWithTime(cutsceneType, out _);

    /// <summary>Answers the film's length in seconds, 0 if none began.</summary>
    public void ShowCutsceneWithTime(CinematicCutsceneType cutsceneType, out float cutsceneLength)
    {
        cutsceneLength = 0;
        var point = FindPoint(cutsceneType);
        if (point is null)
            Log.Once(LogLevel.Warning, $"CUTSCENE SHOW ERROR: cutscene point of type \"{cutsceneType}\" not found");
        if (point is null || isCutsceneNow || Draw(cutsceneType, point)?.film.Find() is not { } film)
            return;
        Transform.Place(point.Transform.Position, point.Transform.Rotation);
        var cutscene = film.Copy(Transform).GetComponent<CinematicCutscene>()!;
        _currentCutscene = cutscene;
        _currentLength = cutsceneLength = cutscene.Length;
        currentCutsceneType = cutsceneType;
        Begin(cutscene);
    }

    public void DebugShow() => ShowCutscene(debugCutsceneType);

    /// <summary>Ends when no film runs any more.</summary>
    public async Task ShowCutsceneAsync(CinematicCutsceneType cutsceneType)
    {
        await Wait.Frame;
        if (!this.Exists())
            return;
        ShowCutscene(cutsceneType);
        do
            await Wait.RealSeconds(ShortPause);
        while (isCutsceneNow);
    }

    public void SkipCutscene()
    {
        _skippedFrame = Time.Frame;
        if (LocationLoadManager.IsLoading)
            LoadingBarView.Instance.OrNone()?.StayBlack(); // the portal has begun to lie over its last seconds
        EndCutscene();
        onCutsceneSkipped.Raise();
    }

    /// <summary>Called when the film's place goes: the rest would play under an empty sky.</summary>
    public void EndCutscene() => _currentCutscene.OrNone()?.Skip();

    /// <summary>The length of the film that was started last, if there are any for this occasion.</summary>
    public float GetCutsceneDuration(CinematicCutsceneType cutsceneType) => FilmsFor(cutsceneType).Count > 0 ? _currentLength : 0;

    /// <summary>Reads the films with which a level begins and ends, so that no frame waits for them.</summary>
    public Task Prepare(LocationDataContainer? level) =>
        Read(FilmsOf(level, CinematicCutsceneType.LocationIntro).Concat(FilmsOf(level, CinematicCutsceneType.LocationOutro)));

    protected override string? GetCutsceneTag() => _currentCutscene.OrNone()?.cutsceneTag;

    protected override void OnStarted() =>
        _ = Read(cutsceneItemsList.Where(static item => !IsOfLevel(item.type)).SelectMany(static item => item.cutsceneList));

    protected override void OnCutsceneEnded(AbstractCutscene cutscene)
    {
        base.OnCutsceneEnded(cutscene);
        cutscene.GameObject.SetActive(false);
        Destroy(cutscene.GameObject);
        if (currentCutsceneType == CinematicCutsceneType.CannonBuildFinished)
            PlayerLocalDataController.Instance.CannonBuildFinishCutsceneShowed.Value = true;
    }

    private static Task Read(IEnumerable<CinematicCutsceneItem.Film> films) => Resources.Prepare([.. films.Select(static film => film.film.ToString())]);
}
