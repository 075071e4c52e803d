namespace Korvath;

// Brings what is needed: out of the cache, or over the network into it.
public partial class DLC_Manager
{
    private const float PauseAfterGroup = 0.1f;
    private const long LargestBundle = 200 << 20;

    /// <summary>Seconds until a file that isn't what it should be is fetched again.</summary>
    private const double PauseAfterDamage = 60;

    private bool _isPassing;

    /// <summary>One pass through the list: what was asked for at once, then pictures and sounds, then levels.</summary>
    public void DownloadAllDLC()
    {
        if (!_isPassing)
            _ = SafeStep.Run(() => DownloadDLC(assetBundleItemsList));
    }

    private async Task DownloadDLC(List<AssetBundleItem> items)
    {
        _isPassing = true;
        try
        {
            if (items.Exists(static item => item.NeedDownloadAssetBundle))
                await DownloadGroups(items);
        }
        finally
        {
            canLoadDailyMissionData = true;
            _isBusy = _isPassing = false;
            SetState(DLCDownloadState.Completed);
        }
    }

    private async Task DownloadGroups(List<AssetBundleItem> items)
    {
        var groups = new[]
        {
            items.FindAll(static item => item.forceDownload),
            items.FindAll(static item => item.assetBundleType != AssetBundleItem.Scene),
            items.FindAll(static item => item.assetBundleType == AssetBundleItem.Scene),
        };
        var needed = Array.ConvertAll(groups, static group => group.Exists(static item => item.NeedDownloadAssetBundle));
        for (var i = 0; i < groups.Length; i++)
            if (needed[i] && this.Exists())
                await DownloadDlcAsync(groups[i], needDownloadMoreBundles: i + 1 < groups.Length && needed[i + 1]);
    }

    private async Task DownloadDlcAsync(List<AssetBundleItem> items, bool needDownloadMoreBundles)
    {
        foreach (var item in items)
        {
            if (!this.Exists())
                return;
            if (!item.NeedDownloadAssetBundle || Time.RealNow < item.RestsUntil)
                continue;
            SetState(DLCDownloadState.DownloadDLC);
            _isBusy = true;
            item.request = new AssetBundleItem.Request();
            try
            {
                await Fetch(item, item.request);
            }
            catch (Exception error) when (error is IOException or InvalidDataException or UnauthorizedAccessException)
            {
                if (error is InvalidDataException)
                    item.RestsUntil = Time.RealNow + PauseAfterDamage;
                Log.Once(LogLevel.Error, $"'{item.assetBundleName}' can't be kept: {error.Message}", this);
            }
            item.request = null;
        }
        SetState(DLCDownloadState.Completed);
        _isBusy = needDownloadMoreBundles;
        await Wait.RealSeconds(PauseAfterGroup);
    }

    /// <summary>The copy in use stays so until the new one is there. The configuration may name another version meanwhile, so the hash is taken first.</summary>
    private async Task Fetch(AssetBundleItem item, AssetBundleItem.Request request)
    {
        var (name, hash, cache, game) = (item.assetBundleName, item.remoteHash, Cache, Host.Current.Content);
        DebugLog($"DLC SEND REQUEST: assetBundleName={name}, url={item.url}");
        var bundle = await Background.Run(() => cache.Open(name, hash, game));
        if (bundle is null)
        {
            var file = await Background.Run(() => cache.FileFor(name));
            var answer = await OutsideServices.Web.Download(item.url, file, LargestBundle, progress => request.Progress = progress);
            if (!answer.IsSuccess)
            {
                DebugLog($"DLC REQUEST ERROR: path1 = {item.url}, path1 = {item.url} \n assetBundleName={name} \n "
                    + $"request.error = {answer.Error}, request.isHttpError={answer.Status > 0},request.isNetworkError={answer.Status == 0}");
                return;
            }
            bundle = await Background.Run(() =>
            {
                cache.Keep(file, name, hash);
                return cache.Open(name, hash, game);
            });
        }
        DebugLog($"DLC REQUEST COMPLETE: assetBundleName={name}");
        if (bundle is null || !this.Exists())
            return;

        var old = item.assetBundle;
        await Background.Run(() => Prepare(bundle, item.assetBundleType, old, game));
        if (old is not null)
        {
            old.Unload();
            DebugLog($"DLC UNLOAD: assetBundleName={name}");
        }
        (item.assetBundle, item.localHash) = (bundle, hash);
        DLC_Unpacker.Instance.OrNone()?.AddAssetBundlesInStack(bundle);
        DebugLog($"DLC GET CONTENT SUCCESS: assetBundleName={name}");
    }

    /// <summary>Does beforehand what would take time in the frame that files the bundle.</summary>
    private static void Prepare(ContentBundle bundle, string type, ContentBundle? old, ContentStore game)
    {
        if (type == AssetBundleItem.Scene)
            game.Add(bundle.Folder, old?.Folder);
        else if (type == AssetBundleItem.Texture)
            bundle.PrepareTextures();
    }

    /// <summary>A bundle is in use everywhere now, so its older versions can go from the disk.</summary>
    internal void ForgetOlder(AssetBundleItem item)
    {
        var (name, hash, cache) = (item.assetBundleName, item.localHash, Cache);
        _ = SafeStep.Run(() => Background.Run(() => cache.KeepOnly(name, hash)));
    }
}
