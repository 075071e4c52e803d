namespace Korvath;

/// <summary>Greets the player once a day with a gift, seven days in a row. Missed days don't break the row.
/// The day is noted when he takes the gift out of the reward window, in the same save: who ends the program before loses nothing.</summary>
public class DailyRewardWindow : AbstractDialog
{
    private const int DaysInRow = 7;

    public float showTableSoundStartDelay = 1;

    /// <summary>Leaves today's gift for the next time he comes home.</summary>
    public Button exitButton;
    public Button applyButton;

    /// <summary>The first day first.</summary>
    public List<DailyItemDay> rewardsDay = [];
    public DailyEnterRewardData dailyEnter;

    /// <summary>Money counts times what this pack holds.</summary>
    public InAppMoneyData inAppData;

    private List<DailyEnterRewardData.DayReward> _days = [];
    private int currentDay;
    private bool _isApplied;

    private static SaveData Saved => PlayerDataManager.Data;

    private static DateTime Today => InternetChecker.currentDateTime.Date;

    public override void ShowSample()
    {
        Saved.SetLastDailyReward(Today.AddDays(-1));
        Saved.CurrentDailyRewardDate = DaysInRow - 1;
    }

    protected override void OnStarted()
    {
        exitButton.Clicked.Add(Close);
        StartRoutine(Present());
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        HubWelcome.Instance.OrNone()?.CheckAndOpenSuperPackOffer();
    }

    private IEnumerator<Wait> Present()
    {
        if (SkinManager.Instance.OrNone() is { isLoaded: false } skins)
            yield return Wait.Until(() => skins.isLoaded);
        applyButton.Clicked.Add(ApplyReward);
        currentDay = CalculateCurrentDay();
        ShowDays();
        Saved.GlobalDailyRewardDate++;
        StartRoutine(PlayOpeningSounds());
        Report("OpenWindow", "DailyEnterReward_Open");
    }

    /// <summary>A row that is through, or a claim that lies ahead of the clock, begins the next row.</summary>
    private static int CalculateCurrentDay()
    {
        var last = Saved.GetLastDailyReward();
        if (last > DateTime.MinValue && (Today - last).Days >= 0 && Saved.CurrentDailyRewardDate is >= 0 and < DaysInRow)
            return Saved.CurrentDailyRewardDate;
        Saved.SetLastDailyReward(DateTime.MinValue);
        return Saved.CurrentDailyRewardDate = 0;
    }

    /// <summary>Skins are drawn here, once: what he sees is what he gets.</summary>
    private void ShowDays()
    {
        _days = dailyEnter.dayRewards.ConvertAll(static day => day.Draw());
        if (currentDay >= _days.Count)
            Log.Once(LogLevel.Warning, $"'{dailyEnter}' has no day {currentDay + 1}; the last one is given.");
        for (var i = 0; i < Math.Min(rewardsDay.Count, _days.Count); i++)
            rewardsDay[i].Init(i, currentDay, isClaimed: i < Saved.CurrentDailyRewardDate, _days[i], inAppData);
    }

    private IEnumerator<Wait> PlayOpeningSounds()
    {
        MainSoundManager.Instance.OrNone()?.PlayUISound(SoundKeys.DAILY_REWARD_WINDOW_OPEN);
        yield return Wait.Seconds(showTableSoundStartDelay);
        MainSoundManager.Instance.OrNone()?.PlayUISound(SoundKeys.RESULT_WINDOW_AD_BUTTON_HIDE);
    }

    /// <summary>The window lives to the end of the frame, and only the first press counts.</summary>
    private void ApplyReward()
    {
        if (_isApplied || _days.ElementAtOrDefault(Math.Min(currentDay, _days.Count - 1)) is not { } day)
            return;
        if (UIManager.RewardWindow(day.rewards, day.extraRewards, inAppData.GetMoneyCountForTitle(), NoteClaim) is not { } gift)
            return;
        _isApplied = true;
        gift.headline.ShowKey("DAILY_REWARD");
        Report("ClaimReward", "DailyEnterReward_Claim");
        base.Close();
    }

    private bool NoteClaim()
    {
        if (Saved.CurrentDailyRewardDate != currentDay)
            return false;
        Saved.CurrentDailyRewardDate++;
        Saved.SetLastDailyReward(Today);
        UniversalEventManager.Instance.OrNone()?.AddEvent("freeGift_get", new Dictionary<string, object?>
        {
            ["source: DailyReward"] = $"last_level: {LocationManager.Instance.OrNone()?.GetSerialNumberOfLastCompletedLevel() ?? 0}",
        });
        return true;
    }

    private static void Report(string step, string cloudName)
    {
        UniversalEventManager.Instance.OrNone()?.AddEvent($"DailyEnterReward: {step}.Day.{Saved.GlobalDailyRewardDate}");
        UniversalEventManager.Instance.OrNone()?.LogCloudEvent(cloudName, "Day", $"{Saved.GlobalDailyRewardDate}");
    }
}
