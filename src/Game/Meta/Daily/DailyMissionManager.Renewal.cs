namespace Korvath;

// One level changes every 6 hours, the other every 12. None changes while it is played or its prizes are on show.
public partial class DailyMissionManager
{
    private const float _maxT = 1;
    private const int HoursOfFirst = 6;

    private float _t;
    private Routine? _loading;

    private bool IsPlayed => isDailyMissionNow || UIManager.IsActiveWindow("DailyResultWindow");

    /// <summary>Whole seconds until the level changes; it is due below 1.</summary>
    public int GetNextMissionTimeLeft(int index)
    {
        var left = Store.DailyMissionGenerationNextDate[index].Value - InternetChecker.currentDateTime;
        return (int)Math.Clamp(left.TotalSeconds, int.MinValue, GetLength(index).TotalSeconds);
    }

    public bool CanGenerateNewData(int index) => GetNextMissionTimeLeft(index) < 1;

    public bool IsDailyMissionPassed(int index) => Store.IsDailyMissionPassed[index].Value;

    public void SetDailyMissionPassed(int index, bool passed) => Store.IsDailyMissionPassed[index].Value = passed;

    /// <summary>Levels are drawn only when downloaded content is known, since they may use it.</summary>
    private static bool IsContentKnown => DLC_Manager.Instance.OrNone()?.canLoadDailyMissionData != false;

    /// <summary>A record has been taken into use.</summary>
    public void OnLoadDailyData()
    {
        DailyLoan.EndIfLeft(isDailyMissionNow);
        StopRoutine(_loading);
        if (IsPlayed || !IsContentKnown)
            _loading = StartRoutine(LoadLater());
        else
            LoadDailyData();
    }

    protected override void OnStarted()
    {
        PlayerDataManager.OnLoaded += OnLoadDailyData;
        if (PlayerDataManager.IsInitialize)
            OnLoadDailyData();
    }

    protected override void OnDestroyed() => PlayerDataManager.OnLoaded -= OnLoadDailyData;

    protected override void OnUpdate()
    {
        if (isDailyMissionNow && GameplayManager.IsPlayerOnBase() && LocationLoadManager.Instance.OrNone()?.IsBusy != true)
            ResetModifiers(); // the level didn't load
        if (!PlayerDataManager.IsInitialize || !isInitialized)
            return;
        _t -= Time.RealDelta;
        if (_t >= 0)
            return;
        _t = _maxT;
        foreach (var slot in dailies)
            Renew(slot);
    }

    private static TimeSpan GetLength(int index) => TimeSpan.FromHours((index + 1) * HoursOfFirst);

    private void Renew(DailyMission slot)
    {
        KeepDateInReach(slot.index);
        if (!CanGenerateNewData(slot.index) || IsPlayed && slot.index == currentDailyMission.index)
            return;
        PlayerDataManager.Data.Daily.DailyGenerationNum++;
        GenerateDailyData(slot);
        onDailyMissionDataChanged.Raise();
        PlayerDataManager.SaveOnDevice(); // the player has done nothing by which this device would be ahead of another
    }

    /// <summary>Brings a date back that lies too far ahead, because the clock was wrong when the level was drawn.</summary>
    private static void KeepDateInReach(int index)
    {
        var latest = InternetChecker.currentDateTime + GetLength(index);
        if (Store.DailyMissionGenerationNextDate[index].Value > latest.AddMinutes(1))
            Store.DailyMissionGenerationNextDate[index].Value = latest;
    }

    private IEnumerator<Wait> LoadLater()
    {
        yield return Wait.Until(() => !IsPlayed && IsContentKnown);
        LoadDailyData();
    }

    /// <summary>Finds the levels that were stored. Those whose time is over are renewed like any other, so that they count.</summary>
    public void LoadDailyData()
    {
        dailies = [new(0), new(1)];
        foreach (var slot in dailies)
            if (!Restore(slot))
                GenerateDailyData(slot);
        isInitialized = true;
        onDailyMissionDataChanged.Raise();
    }

    private bool Restore(DailyMission slot)
    {
        if (Store.GetDaily(slot.index) is not { Length: > 0 } stored)
            return false;
        slot.Read(stored, dailyMissionsList);
        if (slot.GetFault() is { } fault)
        {
            Log.Warning(fault, this);
            return false;
        }
        if (debug)
            Log.Info("DAILY DATA LOADED FROM SAVE");
        return true;
    }
}
