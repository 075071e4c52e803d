using System.Globalization;

namespace Korvath;

/// <summary>Behind the crooked portal: the two levels of the day, as posters that tell what waits there.</summary>
public class GameModeWindow : AbstractDialog
{
    private const int MostReportedStarts = 5;
    private const int StageOfFirstStart = 4;

    /// <summary>The level begins to load so many seconds before the film of leaving would have ended.</summary>
    private const float ExitOverlap = 2;

    // In the order of the levels.
    public List<DailyMapViewItem> dailyItem = [];
    public List<ButtonItemCG> enterDailyButtons = [];
    public List<SelectableImage> enterPlates = [];
    public Button closeButton;

    private bool _isEntering;

    public static GameModeWindow? Instance => SceneInstance<GameModeWindow>.Get();

    private static DailyMissionManager? Daily => DailyMissionManager.Instance.OrNone();

    private static PlayerLocalDataController Store => PlayerLocalDataController.Instance;

    private static UniversalEventManager? Reports => UniversalEventManager.Instance.OrNone();

    /// <summary>The second one is done.</summary>
    public override void ShowSample()
    {
        LocationManager.Instance.OrNone()?.InitLocationGroupsData();
        Daily?.LoadDailyData();
        Daily?.SetDailyMissionPassed(1, true);
    }

    protected override void OnStarted()
    {
        MarkLevelsAsSeen();
        for (var i = 0; i < enterDailyButtons.Count && i < dailyItem.Count; i++)
        {
            var index = i;
            enterDailyButtons[i].AddClickListener(() => Enter(index));
            dailyItem[i].indexDaily = i;
            dailyItem[i].enterPlate = enterPlates[i];
            dailyItem[i].Init(Daily?.dailies[i].locationData?.locationContainer!);
            enterDailyButtons[i].SetButtonState(Daily?.dailies[i].IsOpen == true);
        }
        MainSoundManager.Instance.OrNone()?.PlayUISound(SoundKeys.GAME_MODE_WINDOW_OPEN);
    }

    /// <summary>Who comes to the portal knows which levels are open.</summary>
    private static void MarkLevelsAsSeen()
    {
        var group = LocationManager.Instance.OrNone()?.GetCurrentLocationGroupData();
        foreach (var level in group?.locationsList ?? [])
            if (level.IsLevelOpened())
                PlayerDataManager.Data.Locations.SetLevelUnlockAnimationPlayed(group!.locationGroupType, level.serialNumber, true);
    }

    private void Enter(int index)
    {
        if (_isEntering || Daily is not { } daily || !daily.dailies[index].IsOpen || LocationLoadManager.Instance.OrNone() is not { IsBusy: false } loader)
            return;
        _isEntering = true;
        Close();
        daily.StartMission(index);
        var level = daily.currentDailyMission.locationData!.locationContainer!;
        LocationManager.Instance!.currentLocationGroupType = LocationManager.GetLocationGroupType(level);
        var starts = ++Store.DailyStartCount.Value;
        Store.DailyMissionEntered.Value = true;
        Report(starts, daily.IsDailyMissionPassed(index));
        loader.LoadLevel(showExitCutscene: false, level.serialNumber, ExitOverlap);
    }

    private static void Report(int starts, bool isRepeated)
    {
        if (starts <= MostReportedStarts)
        {
            Reports?.AddEvent($"Daily: Start.{starts}");
            Reports?.LogCloudEvent("Daily_Start", "Count", starts.ToString(CultureInfo.InvariantCulture));
        }
        var day = PlayerDataManager.Data.Daily.DailyGenerationNum - 1;
        Reports?.AddEvent($"Daily: Day.{day}.{(isRepeated ? "Repeat" : "Start")}");
        if (!isRepeated)
            Reports?.LogCloudEvent("Daily_Start", "Day", day.ToString(CultureInfo.InvariantCulture));
        if (starts == 1)
            AbstractZoneTrigger.ReportIntroduction("Daily", StageOfFirstStart);
    }
}
