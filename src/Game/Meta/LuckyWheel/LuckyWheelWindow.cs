using UI;

namespace Korvath;

/// <summary>The gift machine from near: a strip of cards runs and stops on a prize, which was drawn when it began to run.</summary>
public class LuckyWheelWindow : AbstractDialog
{
    private const float BonusPause = 9;
    private const float SelectTime = 1;
    private const float RareChance = 4.9f;
    private const string _adTimerKey = "9";

    public LuckyWheelData data;
    public LuckyWheelStrip strip;

    /// <summary>Holds what was won.</summary>
    public GameObject rewardRoot;

    /// <summary>The pattern of a prize that was won.</summary>
    public Rows<LuckyWheelRewardViewItem> rewardDonor;

    public Button spinButton;

    /// <summary>Further spins of the period.</summary>
    public UnifiedAdButton adButton;

    public AdArrowView adButtonArrowView;

    public Button claimButton;
    public Button closeButton;
    public GameObject timerObject;
    public Text timerText;

    /// <summary>Ticks while the strip runs fast.</summary>
    public SoundReference loopTickEvent;

    private LuckyWheelWin? _win;
    private bool _isSpinnningNow;
    private bool _isLoopSoundNow;
    private bool _needShowRateusWindow;
    private Pace _timerUpdates;

    public static LuckyWheelWindow? Instance => SceneInstance<LuckyWheelWindow>.Get();

    private static LuckyWheelOffer? Offer => LuckyWheelOffer.Instance.OrNone();

    private static PlayerLocalDataController Store => PlayerLocalDataController.Instance;

    private static string BonusCaption => IsBonusReady ? Localization.Capitals(MultiLanguages.SPIN)
        : InternetChecker.internetOn ? AppUtilities.GetTimeLeft((int)BonusWait)
        : Localization.Capitals(MultiLanguages.INTERNET_MESSAGE);

    private static float BonusWait => OfferTimer.SecondsLeft(_adTimerKey, BonusPause);

    /// <summary>The wait is told in whole seconds, and over when none is left.</summary>
    private static bool IsBonusReady => BonusWait < 1;

    /// <summary>Nothing runs, nothing waits to be taken, and there is something to win.</summary>
    private bool IsIdle => !_isSpinnningNow && _win is null && strip.donorViewItem.Count > 0;

    /// <summary>The strip runs.</summary>
    public override void ShowSample()
    {
        GameObject.AddComponent<LuckyWheelOffer>().data = data;
        StartRoutine(SpinSample());
    }

    protected override void OnStarted()
    {
        spinButton.Clicked.Add(OnClickSpin);
        adButton.AddClickListener(OnClickSpinAd);
        adButtonArrowView.Init(adButton.adType, _adTimerKey, (int)BonusPause);
        claimButton.Clicked.Add(Claim);
        rewardRoot.SetActive(false);
        strip.OnPassed = Tick;
        _mainSound.Init(loopTickEvent);
        var pool = data.GetWinningPoolItems();
        pool.ForEach(Prepare);
        if (pool.Count > 0)
            strip.Fill(LuckyWheelChoice.GetTypeContrastedList(pool, strip.totalElementsInScroll + 1));
        UpdateButtons();
        UniversalEventManager.Instance.OrNone()?.AddEvent("Gift: OpenWindow");
        UniversalEventManager.Instance.OrNone()?.LogCloudEvent("GiftWindow_Open");
    }

    protected override void OnUpdate()
    {
        UpdateButtons();
        if (!_timerUpdates.IsDue(0.2f))
            return;
        if (timerObject.ActiveSelf)
            timerText.Content = AppUtilities.GetTimeDigital(Math.Max(0, Offer?.secondsLeft ?? 0));
        if (!adButton.root.ActiveSelf)
            return;
        adButton.SetAdButtonText(BonusCaption);
        adButtonArrowView.SetShown(Store.LuckyWheelTodaySpinForAdNumber.Value == 0);
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        ReleaseAllSounds();
    }

    /// <summary>Loads the prize's pictures before its card comes in.</summary>
    private static void Prepare(RewardItemAsset prize)
    {
        if (prize.sprite is { } picture)
            Canvas.Prepare(picture);
    }

    private void UpdateButtons()
    {
        var (isFree, isBonus) = (Offer?.CanSpin == true, Offer?.CanSpinForAd == true);
        Switch(spinButton.GameObject, IsIdle && isFree);
        Switch(adButton.root, IsIdle && isBonus);
        Switch(timerObject, IsIdle && !isFree && !isBonus);
        if (closeButton.Interactable == _isSpinnningNow)
            closeButton.Interactable = !_isSpinnningNow;
        if (IsIdle && isBonus)
            adButton.SetInteractable(IsBonusReady);
    }

    private static void Switch(GameObject item, bool isShown)
    {
        if (item.ActiveSelf != isShown)
            item.SetActive(isShown);
    }

    private void OnClickSpin()
    {
        if (IsIdle && Offer?.CanSpin == true)
            Spin(Store.LuckyWheelTodaySpinNumber);
    }

