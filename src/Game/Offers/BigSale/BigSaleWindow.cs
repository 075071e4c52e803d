namespace Korvath;

/// <summary>Shows some of what the big sale makes cheaper, drawn anew each time it opens.</summary>
public partial class BigSaleWindow : AbstractOfferWindow, IPurchaseListener
{
    private const float maxT = 0.5f;

    /// <summary>The jingle repeats at each opening, as the remote configuration wants it.</summary>
    public static bool alwaysPlayJingleLoop;

    private static bool _isSoundPlayed;

    public Text saleTimerText;
    public Button closeButton;

    private float _t;
    private Action? _endSample;

    public static BigSaleWindow? Instance => SceneInstance<BigSaleWindow>.Get();

    private static AppConfigManager? Sales => AppConfigManager.Instance.OrNone();

    public void OnPurchase() => UpdateAllItems();

    public void UpdateAllItems()
    {
        foreach (var card in _cards)
            card.UpdateView();
    }

    /// <summary>There is a sale for as long as it is shown.</summary>
    public override void ShowSample()
    {
        if (Sales?.GetConfig() is not { } config)
            return;
        var (isNeeded, start, end, started) = (config.needSale, config.saleStartDate, config.saleEndDate, PlayerLocalDataController.Instance.IsBigSaleStarted);
        var wasStarted = started.Value;
        _endSample = () => (config.needSale, config.saleStartDate, config.saleEndDate, started.Value) = (isNeeded, start, end, wasStarted);
        (config.needSale, config.saleStartDate, config.saleEndDate) = (true, new DateItem(), DateItem.Of(InternetChecker.currentDateTime.AddDays(3)));
        started.Value = true;
    }

    protected override void OnStarted()
    {
        if (!_isSoundPlayed || alwaysPlayJingleLoop)
        {
            _isSoundPlayed = true;
            _mainSound.Init(mainSoundEvent);
            _mainSound.Play();
        }
        ShowGoods();
        UniversalEventManager.Instance.OrNone()?.AddEvent("Offer: BigSale.Show");
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        _endSample?.Invoke();
    }

    protected override void OnUpdate()
    {
        if ((_t -= Time.RealDelta) >= 0)
            return;
        _t = maxT;
        var seconds = Sales?.IsBigSaleNow() == true ? Sales.SecondsOfSale : 0;
        if (seconds <= 1)
            Close();
        else
            saleTimerText.Content = AppUtilities.GetTimeOfSale(seconds);
    }
}
