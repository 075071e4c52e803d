using System.Text.Json;
using Engine.Storage;

namespace Korvath;

// Servers, list and bundles, one after the other.
public partial class DLC_Controller
{
    private const float LongestMeasurement = 10;
    private const float PauseAfterFailure = 1;
    private const int LargestList = 1 << 20;
    private const long LargestBundle = 200 << 20;

    private IEnumerator<Wait> IEMeasureServers()
    {
        currentStateDLC = DLCDownloadState.CheckServerSpeed;
        (_needDownloadDLC, _checkInetTimer, _selectedServerId) = (false, 0, -1);
        _serversPing = [.. _serverUrls.Select(static _ => -1f)];
        _loadedAssetBundlesList.Clear();
        dlcItemsList.Clear();
        for (var server = 0; server < _serverUrls.Length; server++)
        {
            var start = Time.RealNow;
            using var patience = new CancellationTokenSource();
            var answer = OutsideServices.Web.Get(GetFullUrlToServer(server) + _jsonFileName, LargestList, patience.Token);
            while (!answer.IsCompleted && Time.RealNow - start < LongestMeasurement)
                yield return Wait.Frame;
            // Without an answer it counts as endless, and nothing takes no time at all.
            _serversPing[server] = answer is { IsCompletedSuccessfully: true, Result.IsFromOnline: true } ? Math.Max(1, (float)(Time.RealNow - start) * 1000) : float.PositiveInfinity;
            patience.Cancel();
            DebugLog($"Ping {server} = {_serversPing[server]}");
        }
        if (CheckPingReadyAll())
            SetState(DLCDownloadState.Await, DLCDownloadState.CheckServerSpeed);
    }

    private IEnumerator<Wait> IEFindBestServer()
    {
        currentStateDLC = DLCDownloadState.FindServer;
        var fastest = _serversPing.Where(static time => time > 0 && float.IsFinite(time)).DefaultIfEmpty(-1).Min();
        if (fastest > 0)
            _selectedServerId = Array.IndexOf(_serversPing, fastest);
        if (_selectedServerId > 0)
            DebugLog($"Best speed on server № {_selectedServerId} whit Ping = {fastest}");
        else if (_selectedServerId < 0)
            DebugLog("All servers are not available");
        yield return Wait.EndOfFrame;
        if (_selectedServerId >= 0)
        {
            SetState(DLCDownloadState.Await, DLCDownloadState.FindServer);
            yield break;
        }
        Send("DLC: Error: No avialable server.");
        yield return Wait.RealSeconds(PauseAfterFailure);
        ArmAnew();
    }

    private IEnumerator<Wait> IEDownloadJSON()
    {
        currentStateDLC = DLCDownloadState.DownloadJSON;
        _needDownloadDLC = false;
        if (hasAlreadyDownloadedDLC)
        {
            yield return Wait.EndOfFrame;
        }
        else
        {
            var answer = OutsideServices.Web.Get(GetFullUrlToServer(_selectedServerId) + _jsonFileName, LargestList);
            yield return Wait.For(answer);
            _stringJSON = answer.Result.IsSuccess ? answer.Result.Text : "";
        }
        if (Parse(_stringJSON) is not { } list)
        {
            hasAlreadyDownloadedDLC = false;
            yield return Wait.RealSeconds(PauseAfterFailure);
            ArmAnew();
            yield break;
        }
        if (!hasAlreadyDownloadedDLC)
        {
            Preferences.Set(StoredListKey, _stringJSON);
            Preferences.Set("versionJSON", versionJSON);
        }
        dlcItemsList = [.. dlcItemsList.Concat(list.DLCItems.Where(static item => BundleCache.IsName(item.Name))).OrderBy(static item => item.Priority, StringComparer.Ordinal)];
        SetState(DLCDownloadState.Await, DLCDownloadState.DownloadJSON);
    }

    private IEnumerator<Wait> IEDownloadDLC()
    {
        currentStateDLC = DLCDownloadState.DownloadDLC;
        currentDlcId = 0;
        if (_dlcSessionNumber != 0)
            while (currentDlcId < dlcItemsList.Count && _dlcUnpacker?.assetBundlesToExtract.Exists(bundle => bundle.Name == dlcItemsList[currentDlcId].Name) == true)
                currentDlcId++;
        while (currentDlcId < dlcItemsList.Count)
        {
            var item = dlcItemsList[currentDlcId];
            var fetching = Fetch(item);
            yield return Wait.For(fetching);
            if (!fetching.IsCompletedSuccessfully || fetching.Result is not { } bundle)
            {
                yield return Wait.RealSeconds(PauseAfterFailure);
                continue;
            }
            if (!Preferences.Has(item.Name))
                Preferences.Set(item.Name, 1);
            _loadedAssetBundlesList.Add(bundle);
            _dlcUnpacker.OrNone()?.AddAssetBundlesInStack(bundle);
            loadingPercent = 0;
            currentDlcId++;
        }
        DebugLog($"Loaded AssetsBundles = {_loadedAssetBundlesList.Count}");
        Finish();
    }

    private void Finish()
    {
        prevStateDLC = DLCDownloadState.DownloadDLC;
        if (!hasAlreadyDownloadedDLC)
            currentStateDLC = DLCDownloadState.Await;
        else if (Preferences.GetInt("versionJSON") < versionJSON)
        {
            hasAlreadyDownloadedDLC = false;
            ArmAnew();
        }
        ShowLoadingCircleControl(false);
    }

    /// <summary>These lists know no hash: a version is all that tells one copy from another.</summary>
    private async Task<ContentBundle?> Fetch(DLCItem item)
    {
        var (cache, game) = (_cache, Host.Current.Content);
        if (await Background.Run(() => cache.OpenVersion(item.Name, item.Version, game)) is { } kept)
            return kept;
        var file = cache.FileFor(item.Name);
        var address = $"{GetFullUrlToServerForDLC(Math.Max(0, _selectedServerId))}{item.URL}/{item.Version}/{item.Name}";
        var answer = await OutsideServices.Web.Download(address, file, LargestBundle, progress => loadingPercent = progress);
        if (!answer.IsSuccess)
            return null;
        return await Background.Run(() =>
        {
            cache.KeepVersion(file, item.Name, item.Version);
            return cache.OpenVersion(item.Name, item.Version, game);
        });
    }

    private static DLCList? Parse(string text)
    {
        try
        {
            return text.Length > 0 ? Json.Read<DLCList>(text) : null;
        }
        catch (JsonException)
        {
            return null;
        }
    }

    private void ArmAnew()
    {
        _needDownloadDLC = true;
        SetState(DLCDownloadState.None, DLCDownloadState.None);
    }

    private IEnumerator<Wait> IEWaitForItems()
    {
        yield return Wait.Until(() => dlcItemsList.Count > 0);
    }

    private IEnumerator<Wait> IEShowLoader()
    {
        ShowLoadingCircleControl(true);
        yield return Wait.Seconds(1.5f);
        ShowLoadingCircleControl(false);
    }
}
