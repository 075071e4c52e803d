namespace Korvath;

/// <summary>Gives something for films: the whole amount, a line with a mark for each gift, and one button.</summary>
public class AdOfferWindow : AbstractOfferWindow
{
    private const float AutoCloseTime = 5;

    /// <summary>As the reports call the offer.</summary>
    public string reportName = "";

    /// <summary>What is counted.</summary>
    [TextKey] public string itemsKey = "";
    [SpriteKey] public string itemsSprite = "";

    public Image offerImage;
    public Text itemsText;
    public Image ownedIcon;
    public Text offerItemsCountText;
    public Text timerText;

    /// <summary>What he has already; the gifts fly there.</summary>
    public Text ownedText;

    public Button closeButton;
    public UI.UnifiedAdButton adButton;
    public AdArrowView adButtonArrowView;
    public AdProgressView progressView;

    private AbstractAdOffer? _offer;
    private Routine? _autoCloseCoroutine;
    private (int Left, int Wait, bool IsOnline) _shown = (-1, -1, false);

    private static UniversalEventManager? Events => UniversalEventManager.Instance.OrNone();

    private static int WaitSeconds => Math.Max(0, (int)OfferTimer.SecondsLeft(AbstractAdOffer.DelayKey, AbstractAdOffer.DelaySeconds));

    public void Init(AbstractAdOffer offer)
    {
        _offer = offer;
        offerImage.SpriteName = offer.offerData.Picture;
        ownedIcon.SpriteName = itemsSprite;
        ShowOwned();
        progressView.Init(offer.offerData);
        adButtonArrowView.Init(adButton.adType, AbstractAdOffer.DelayKey, AbstractAdOffer.DelaySeconds);
        UpdateView(animate: false);
        StartSound();
        Events?.LogCloudEvent("AdsOffer_Open", "Offer", reportName);
    }

    /// <summary>As its offer would open it after the first film.</summary>
    public override void ShowSample()
    {
        if (AbstractOffer.all.OfType<AbstractAdOffer>().FirstOrDefault(offer => $"{offer.GetOfferId()}Window" == windowTag) is not { } offer)
            return;
        offer.ActivateOffer();
        Init(offer);
    }

    protected override void OnStarted()
    {
        adButton.AddClickListener(Watch);
    }

    protected override void OnLateUpdate()
    {
        if (!_offer.Exists())
            return;
        var now = ((int)(_offer.offerTimer?.timerSeconds ?? -1), WaitSeconds, InternetChecker.internetOn);
        if (now == _shown)
            return;
        _shown = now;
        var (left, wait, isOnline) = now;
        if (left >= 0)
            timerText.Content = $"{Localization.Capitals(MultiLanguages.ACTION)} {AppUtilities.GetTimeDigital(left)}";
        var isWaiting = wait > 0 && isOnline;
        adButton.SetActive(!_offer.IsEverythingClaimed);
        adButton.SetAdButtonText(isWaiting ? AppUtilities.GetTimeLeft(wait) : Localization.Capitals(MultiLanguages.CLAIM));
        adButton.SetButtonState(!isWaiting);
        adButton.SetAdTimerActive(isWaiting);
    }

    /// <summary>Whichever way it closes, a round that is over ends the offer.</summary>
    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        CompleteIfClaimed();
    }

    private void UpdateView(bool animate)
    {
        if (animate)
            progressView.Grow(_offer!.WatchedFilms, ownedText.Transform, ShowOwned);
        else
            ShowTotal(progressView.Show(_offer!.WatchedFilms));
        adButtonArrowView.SetShown(_offer.WatchedFilms == 0);
        StopRoutine(_autoCloseCoroutine);
        _autoCloseCoroutine = StartRoutine(AutocloseWindow());
    }

    /// <summary>Of grenades only those that he can carry; money stands there if he can carry none.</summary>
    private void ShowTotal((int Pieces, int Money) left)
    {
        var isMoney = left is { Pieces: 0, Money: > 0 };
        offerItemsCountText.Content = AppUtilities.FormatMoneyToString(isMoney ? left.Money : left.Money > 0 ? left.Pieces : _offer!.offerData.GetItemsTotalCount());
        itemsText.Content = Localization.Capitals(isMoney ? MultiLanguages.MONEY : Localization.Instance.GetTextByKey(itemsKey));
    }

    private void ShowOwned() => ownedText.Content = AppUtilities.FormatMoneyToString(_offer!.Owned);

    private IEnumerator<Wait> AutocloseWindow()
    {
        yield return Wait.Seconds(AutoCloseTime);
        CompleteIfClaimed();
    }

    private void CompleteIfClaimed()
    {
        if (_offer.Exists() && _offer.IsEverythingClaimed)
            _offer.OnOfferCompleted();
    }

    private void Watch()
    {
        if (_offer is not { IsEverythingClaimed: false } || WaitSeconds > 0 || UniversalAdManager.Instance.OrNone() is not { } ads)
            return;
        Report("Start");
        ads.rewardedVideo.Show(OnWatched, () => Report("Fail"), () => Report("Close"), () => Report("Click"));
    }

    private void OnWatched()
    {
        _offer!.ClaimReward();
        Events?.LogCloudEvent("AdsOffer_Watch", "Number", $"{_offer.WatchedFilms}");
        Report("Finish");
        Events?.LogCloudEvent("AdsOffer_Success", "Offer", reportName);
        if (this.Exists())
            UpdateView(animate: true);
        else
            CompleteIfClaimed();
    }

    private void Report(string state) => UniversalAdManager.SendRewardedVideoAnalytics(state, reportName);

    public override void Close()
    {
        ReleaseAllSounds();
        if (!_offer.Exists())
            base.Close();
        else if (_offer.IsEverythingClaimed)
            _offer.OnOfferCompleted();
        else
            _offer.CloseWindow();
    }
}