    private void OnClickSpinAd()
    {
        if (!IsIdle || Offer?.CanSpinForAd != true || !IsBonusReady)
            return;
        Store.SetTimer(_adTimerKey, Korvath.Storage.PackedDate.Write(InternetChecker.currentDateTime));
        Spin(Store.LuckyWheelTodaySpinForAdNumber);
    }

    /// <summary>The spin is counted and its prize noted before anything moves.</summary>
    private void Spin(Korvath.Storage.StoredInt spins)
    {
        LuckyWheelWin.Read()?.Give(); // he left it behind a moment ago, and only one can be noted
        var pool = LuckyWheelChoice.DrawPool(data);
        if (pool.Count == 0)
            return;
        var prize = LuckyWheelChoice.GetWinningData(data, pool);
        Prepare(prize);
        _win = LuckyWheelWin.Note(prize);
        Store.LuckyWheelLastWinningDataName.Value = prize.name;
        PlayerDataManager.Data.RouletteCount++;
        spins.Increase();
        Offer?.CalculateSpinDate();
        PlayerDataManager.SaveAtOnce();
        UniversalEventManager.Instance.OrNone()?.LogCloudEvent("GiftWindow_Free_Spin");
        _isSpinnningNow = true;
        UpdateButtons();
        StartRoutine(Present(_win, prize, [.. LuckyWheelChoice.GetTypeContrastedList(pool, strip.Length, prize), prize]));
    }

    private IEnumerator<Wait> SpinSample()
    {
        yield return Wait.Until(static () => SkinManager.IsLoaded);
        yield return Wait.Seconds(0.5f);
        OnClickSpin();
    }

    private IEnumerator<Wait> Present(LuckyWheelWin win, RewardItemAsset prize, List<RewardItemAsset> cards)
    {
        Play(SoundKeys.LUCKY_WHEEL_LEVER);
        yield return Wait.Seconds(0.2f);
        _isLoopSoundNow = true;
        _mainSound.Play();
        yield return StartRoutine(strip.Run(cards, SlowDown));
        strip.Winner?.PlaySelectAnimation(SelectTime);
        Play(SoundKeys.LUCKY_WHEEL_REWARD_SELECTED);
        yield return Wait.Seconds(SelectTime);
        yield return StartRoutine(ShowPrizes(win));
        claimButton.GameObject.SetActive(true);
        _isSpinnningNow = false;
        TaskDisplayManager.Instance.OrNone()?.SetTaskCompleted(TaskDisplayItemType.GetLuckyWheelReward);
        _needShowRateusWindow |= prize.chance <= RareChance && Store.IsRateUsCulldownEnded() && !Store.IsAppRated.Value;
    }

    private void SlowDown()
    {
        _isLoopSoundNow = false;
        _mainSound.Stop(SoundStop.AtOnce);
        Tick();
    }

    private void Tick()
    {
        if (!_isLoopSoundNow)
            Play(SoundKeys.LUCKY_WHEEL_TICK);
    }

    /// <summary>What the player owns already turns into money before his eyes.</summary>
    private IEnumerator<Wait> ShowPrizes(LuckyWheelWin win)
    {
        claimButton.GameObject.SetActive(false);
        rewardRoot.SetActive(true);
        var worths = win.Rewards.Select(LuckyWheelWin.WorthOf).ToList();
        rewardDonor.Show(win.Rewards.Count, (card, place) => card.Init(win.Rewards[place], win.ValueOf(win.Rewards[place])));
        Routine? last = null;
        for (var i = 0; i < worths.Count; i++)
            if (worths[i] > 0)
                last = rewardDonor[i].StartRoutine(rewardDonor[i].IEAnimateDuplication(worths[i]));
        if (last is null)
            Play(SoundKeys.LUCKY_WHEEL_REWARD_SHOW);
        else
            yield return last;
        foreach (var card in rewardDonor)
            if (card.bonus is { } bonus)
                yield return bonus; // or he would take the 500 that he reads, and get 1,000
        win.PayDuplicates();
        yield return Wait.Seconds(0.1f);
    }

    /// <summary>Only the first press counts.</summary>
    private void Claim()
    {
        if (_isSpinnningNow || _win is not { } win)
            return;
        _win = null;
        win.Give();
        Report(win);
        rewardRoot.SetActive(false);
        rewardDonor.Clear();
    }

    private static void Report(LuckyWheelWin win)
    {
        if (Resources.Asset<RewardItemAsset>(win.prize) is { } prize && prize.IsLuckyWheelSecretItem())
            UniversalEventManager.Instance.OrNone()?.AddEvent($"Gift: Reward.Secret.{(prize.isJackpot ? "Jackpot" : prize.secretItemColor)}");
        UniversalEventManager.Instance.OrNone()?.AddEvent("freeGift_get", new Dictionary<string, object?>
        {
            ["source: LuckyWheel"] = $"last_level: {LocationManager.Instance.OrNone()?.GetSerialNumberOfLastCompletedLevel() ?? 0}",
        });
    }

    /// <summary>A prize that he leaves behind is his a moment later.</summary>
    public override void Close()
    {
        base.Close();
        if (_needShowRateusWindow)
            GameGUIManager.Instance.OrNone()?.OpenRateWindow(needDelay: true);
    }

    private static void Play(string sound) => MainSoundManager.Instance.OrNone()?.PlayUISound(sound);
}
