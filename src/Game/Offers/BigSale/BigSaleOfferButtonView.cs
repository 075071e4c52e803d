namespace Korvath;

/// <summary>Says in the HUD how long the big sale lasts. While it does, it stands there alone.</summary>
public class BigSaleOfferButtonView : ObjectStateView
{
    private const float maxT = 0.1f;

    public Text timerText;

    private float _t;
    private int _shownSeconds = -1;

    public bool CanShowButton() => AppConfigManager.Instance.OrNone()?.IsBigSaleNow() == true && !ShootingGalleryTrigger.IsPlayerInside;

    protected override void OnLateUpdate()
    {
        if ((_t -= Time.RealDelta) >= 0)
            return;
        _t = maxT;
        var seconds = CanShowButton() ? AppConfigManager.Instance!.SecondsOfSale : 0;
        if (seconds > 1 != isShowingNow)
            SetShown(seconds > 1);
        if (seconds <= 1 || seconds == _shownSeconds)
            return;
        _shownSeconds = seconds;
        timerText.Content = AppUtilities.GetTimeOfSale(seconds);
    }
}
