namespace Korvath;

/// <summary>Spare: content is fetched by a <see cref="DLC_Manager"/>. The old downloader: it measures the servers one after the other, takes a list from the fastest, and fetches all that stands there.
/// What it brings is handed to the unpacker beside it, which files only what the new lists name.</summary>
public partial class DLC_Controller : Component
{
    private const float _checkInetMaxTime = 0.2f;

    [Optional] public GameSettingsData? gameSettingsData;
    [Authored] private bool _isEditorServer;
    [Authored] private bool _isDebugMode;
    [Authored] private bool _clearCacheOnStart;
    [Authored, Optional] private GameObject? _loadingCircleControl;
    [Authored] private string[] _serverUrls = [];

    [RunTime] public DLCDownloadState currentStateDLC = DLCDownloadState.Await;
    [RunTime] public DLCDownloadState prevStateDLC = DLCDownloadState.Await;
    [RunTime] public List<DLCItem> dlcItemsList = [];
    [RunTime] public int versionJSON = 1;
    [RunTime] public bool hasAlreadyDownloadedDLC;
    [RunTime] public float loadingPercent;
    [RunTime] public int currentDlcId = -1;

    private readonly List<ContentBundle> _loadedAssetBundlesList = [];
    private BundleCache _cache = null!;
    private DLC_Unpacker? _dlcUnpacker;
    private float[] _serversPing = [];
    private int _selectedServerId;
    private int _prevDlcId = -1;
    private string _stringJSON = "";
    private string _jsonFileName = "";
    private bool _needDownloadDLC = true;
    private float _checkInetTimer;
    private int _loadingTaskCount;
    private int _dlcSessionNumber;

    public static DLC_Controller? Instance => SceneInstance<DLC_Controller>.Get();

    private string StoredListKey => $"laterJSON{versionJSON}";

    public string GetFullUrlToServer(int server) => $"{_serverUrls[server]}/DLC/JSON/{versionJSON}/";

    public string GetFullUrlToServerForDLC(int server) => $"{_serverUrls[server]}/DLC/";

    public bool CheckPingReadyAll() => Array.TrueForAll(_serversPing, static time => time > 0);

    public void DownloadJSON() => StartRoutine(IEDownloadJSON());

    public void FindBestServer() => StartRoutine(IEFindBestServer());

    public void DownloadDLC() => StartRoutine(IEDownloadDLC());

    public void SendDLCStartedEvent() => StartRoutine(IEWaitForItems());

    public void ShowLoaderNoTasks() => StartRoutine(IEShowLoader());

    /// <summary>The sign stays while any task wants it.</summary>
    public void ShowLoadingCircleControl(bool show)
    {
        _loadingTaskCount += show ? 1 : -1;
        if (show || _loadingTaskCount <= 0)
            _loadingCircleControl.OrNone()?.SetActive(show);
    }

    public void SendPingEvent(int server) => Send($"DLC: Ping {_serverUrls[server]}" + _serversPing[server] switch
    {
        <= 100 => " <= 100 ms.",
        <= 500 => " = 101 - 500 ms.",
        <= 1000 => " = 501 - 1000 ms.",
        _ => " > 1000 ms.",
    });

    public void SendDownloadEvent_1(float milliseconds) =>
        Send($"DLC: Download Asset: {dlcItemsList[currentDlcId].Name} . Download Time{DLC_Manager.GetAssetTime(milliseconds)}");

    public void SendDownloadEvent_2(float milliseconds)
    {
        var text = "DLC: Bundles Download Time" + DLC_Manager.GetAssetTime(milliseconds);
        Send(text);
        Send($"{text} Session: {(_dlcSessionNumber <= 4 ? _dlcSessionNumber : "5+")}");
    }

    protected override void OnCreated()
    {
        if (!SceneInstance<DLC_Controller>.Keep(this))
            return;
        if (gameSettingsData is not null)
            _serverUrls = _isEditorServer ? [gameSettingsData.debugServerUrl] : [.. gameSettingsData.serverURLS];
        ShowLoadingCircleControl(true);
        _jsonFileName = $"DLCList[{(OperatingSystem.IsWindows() ? "Windows" : OperatingSystem.IsMacOS() ? "MacOS" : "Linux")}].json";
        _dlcUnpacker = GetComponent<DLC_Unpacker>();
        _cache = new BundleCache(Host.Current.Options.DataFolder);
        if (_clearCacheOnStart)
            _cache.Clear();
        _dlcSessionNumber = Preferences.GetInt("DLCSession");
        Preferences.Set("DLCSession", _dlcSessionNumber + 1);
        _stringJSON = Preferences.GetText(StoredListKey);
        hasAlreadyDownloadedDLC = _stringJSON.Length > 0;
        if (hasAlreadyDownloadedDLC)
            DownloadJSON();
    }

    protected override void OnLateUpdate()
    {
        CheckReachability();
        if (currentStateDLC == DLCDownloadState.Await)
            Continue();
        if (currentDlcId == _prevDlcId)
            return;
        _prevDlcId = currentDlcId;
        if (currentDlcId == 0)
            SendDLCStartedEvent();
    }

    protected override void OnDestroyed() => _cache?.Dispose();

    private static void Send(string text) => UniversalEventManager.Instance.OrNone()?.AddEvent(text);

    private void SetState(DLCDownloadState state, DLCDownloadState before) => (currentStateDLC, prevStateDLC) = (state, before);

    private void CheckReachability()
    {
        if (InternetChecker.InternetPossible)
        {
            _checkInetTimer = 0;
            if (!_needDownloadDLC)
                return;
            if (!hasAlreadyDownloadedDLC)
                StartRoutine(IEMeasureServers());
            else if (dlcItemsList.Count == 0 && prevStateDLC != DLCDownloadState.DownloadJSON && currentStateDLC != DLCDownloadState.DownloadDLC)
                DownloadJSON();
            return;
        }
        _checkInetTimer += Time.Delta;
        if (_checkInetTimer < _checkInetMaxTime || _needDownloadDLC)
            return;
        _needDownloadDLC = true;
        if (currentStateDLC is not (DLCDownloadState.Await or DLCDownloadState.DownloadDLC))
            currentStateDLC = DLCDownloadState.Await;
    }

    private void Continue()
    {
        switch (prevStateDLC)
        {
            case DLCDownloadState.DownloadJSON:
                DownloadDLC();
                break;
            case DLCDownloadState.FindServer:
                DownloadJSON();
                break;
            case DLCDownloadState.CheckServerSpeed:
                FindBestServer();
                break;
        }
    }

    private void DebugLog(string text)
    {
        if (_isDebugMode)
            Log.Error(text, this);
    }
}
