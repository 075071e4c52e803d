namespace Korvath;

/// <summary>One quiet line in the menu: something that the player needs isn't on the device, and there is no network.</summary>
public class DLCNoInternetAlertView : CanvasGroupView
{
    private const float _updateTime = 0.5f;

    private bool _canUpdateState;
    private bool _prevState;
    private float _timer = _updateTime;

    public static bool IsFirstSession => PlayerDataManager.Data.SessionNumber < 2;

    public static bool CanShow => !IsFirstSession && SettingsWindow.IsMenuScene && !InternetChecker.internetOn
        && DLC_Manager.Instance.OrNone() is { IsJsonParsed: true } && !IsAllDLCDownloaded;

    public static bool IsAllDLCDownloaded => PlayerLocalDataController.Instance.CachedJsonConfigDLC.Value is { Length: > 0 }
        && DLC_Manager.Instance.OrNone() is { } manager && !manager.assetBundleItemsList.Exists(static item => !item.IsCached && item.NeedDownloadAssetBundle);

    /// <summary>Before the first answer nobody knows whether there is a network.</summary>
    public void OnInternetConnected(bool isOnline) => _canUpdateState = true;

    public void CheckUpdateState()
    {
        if (!_canUpdateState || CanShow is var show && show == _prevState)
            return;
        SetShown(show);
        _prevState = show;
    }

    protected override void OnCreated()
    {
        Hide();
        InternetChecker.OnInternetConnection.Add(OnInternetConnected);
    }

    protected override void OnUpdate()
    {
        _timer -= Time.Delta;
        if (_timer >= 0)
            return;
        _timer = _updateTime;
        CheckUpdateState();
    }

    protected override void OnDestroyed() => InternetChecker.OnInternetConnection.Remove(OnInternetConnected);
}
