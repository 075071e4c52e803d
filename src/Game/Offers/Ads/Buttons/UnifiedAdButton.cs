using Korvath;

namespace UI;

/// <summary>Gives something for a film, and knows whether there is one. Without <see cref="remoteConfigButton"/> it needs none:
/// then it gives at once, with or without a network.</summary>
public class UnifiedAdButton : Component
{
    /// <summary>Every press that may count.</summary>
    [RunTime] public BindableEvent onClick = new();

    /// <summary>Shown and hidden as a whole.</summary>
    public GameObject root;

    public AdvertisementType adType;

    [Optional] public RemoteConfigButtonStyleSetter? remoteConfigButton;

    // The look of one that needs no film.
    [Optional] public Button button;
    [Optional] public Text caption;
    [Optional] public SelectableImage substrate = new();

    private bool _isAdReady;
    private bool _isAdTimerActive;
    private (bool IsReady, bool IsWaiting)? _shown;

    public void SetActive(bool active)
    {
        if (root.ActiveSelf != active)
            root.SetActive(active);
    }

    /// <summary>The look of a gift that waits, or of one that is spent.</summary>
    public void SetButtonState(bool active)
    {
        substrate.SetSprite(active);
        remoteConfigButton.OrNone()?.SetButtonState(active);
    }

    public void SetInteractable(bool isReady)
    {
        if (button.Exists())
            button.Interactable = isReady;
    }

    public void SetAdButtonText(string text)
    {
        if (caption.Exists())
            caption.Content = text;
        remoteConfigButton.OrNone()?.SetAdButtonText(text);
    }

    /// <summary>The player waits for the next film; the caption tells how long.</summary>
    public void SetAdTimerActive(bool active) => _isAdTimerActive = active;

    public void AddClickListener(Action listener) => onClick.Add(listener);

    public void RemoveAllClickListeners() => onClick.RemoveAll();

    protected override void OnCreated()
    {
        if (button.Exists())
            button.Clicked.Add(onClick.Raise);
        remoteConfigButton.OrNone()?.onClick.Add(Press);
    }

    protected override void OnStarted()
    {
        if (remoteConfigButton.Exists())
            UniversalAdManager.Instance.OrNone()?.rewardedVideo.LoadAd();
    }

    protected override void OnUpdate()
    {
        if (!remoteConfigButton.Exists())
            return;
        _isAdReady = InternetChecker.internetOn && UniversalAdManager.IsReady(adType);
        if (_shown == (_isAdReady, _isAdTimerActive))
            return;
        _shown = (_isAdReady, _isAdTimerActive);
        remoteConfigButton.SetAdIcon(_isAdReady);
        remoteConfigButton.SetAdIconView(_isAdReady && !_isAdTimerActive);
        remoteConfigButton.SetLoadingView(!_isAdReady && !_isAdTimerActive);
        remoteConfigButton.SetAdButtonTextView(_isAdReady || _isAdTimerActive);
    }

    private void Press()
    {
        if (_isAdReady)
            onClick.Raise();
        else if (InternetChecker.internetOn)
            UIManager.AdNotReadyAlert();
        else
            UIManager.NoInternetAlert();
    }
}
