using System.Globalization;
using Services.Web;

namespace Korvath;

/// <summary>Keeps the online state and the trusted clock by asking some web sites at a fixed rhythm, starts what needs the network, and counts the player's sessions.</summary>
public class InternetChecker : Component
{
    private const int FirstKilobyte = 1024;
    private const double ClockStep = 0.1;
    private const string DateFormat = "ddd, dd MMM yyyy HH:mm:ss 'GMT'";

    /// <summary>A slow connection gets so many seconds for an answer.</summary>
    private const double LongestQuestion = 10;

    /// <summary>Who was away longer than so many seconds was asleep: a laptop tells nobody when it closes its lid.</summary>
    private const double Sleep = 30;

    private static readonly TimeSpan MostAhead = TimeSpan.FromSeconds(5);

    /// <summary>Raised with the online state after every answer, not only at changes.</summary>
    public static readonly BindableEvent<bool> OnInternetConnection = new();

    /// <summary>Raised just before <see cref="OnInternetConnection"/>.</summary>
    public static readonly BindableEvent<bool> intReach = new();

    public static bool internetOn;

    /// <summary>The clock was set by an answer since the program started or came back from the background.</summary>
    public static bool isDateTimeSyncronized;

    private static DateTime? _clock;

    /// <summary>Logs every change of the online state.</summary>
    public bool debug;

    [Authored] private float _checkTimerConnected = 3;
    [Authored] private float _checkTimerDisconnected = 1;

    private float _checkTimer;
    private double _dateTimer;
    private bool isConnected;
    private DateTime _lastFrame;
    private double _askedAt;
    private int _openQuestions;
    private CancellationTokenSource _cycle = new();

    public static InternetChecker? Instance => SceneInstance<InternetChecker>.Get();

    /// <summary>The trusted clock, in universal time. Until this component has started it is the device's.</summary>
    public static DateTime currentDateTime
    {
        get => _clock ?? Device.UtcNow;
        private set => _clock = value;
    }

    public static bool InternetPossible => OutsideServices.Connection != ConnectionKind.None;

    /// <summary>Gives up the running probes and asks anew.</summary>
    public void CheckInternetConnection()
    {
        StopProbes();
        _askedAt = Time.RealNow;
        _openQuestions = WebAddresses.Current.probes.Count;
        foreach (var address in WebAddresses.Current.probes)
            _ = Probe(address, _cycle.Token);
    }

    public void InternetAvailable()
    {
        Tell(true, "inet on");
        UpdateDependencies();
        OnInternetConnection.Raise(internetOn);
    }

    public void InternetIsNotAvailable()
    {
        Tell(false, "No Internet :(");
        OnInternetConnection.Raise(internetOn);
    }

    protected override void OnStarted()
    {
        isConnected = internetOn = false;
        currentDateTime = _lastFrame = Device.UtcNow;
        _dateTimer = -Time.RealDelta; // this frame is in it already
        StartRoutine(CountSession());
    }

    protected override void OnUpdate()
    {
        if (HasSlept())
        {
            Host.Current.SetPaused(true);
            Host.Current.SetPaused(false);
        }
        _checkTimer -= Time.RealDelta;
        if (_checkTimer < 0)
        {
            UpdateChecks();
            _checkTimer = isConnected ? _checkTimerConnected : _checkTimerDisconnected;
        }
        MoveClock(Time.RealDelta);
    }

    protected override void OnPaused(bool paused)
    {
        if (paused)
            return;
        _lastFrame = Device.UtcNow;
        isDateTimeSyncronized = false;
        if (InternetPossible)
            CheckInternetConnection();
    }

    protected override void OnDestroyed() => StopProbes();

    private static IEnumerator<Wait> CountSession()
    {
        while (!PlayerDataManager.IsInitialize)
            yield return Wait.Frame;
        PlayerDataManager.Data.SessionNumber++;
        PlayerDataManager.SaveOnDevice();
        PlayerLocalDataController.Instance.SessionDeathCount.Value = 0;
    }

    private bool HasSlept()
    {
        var passed = (Device.UtcNow - _lastFrame).TotalSeconds;
        _lastFrame = Device.UtcNow;
        return Time.RealDelta > Sleep || passed - Time.RealDelta > Sleep;
    }

    private void UpdateChecks()
    {
        if (!InternetPossible)
        {
            InternetIsNotAvailable();
            return;
        }
        if (_openQuestions > 0)
            FailProbe();
        if (_openQuestions == 0 || Time.RealNow - _askedAt >= LongestQuestion)
            CheckInternetConnection();
    }

    /// <summary>Whole steps; what is left of the time counts for the next one.</summary>
    private void MoveClock(double seconds)
    {
        _dateTimer += seconds;
        var steps = Math.Floor(_dateTimer / ClockStep);
        if (steps <= 0)
            return;
        _dateTimer -= steps * ClockStep;
        currentDateTime = currentDateTime.AddMilliseconds(steps * 100);
    }

    private void FailProbe()
    {
        isConnected = false;
        InternetIsNotAvailable();
    }

    private void StopProbes()
    {
        _openQuestions = 0;
        _cycle.Cancel();
        _cycle = new CancellationTokenSource();
    }

    /// <summary>The first success ends the cycle; a failure before it reports that the game is offline.</summary>
    private async Task Probe(string address, CancellationToken cycle)
    {
        var answer = await OutsideServices.Web.Get(address, FirstKilobyte, cycle);
        if (cycle.IsCancellationRequested || !this.Exists())
            return;
        _openQuestions--;
        if (!answer.IsFromOnline)
        {
            FailProbe();
            return;
        }
        isConnected = true;
        StopProbes();
        ExtractInternetTime(answer.Date); // who hears of the connection looks at the clock
        InternetAvailable();
    }

    private void Tell(bool isOnline, string text)
    {
        internetOn = isOnline;
        intReach.Raise(isOnline);
        if (debug)
            Log.Info(text);
    }

    /// <summary>Each of them ignores the call if it has started already.</summary>
    private static void UpdateDependencies()
    {
        UniversalAdManager.Instance.OrNone()?.Init();
        AppConfigManager.Instance.OrNone()?.Init();
        if (!DatabaseAccess.IsInitialize)
            DatabaseAccess.Initialize();
        RemoteConfigManager.Instance.OrNone()?.TryFetchRemoteConfig();
    }

    private static void ExtractInternetTime(string? date)
    {
        if (string.IsNullOrEmpty(date))
        {
            AppUtilities.SendMessageEvent(date is null
                ? "INTERNET CHECKER: responseHeaders do not contains value for \"date\""
                : "INTERNET CHECKER: parsed date string is NULL");
            return;
        }
        if (!DateTime.TryParseExact(date, DateFormat, CultureInfo.InvariantCulture, DateTimeStyles.AssumeUniversal | DateTimeStyles.AdjustToUniversal, out var told))
        {
            Log.Error($"InternetChecker.ExtractInternetTime() ERROR. date string={date}");
            return;
        }
        if (isDateTimeSyncronized && currentDateTime - told <= MostAhead)
            return;
        isDateTimeSyncronized = true;
        currentDateTime = AppConfigManager.Instance.OrNone()?.gameSettingsData is { useLocalDateTime: true } ? Device.UtcNow : told;
        TimersManager.RestoreTime();
    }
}
