namespace Korvath;

/// <summary>Points at a button while a film could be watched right now.</summary>
public class AdArrowView : AbstractView
{
    private const float _updateTimeMax = 0.1f;

    public GameObject obj;

    private AdvertisementType _adType;
    private string _timerKey = "";
    private int _timerSeconds;
    private bool _isInitialized;
    private float _updateTimer;

    private bool IsDue => isShowingNow && _isInitialized && InternetChecker.internetOn && UniversalAdManager.IsReady(_adType)
        && (int)OfferTimer.SecondsLeft(_timerKey, _timerSeconds) < 1;

    /// <param name="type">What the button shows.</param>
    /// <param name="timerKey">Where the start of its wait is kept; none if there is no wait.</param>
    /// <param name="timerSeconds">How long it waits.</param>
    public void Init(AdvertisementType type, string timerKey, int timerSeconds) =>
        (_adType, _timerKey, _timerSeconds, _isInitialized) = (type, timerKey, timerSeconds, true);

    protected override void OnCreated() => obj.SetActive(false);

    protected override void OnShow() { }

    protected override void OnHide() { }

    protected override void OnUpdate()
    {
        if ((_updateTimer -= Time.RealDelta) > 0)
            return;
        _updateTimer = _updateTimeMax;
        if (obj.ActiveSelf != IsDue)
            obj.SetActive(!obj.ActiveSelf);
    }
}
