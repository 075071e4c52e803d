using Korvath.Storage;

namespace Korvath;

/// <summary>Runs countdowns on game time. One action has at most one, and it is found by its action: pass methods, not lambdas.
/// What passes while the program is in the background is taken off as soon as the clock is right again.</summary>
public class TimersManager : Component
{
    private const string _timeSaveKey = "TimersManagerRestoreKey";

    private static readonly List<Entry> m_Timers = [];

    private readonly List<Entry> _running = [];
    private bool _needRestoreTime;

    public static TimersManager? Instance => SceneInstance<TimersManager>.Get();

    /// <summary>A countdown of one cycle. It goes with its owner, and with the component whose method it calls.</summary>
    public static void SetTimer(object owner, float interval, Action action) => SetTimer(owner, interval, 1, action);

    public static void SetTimer(object owner, float interval, uint loopsCount, Action action) =>
        SetTimer(owner, new Timer { m_Interval = interval, m_LoopsCount = Math.Max(1, loopsCount), m_Delegate = action });

    public static void SetLoopableTimer(object owner, float interval, Action action) => SetTimer(owner, interval, Timer.INFINITE, action);

    public static void SetTimer(object? owner, Timer timer)
    {
        if (owner is null || timer.m_Delegate is null || !(timer.m_Interval > 0))
            return;
        ClearTimer(timer.m_Delegate);
        m_Timers.Add(new Entry(owner, timer));
    }

    public static void ClearTimer(Action action) => m_Timers.RemoveAll(entry => entry.Timer.m_Delegate == action);

    /// <summary>The countdown of an action, or none.</summary>
    public static Timer? GetTimerByName(Action action)
    {
        foreach (var entry in m_Timers)
            if (entry.Timer.m_Delegate == action)
                return entry.Timer;
        return null;
    }

    /// <summary>Seconds left; -1 without a countdown.</summary>
    public static float RemainingTime(Action action) => GetTimerByName(action)?.RemainingTime ?? -1;

    public static bool IsTimerActive(Action action) => GetTimerByName(action) is not null;

    public static void SetPaused(Action action, bool paused = true)
    {
        if (GetTimerByName(action) is { } timer)
            timer.m_bIsPaused = paused;
    }

    /// <summary>Takes the time in the background off every countdown, measured on the trusted clock.</summary>
    public static void RestoreTime() => Instance.OrNone()?.PassTimeAway();

    protected override void OnCreated() => SceneInstance<TimersManager>.Keep(this);

    protected override void OnUpdate() => Pass(Time.Delta);

    protected override void OnPaused(bool paused)
    {
        if (!paused)
            return;
        PlayerLocalDataController.Instance.SetTimer(_timeSaveKey, PackedDate.Write(InternetChecker.currentDateTime));
        _needRestoreTime = true;
    }

    private void PassTimeAway()
    {
        if (!_needRestoreTime || !PackedDate.TryRead(PlayerLocalDataController.Instance.GetTimer(_timeSaveKey), out var left))
            return;
        PlayerLocalDataController.Instance.SetTimer(_timeSaveKey, "");
        Pass(Math.Max(0, (InternetChecker.currentDateTime - left).TotalSeconds));
    }

    /// <summary>Actions may set and clear countdowns, their own included: only what ran here is dropped.</summary>
    private void Pass(double seconds)
    {
        _running.Clear();
        _running.AddRange(m_Timers);
        foreach (var entry in _running)
        {
            if (entry.HasOwner && m_Timers.Contains(entry))
                Call(entry.Timer, seconds);
            if (!entry.HasOwner || entry.Timer.ShouldClear)
                m_Timers.Remove(entry);
        }
    }

    private void Call(Timer timer, double seconds)
    {
        try
        {
            timer.Pass(seconds);
        }
        catch (Exception error)
        {
            Log.Exception(error, timer.m_Delegate?.Target as EngineObject ?? this);
        }
    }

    private sealed class Entry(object owner, Timer timer)
    {
        public Timer Timer => timer;

        public bool HasOwner => Lives(owner) && Lives(timer.m_Delegate?.Target);

        private static bool Lives(object? item) => item is not EngineObject || ((EngineObject)item).Exists();
    }
}
