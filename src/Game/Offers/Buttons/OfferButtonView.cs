namespace Korvath;

/// <summary>Says in the HUD how long an offer still runs. Of many only the weightiest show.</summary>
public class OfferButtonView : ObjectStateView
{
    private const int _maxButtonsToShow = 3;
    private const float _maxT = 0.1f;

    private static readonly List<OfferButtonView> _allButtons = [];

    public List<Text> saleTexts = [];
    public Text timerText;

    /// <summary>The higher ones stay in sight.</summary>
    public int buttonShowPriority;

    private Action? _currentAction;
    private AbstractOffer? _currentOffer;
    private float _timer;
    private int _shownSeconds = -1;
    private float _t;

    /// <summary>In percent; without any the offer is just hot.</summary>
    public void SetDiscount(int percent) => SetSaleTexts(() => percent < 1 ? Localization.Capitals(MultiLanguages.HOT) : $"-{percent}%");

    public void SetSale() => SetSaleTexts(static () => Localization.Capitals(MultiLanguages.SALE));

    /// <summary>What the offer's countdown calls at its end. The button never calls it: it only finds the countdown by it, to show the time left.</summary>
    public void SetAction(Action? action) => _currentAction = action;

    public void SetOffer(AbstractOffer? offer) => _currentOffer = offer;

    public bool HasActiveTimer() => _timer > 1;

    public bool CanShowButton() => (HasActiveTimer() || _currentOffer.OrNone()?.IsOfferActive() == true)
        && CountWeightier() < _maxButtonsToShow
        && AppConfigManager.Instance.OrNone()?.IsBigSaleNow() != true
        && !ShootingGalleryTrigger.IsPlayerInside;

    public void UpdateTimer(int seconds)
    {
        if (seconds == _shownSeconds)
            return;
        _shownSeconds = seconds;
        timerText.Content = seconds < 1 ? "" : AppUtilities.GetTimeWord(seconds);
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        _allButtons.Add(this);
        Hide();
    }

    protected override void OnDisabled()
    {
        _allButtons.Remove(this);
        Hide();
        base.OnDisabled();
    }

    protected override void OnLateUpdate()
    {
        if ((_t -= Time.RealDelta) >= 0)
            return;
        _t = _maxT;
        _timer = _currentAction is null ? -1 : TimersManager.RemainingTime(_currentAction);
        var canShow = CanShowButton();
        if (canShow)
            UpdateTimer((int)_timer);
        if (canShow != isShowingNow)
            SetShown(canShow);
    }

    private int CountWeightier()
    {
        var count = 0;
        foreach (var other in _allButtons)
            if (other.buttonShowPriority > buttonShowPriority && other.HasActiveTimer())
                count++;
        return count;
    }

    private void SetSaleTexts(Func<string> words)
    {
        foreach (var label in saleTexts)
            LocalizationText.Write(label, words);
    }
}
