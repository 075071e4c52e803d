namespace Korvath;

/// <summary>Tells on the map how far the chosen level's scene is. It comes by itself; offline a click explains why it doesn't.</summary>
public class DLCDownloadButton : Component
{
    private const float _checkBundleTimerMax = 0.5f;

    public GameObject buttonObject;
    public ButtonItem button = new();
    public Text buttonText;

    private LocationDataContainer? _locationDataContainer;
    private DLC_Manager.AssetBundleItem? _assetBundleItem;
    private float _checkBundleTimer;
    private bool _isLevelOpened;

    private bool IsArrived => _locationDataContainer is { } level && (!level.loadFromAssetBundle || _assetBundleItem is { assetBundle: not null });

    public void SetAssetBundleItem(LocationDataContainer level)
    {
        _locationDataContainer = level;
        _assetBundleItem = DLC_Manager.Instance.OrNone()?.GetAssetBundleItemByName(level.assetBundleName);
    }

    public void SetLevelOpened(bool opened) => _isLevelOpened = opened;

    public void SetActive(bool active) => buttonObject.SetActive(active);

    protected override void OnStarted() => button.AddClickListener(static () =>
    {
        if (!InternetChecker.internetOn)
            UIManager.NoInternetAlert();
    });

    protected override void OnUpdate()
    {
        if (_locationDataContainer is { loadFromAssetBundle: true } level && _assetBundleItem is null && (_checkBundleTimer -= Time.Delta) < 0)
        {
            _checkBundleTimer = _checkBundleTimerMax;
            SetAssetBundleItem(level);
        }
        var isShown = _isLevelOpened && !IsArrived;
        SetActive(isShown);
        if (isShown)
            buttonText.Content = GetLabel();
    }

    private string GetLabel()
    {
        if (InternetChecker.internetOn && _assetBundleItem is { request.Progress: < 1 })
            return Localization.Capitals(MultiLanguages.LOADING_DLC) + "...";
        return InternetChecker.internetOn && _assetBundleItem is not null && DLC_Manager.Instance.OrNone() is { isBusy: true }
            ? Localization.Capitals(MultiLanguages.PLEASE_WAIT) + "..."
            : Localization.Capitals(MultiLanguages.DOWNLOAD_DLC);
    }
}
