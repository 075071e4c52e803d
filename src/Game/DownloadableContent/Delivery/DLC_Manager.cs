namespace Korvath;

/// <summary>Fetches new content while one plays. Once a second it goes a step further: it looks for the fastest file server,
/// reads there what exists, and brings the bundles that the player needs.</summary>
public partial class DLC_Manager : Component
{
    private const float _updateMaxTime = 1;

    public GameSettingsData gameSettingsData;

    /// <summary>Turns in a corner while something is on its way.</summary>
    [Optional] public GameObject? loaderObject;

    public bool clearCacheOnStart;
    public bool enableDebugLog;

    /// <summary>Every bundle that a configuration has named since the program started, in the order of fetching.</summary>
    [RunTime] public List<AssetBundleItem> assetBundleItemsList = [];

    private BundleCache? _cache;
    private DLCDownloadState _state = DLCDownloadState.Await;
    private DLCDownloadState _prevState = DLCDownloadState.Error;
    private float _updateTimer;
    private bool _isBusy;

    public static DLC_Manager? Instance => SceneInstance<DLC_Manager>.Get();

    public DLCDownloadState CurrentDownloadState => _state;

    public bool isBusy => _isBusy;

    public bool IsJsonParsed => _isJsonParsed;

    /// <summary>The first search for new content has ended: the levels of the day may be drawn.</summary>
    public bool canLoadDailyMissionData { get; set; }

    public bool IsEmptyAssetBundleItemsList => assetBundleItemsList.Count == 0;

    public static bool CanStartLoadDLC => PlayerDataManager.IsInitialize && TutorialManager.isPrologueTutorialCompleted;

    private BundleCache Cache => _cache ??= new BundleCache(Host.Current.Options.DataFolder);

    public AssetBundleItem? GetAssetBundleItemByName(string bundleName)
    {
        foreach (var item in assetBundleItemsList)
            if (item.assetBundleName == bundleName)
                return item;
        return null;
    }

    /// <summary>The scene that a bundle has brought; none before.</summary>
    public string? GetSceneNameByAssetBundleName(string bundleName) =>
        GetAssetBundleItemByName(bundleName)?.assetBundle is { ScenePaths: [var first, ..] } ? ContentPath.Name(first) : null;

    public void ShowLoaderObject(bool show) => loaderObject.OrNone()?.SetActive(show);

    /// <summary>Loaders announce themselves here; what they load is there already, so nothing is shown.</summary>
    public void ShowLoaderNoTasks() { }

    /// <summary>Logs as an error, to stand out, if <see cref="enableDebugLog"/> is on.</summary>
    public void DebugLog(string message)
    {
        if (enableDebugLog)
            Log.Error(message, this);
    }

    protected override void OnCreated()
    {
        if (SceneInstance<DLC_Manager>.Keep(this))
            Init();
    }

    protected override void OnUpdate()
    {
        if (!CanStartLoadDLC)
        {
            ShowLoaderObject(false);
            return;
        }
        _updateTimer -= Time.Delta;
        if (_updateTimer < 0)
        {
            _updateTimer = _updateMaxTime;
            UpdateState();
        }
        ShowLoaderObject(InternetChecker.internetOn && _state != DLCDownloadState.Completed);
    }

    protected override void OnDestroyed() => _cache?.Dispose();

    private void UpdateState()
    {
        if (InternetChecker.internetOn && !_isServerFound && _state is DLCDownloadState.Completed or DLCDownloadState.Error)
            SetState(DLCDownloadState.Await);
        switch (_state)
        {
            case DLCDownloadState.Await:
                _ = SafeStep.Run(FindServer);
                break;
            case DLCDownloadState.FindServer when !_isBusy:
                ParseJSON();
                break;
            case DLCDownloadState.ParseJSON or DLCDownloadState.Completed when !_isBusy:
                DownloadAllDLC();
                break;
        }
    }

    private void SetState(DLCDownloadState state)
    {
        if (state == _prevState)
            return;
        _state = _prevState = state;
        DebugLog($"DLC STATE = {state}");
    }
}
