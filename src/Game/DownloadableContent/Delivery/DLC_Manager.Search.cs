namespace Korvath;

// Which server is the fastest, and what it offers.
public partial class DLC_Manager
{
    private const float LongestMeasurement = 10;
    private const int LargestConfiguration = 1 << 20;
    private const int FirstKilobyte = 1024;

    [RunTime] public ServerItem selectedServer = new("", "");
    [RunTime] public List<ServerItem> mainServersList = [];
    [RunTime] public List<ServerItem> reservedServersList = [];

    private bool _isServerFound;
    private bool _isJsonParsed;

    /// <summary>The candidate that answered first, or without an answer of its front page the one whose configuration came first.</summary>
    public static ServerItem? GetBestServer(List<ServerItem> servers) =>
        servers.Count == 0 ? null : servers.OrderBy(static server => server.pingSuccess ? server.pingTime : server.downloadTime).First();

    private void Init()
    {
        mainServersList = ServersAt(gameSettingsData.serverURLS);
        reservedServersList = ServersAt(gameSettingsData.reserveServerURLS);
        if (clearCacheOnStart)
            Cache.Clear();
    }

    private List<ServerItem> ServersAt(List<string> addresses) =>
        addresses.ConvertAll(address => new ServerItem(address, gameSettingsData.GetRemoteDlcConfigUrl(address)));

    /// <summary>A server stays chosen until the program ends: later searches only measure.</summary>
    private async Task FindServer()
    {
        SetState(DLCDownloadState.FindServer);
        if (_isBusy)
            return;
        _isBusy = true;
        try
        {
            var good = await GetGoodServers(mainServersList);
            if (good.Count == 0)
                good = await GetGoodServers(reservedServersList);
            if (GetBestServer(good) is { } best && !_isServerFound)
                Choose(best);
            DebugLog($"_isServerFound={_isServerFound}");
        }
        finally
        {
            _isBusy = false;
        }
    }

    private void Choose(ServerItem server)
    {
        selectedServer = server;
        _isServerFound = true;
        PlayerLocalDataController.Instance.CachedJsonConfigDLC.Value = server.jsonData;
        DebugLog($"json={server.jsonUrl}");
    }

    private async Task<List<ServerItem>> GetGoodServers(List<ServerItem> servers)
    {
        await Task.WhenAll(servers.SelectMany(server => (Task[])[PingServerAsync(server), DownloadJsonAsync(server)]));
        return servers.FindAll(static server => server.downloadSuccess);
    }

    private async Task PingServerAsync(ServerItem server)
    {
        server.pingComplete = false;
        (var answer, server.pingTime) = await Measure(server.serverUrl, FirstKilobyte);
        server.pingSuccess = answer.IsSuccess;
        server.pingComplete = true;
        if (!answer.IsSuccess)
            DebugLog($"DLC ERROR: cant ping server \"{server.jsonUrl}\"");
    }

    private async Task DownloadJsonAsync(ServerItem server)
    {
        server.downloadComplete = false;
        (var answer, server.downloadTime) = await Measure(server.jsonUrl, LargestConfiguration);
        server.downloadSuccess = answer.IsSuccess && DLCConfig.Read(answer.Text) is not null;
        server.jsonData = server.downloadSuccess ? answer.Text : "";
        server.downloadComplete = true;
        if (!server.downloadSuccess)
            DebugLog($"DLC ERROR: cant load json from \"{server.jsonUrl}\"");
    }

    /// <summary>The answer with its milliseconds. One who says nothing must not keep the others waiting.</summary>
    private static async Task<(Services.Web.WebAnswer Answer, float Milliseconds)> Measure(string address, int mostBytes)
    {
        using var patience = new CancellationTokenSource();
        var start = Time.RealNow;
        var answer = OutsideServices.Web.Get(address, mostBytes, patience.Token);
        while (!answer.IsCompleted && Time.RealNow - start < LongestMeasurement)
            await Wait.Frame;
        var milliseconds = (float)(Time.RealNow - start) * 1000;
        if (answer.IsCompleted)
            return (await answer, milliseconds);
        patience.Cancel();
        return (new Services.Web.WebAnswer(0, [], Error: "no answer in time"), milliseconds);
    }

    /// <summary>Brings the list of bundles in line with the stored configuration. None is ever taken out, and what is in use stays in use.</summary>
    private void ParseJSON()
    {
        SetState(DLCDownloadState.ParseJSON);
        _isJsonParsed = true;
        if (PlayerLocalDataController.Instance.CachedJsonConfigDLC.Value is not { Length: > 0 } stored)
        {
            canLoadDailyMissionData = true; // who was never online plays with what the game brings
            SetState(DLCDownloadState.Error);
            DebugLog("DLC_Manager ERROR: json config is null");
            return;
        }
        if (DLCConfig.Read(stored) is not { } config)
        {
            Log.Once(LogLevel.Warning, "The stored list of new content can't be read.", this);
            return;
        }
        foreach (var group in config.GetConfigItems().OfType<DLCConfig.ConfigItem>())
            foreach (var bundle in group.bundleItems.OfType<DLCConfig.BundleItem>())
                if (BundleCache.IsName(group.folder) && BundleCache.IsName(bundle.name) && BundleCache.IsHash(bundle.hash))
                    Take(group, bundle);
                else
                    Log.Once(LogLevel.Warning, $"The list of new content has an entry that can't be used: '{group.folder}', '{bundle.name}', '{bundle.hash}'.", this);
        assetBundleItemsList = [.. assetBundleItemsList.OrderBy(static item => item.priority)];
    }

    private void Take(DLCConfig.ConfigItem group, DLCConfig.BundleItem bundle)
    {
        var item = GetAssetBundleItemByName(bundle.name);
        if (item is null)
            assetBundleItemsList.Add(item = new AssetBundleItem(bundle.name, Cache));
        item.url = gameSettingsData.GetRemoteDlcUrl(selectedServer.serverUrl, group.folder, group.version, bundle.name);
        item.assetBundleType = group.type;
        item.alwaysDownload = bundle.alwaysDownload;
        item.priority = bundle.priority;
        item.remoteHash = bundle.hash.ToLowerInvariant();
    }

    /// <summary>A server that may be chosen, as it was last measured; times are milliseconds, -1 before.</summary>
    public sealed class ServerItem(string serverUrl, string jsonUrl)
    {
        public readonly string serverUrl = serverUrl;
        public readonly string jsonUrl = jsonUrl;
        public string jsonData = "";
        public float downloadTime = -1;
        public float pingTime = -1;
        public bool downloadComplete;
        public bool downloadSuccess;
        public bool pingComplete;
        public bool pingSuccess;
    }
}
