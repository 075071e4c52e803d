namespace Korvath;

/// <summary>The player's tasks on the HUD. One that is done is seen once with its mark, and is gone at his next arrival.</summary>
public partial class TaskDisplayManager : Component
{
    /// <summary>Seconds of a wave for which they still show.</summary>
    private const float ReadingTime = 2.6f;
    private const float FadeTime = 0.4f;

    /// <summary>Other levels of the day have come since the list last looked.</summary>
    public static bool needResetDailyTasks;

    public TaskDisplayItemDataList tasksListData;

    /// <summary>The pattern of a row.</summary>
    public Rows<TaskDisplayViewItem> viewDonor;

    public GameObject noTasksScreen;
    [OnSameElement] public AlphaGroup screenCG;

    /// <summary>What has got its mark since he arrived here; the list is made anew several times meanwhile.</summary>
    private readonly HashSet<TaskDisplayItemData> _justDone = [];

    private AbstractMission? _mission;

    public static TaskDisplayManager? Instance => SceneInstance<TaskDisplayManager>.Get();

    private static AbstractMission? Mission => GameplayManager.Instance.OrNone()?.mission.OrNone();

    private static bool IsFight => Mission is { isWaveActive: true };

    private static PlayerLocalDataController Store => PlayerLocalDataController.Instance;

    /// <summary>The player has done the first task of this kind.</summary>
    public void SetTaskCompleted(TaskDisplayItemType type)
    {
        if (tasksListData.tasks.Find(data => data.type == type) is { } task)
            Store.SetTaskCompleted(task.saveKey, true);
        UpdateViewLight();
    }

    /// <summary>Chooses the tasks anew.</summary>
    public void UpdateViewFull()
    {
        var mission = Mission;
        if (mission is null || mission != _mission)
            _justDone.Clear();
        _mission = mission;
        var tasks = GetActualTasksList();
        viewDonor.Show(tasks.Count, (row, i) => Fill(row, tasks[i]));
        noTasksScreen.SetActive(tasks.Count == 0);
        if (!AbstractCutsceneController.isCutsceneNow)
            EnableScreen();
    }

    /// <summary>The tasks of yesterday's levels can be done again.</summary>
    public void ResetDailyTasks()
    {
        foreach (var task in tasksListData.tasks)
            if (task.isDailyTask)
                SetTaskState(task, false);
        UpdateViewFull();
    }

    /// <summary>Shows the tasks, but not where none of them can be done, and not over a fight.</summary>
    public void EnableScreen() => screenCG.Alpha = !IsFight && IsAnythingToDoHere() ? 1 : 0;

    public void DisableScreen()
    {
        if (TutorialManager.Instance.OrNone()?.IsActiveNow<MainTutorial>() != true)
            screenCG.Alpha = 0;
    }

    protected override void OnStarted()
    {
        AbstractCutscene.onCutsceneEnter.Add(DisableScreen);
        AbstractCutscene.onCutsceneExit.Add(EnableScreen);
        if (GameplayManager.Instance.OrNone() is { } game)
        {
            game.OnPlayerLocationEntered.Add(OnLocationEntered);
            game.OnWaveStarted.Add(OnWaveStarted);
            game.OnWaveFinished.Add(OnWaveFinished);
        }
        Localization.Instance.OnLanguageChanged.Add(UpdateViewLight);
        if (Store.IsTaskFirstLoadCompleted())
            TakeOverProgress();
        DailyMissionManager.Instance.OrNone()?.onDailyMissionDataChanged.Add(OnDailyLevelsChanged);
        OnDailyLevelsChanged();
    }

    protected override void OnDestroyed()
    {
        AbstractCutscene.onCutsceneEnter.Remove(DisableScreen);
        AbstractCutscene.onCutsceneExit.Remove(EnableScreen);
        if (GameplayManager.Instance.OrNone() is { } game)
        {
            game.OnPlayerLocationEntered.Remove(OnLocationEntered);
            game.OnWaveStarted.Remove(OnWaveStarted);
            game.OnWaveFinished.Remove(OnWaveFinished);
        }
        Localization.Instance.OnLanguageChanged.Remove(UpdateViewLight);
        DailyMissionManager.Instance.OrNone()?.onDailyMissionDataChanged.Remove(OnDailyLevelsChanged);
    }

    private void OnDailyLevelsChanged()
    {
        if (!needResetDailyTasks)
            return;
        needResetDailyTasks = false;
        ResetDailyTasks();
    }

    private void OnLocationEntered()
    {
        if (!IsAnythingToDoHere())
            DisableScreen();
    }

    private void OnWaveStarted() => StartRoutine(MakeRoom());

    private IEnumerator<Wait> MakeRoom()
    {
        yield return Wait.Seconds(ReadingTime);
        while (IsFight && screenCG.Alpha > 0)
        {
            screenCG.Alpha -= Time.Delta / FadeTime;
            yield return Wait.Frame;
        }
    }

    private void OnWaveFinished(bool isWon)
    {
        if (!isWon)
            return;
        EnableScreen();
        StartRoutine(TickOff());
    }

    /// <summary>Waits a moment, since the win of the level is noted only after its last wave.</summary>
    private IEnumerator<Wait> TickOff()
    {
        yield return Wait.Seconds(1);
        UpdateViewLight();
    }

    private static void SetTaskState(TaskDisplayItemData task, bool state)
    {
        Store.SetTaskCompleted(task.saveKey, state);
        Store.SetTaskShowed(task.saveKey, state);
    }

    /// <summary>Whoever has played before there was a list isn't told what he did long ago.</summary>
    private void TakeOverProgress()
    {
        Store.SetTaskFirstLoadCompleted();
        foreach (var task in tasksListData.tasks)
            SetTaskState(task, task.type switch
            {
                TaskDisplayItemType.GetLuckyWheelReward => LuckyWheelOffer.Instance.OrNone()?.CanSpin == false,
                TaskDisplayItemType.GoUnstablePortal => Store.IsDailyMissionPassed.Any(static passed => passed.Value),
                TaskDisplayItemType.FindSecretRoom => false,
                _ => IsTaskCompleted(task),
            });
    }

    private bool IsTaskShowed(TaskDisplayItemData data) => Store.IsTaskShowed(data.saveKey) && !_justDone.Contains(data);

    private void UpdateViewLight()
    {
        foreach (var row in viewDonor)
            if (row.currentItem is { } item)
                Fill(row, item with { completed = IsTaskCompleted(item.data) });
    }

    private void Fill(TaskDisplayViewItem row, TaskItem item)
    {
        row.UpdateView(item);
        if (!item.completed)
            return;
        Store.SetTaskShowed(item.data.saveKey, true);
        _justDone.Add(item.data);
    }

    public record TaskItem(TaskDisplayItemData data, bool completed);
}
