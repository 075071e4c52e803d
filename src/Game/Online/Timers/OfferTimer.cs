using Korvath.Storage;

namespace Korvath;

/// <summary>A countdown and the pause after it that outlast restarts: their starts are stored as dates of the trusted clock.</summary>
public class OfferTimer
{
    private const float Shortest = 1;

    private readonly string _timerSaveKey = "";
    private readonly string _culldownSaveKey = "";
    private readonly Action? _timerAction;
    private readonly Action? _culldownAction;

    /// <summary>Stands for no timer: it logs that and does nothing.</summary>
    public OfferTimer() { }

    public OfferTimer(string timerSaveKey, string culldownSaveKey, Action timerAction, Action? culldownAction)
    {
        _timerSaveKey = timerSaveKey;
        _culldownSaveKey = culldownSaveKey;
        _timerAction = timerAction;
        _culldownAction = culldownAction;
    }

    public bool IsTimerActivated => StartOf(_timerSaveKey) is not null;

    public bool IsCulldownActivated => StartOf(_culldownSaveKey) is not null;

    /// <summary>Seconds left; -1 while it doesn't run.</summary>
    public float timerSeconds => _timerAction is null ? -1 : TimersManager.RemainingTime(_timerAction);

    public float culldownSeconds => _culldownAction is null ? -1 : TimersManager.RemainingTime(_culldownAction);

    /// <summary>Starts the countdown anew, or goes on with the stored one. What is over already ends within a second.</summary>
    public void SetTimer(float maxSeconds, bool reset, string? customDateTimeBinary = null)
    {
        if (!IsTimerInitialized())
            return;
        if (reset)
            Store(_timerSaveKey, string.IsNullOrEmpty(customDateTimeBinary) ? Now : customDateTimeBinary);
        TimersManager.SetTimer(this, Math.Max(Shortest, SecondsLeft(_timerSaveKey, maxSeconds)), _timerAction!);
    }

    /// <summary>Starts the pause, shorter by the time for which the countdown is over already, or goes on with the stored one.</summary>
    public void SetCulldown(float culldownMaxSeconds, bool reset, float timerMaxSeconds)
    {
        if (!IsCulldownInitialized())
            return;
        if (reset)
        {
            culldownMaxSeconds += Math.Min(0, SecondsLeft(_timerSaveKey, timerMaxSeconds));
            ClearTimer();
            Store(_culldownSaveKey, Now);
        }
        TimersManager.SetTimer(this, Math.Max(Shortest, SecondsLeft(_culldownSaveKey, culldownMaxSeconds)), _culldownAction!);
    }

    public void ClearTimer()
    {
        if (!IsTimerInitialized())
            return;
        Store(_timerSaveKey, "");
        TimersManager.ClearTimer(_timerAction!);
    }

    public void ClearCulldown()
    {
        if (!IsCulldownInitialized())
            return;
        Store(_culldownSaveKey, "");
        TimersManager.ClearTimer(_culldownAction!);
    }

    private static string Now => PackedDate.Write(InternetChecker.currentDateTime);

    /// <summary>What is left of a time that began at a stored date: below 0 once it is over, 0 without a start.
    /// A start that lies ahead was stored by a wrong clock: it counts as now, and as soon as the clock is right it is stored so.</summary>
    public static float SecondsLeft(string key, float maxSeconds)
    {
        if (StartOf(key) is not { } start)
            return 0;
        var passed = (InternetChecker.currentDateTime - start).TotalSeconds;
        if (passed < 0 && InternetChecker.isDateTimeSyncronized)
            Store(key, Now);
        return (float)(maxSeconds - Math.Max(0, passed));
    }

    private static DateTime? StartOf(string key) =>
        key.Length > 0 && PackedDate.TryRead(PlayerLocalDataController.Instance.GetTimer(key), out var start) ? start : null;

    private static void Store(string key, string start)
    {
        if (key.Length > 0)
            PlayerLocalDataController.Instance.SetTimer(key, start);
    }

    private bool IsTimerInitialized() => IsInitialized(_timerAction, "TIMER IS NOT INITIALIZED");

    private bool IsCulldownInitialized() => IsInitialized(_culldownAction, "CULLDOWN IS NOT INITIALIZED");

    private static bool IsInitialized(Action? action, string otherwise)
    {
        if (action is null)
            Log.Warning(otherwise);
        return action is not null;
    }
}
