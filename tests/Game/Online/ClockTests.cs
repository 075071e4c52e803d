/*
 * Drives InternetChecker, TimersManager and OfferTimer with a scripted web and a device clock that
 * the test sets itself. Begin puts the checker and the timers into the scene, the host runs
 * simulated seconds, and the checker asks two probe addresses whose dated answers set its clock.
 * Tests script _web before Begin, because the first questions go out at once. Drift, the distance
 * between the checker's clock and the device's, shows whether an answer was taken.
 */
using Engine.Platform;
using Engine.Scenes;
using Korvath;
using Services.Web;
using Tests.Content;

namespace Tests.Online;

/// <summary>The online state, the trusted clock and the countdowns that are measured on it.</summary>
public sealed class ClockTests : IDisposable
{
    private static readonly DateTime Start = new(2030, 5, 1, 12, 0, 0, DateTimeKind.Utc);

    private readonly ContentFolder _content = new ContentFolder()
        .Add("data/WebAddresses.xml", "<WebAddresses probes='https://a.example https://b.example'/>");

    private readonly ScriptedWeb _web = new();
    /// <summary>
    /// Each message about the connection in the order it came, true for online.
    /// </summary>
    private readonly List<bool> _told = [];
    private readonly Host _host;

    public ClockTests()
    {
        _host = TestHost.Start(_content.Root);
        OutsideServices.Web = _web;
        OutsideServices.Connection = ConnectionKind.Local;
        Device.UtcNow = Start;
        InternetChecker.OnInternetConnection.Add(_told.Add);
    }

    private static double Drift => (InternetChecker.currentDateTime - Device.UtcNow).TotalSeconds;

    /// <summary>
    /// The host goes before the folder it was started on.
    /// </summary>
    public void Dispose()
    {
        _host.Dispose();
        _content.Dispose();
    }

    [Theory]
    [InlineData(60)]
    [InlineData(7)]
    [InlineData(2)]
    public void The_clock_follows_real_time_at_any_frame_rate(int frameRate)
    {
        // Without a connection no probe is asked, so the clock has to advance from its start by
        // the frames alone.
        OutsideServices.Connection = ConnectionKind.None;
        Begin();
        _host.Run(60, frameRate);
        // At two frames a second one step is half a second. The limit of 0.2 therefore fails if
        // even one frame is lost or counted twice.
        Assert.Equal(60, (InternetChecker.currentDateTime - Start).TotalSeconds, 0.2);
        Assert.Empty(_web.Asked);
        Assert.False(InternetChecker.internetOn);
    }

    /// <summary>Once set, only a clock that runs ahead is corrected; after a return from the background every answer counts.</summary>
    [Theory]
    [InlineData(-3, 0, -3)]
    [InlineData(-6, -6, -6)]
    [InlineData(60, 0, 60)]
    public void A_running_clock_is_only_set_back(double answer, double expected, double expectedAfterReturn)
    {
        // The first answer is taken whole, however far it is from the device: 500 seconds ahead.
        _web.Ahead = 500;
        Begin();
        _host.Run(1);
        Assert.Equal(500, Drift, 1.0);

        // Against a clock at 500, an answer at 497 is let pass and one at 494 sets it back by 6.
        // One at 560 lies ahead and changes nothing until the return from the background.
        _web.Ahead = 500 + answer;
        _host.Run(4);
        Assert.Equal(500 + expected, Drift, 1.0);
        // Pausing and resuming makes the next answer count in either direction, so even the 3
        // seconds are now taken over.
        _host.SetPaused(true);
        _host.SetPaused(false);
        _host.Run(0.1f);
        Assert.Equal(500 + expectedAfterReturn, Drift, 1.0);
    }

    [Fact]
    public void Who_hears_of_the_connection_finds_the_clock_set()
    {
        var drift = 0.0;
        // Reads the clock inside the call. Were the listeners told before the date was taken over,
        // the drift would still be near 0 here.
        InternetChecker.OnInternetConnection.Add(_ => drift = Drift);
        _web.Ahead = 500;
        Begin();
        _host.RunUntil(() => _told.Count > 0, atMost: 1);
        Assert.Equal(500, drift, 1.0);
    }

    [Fact]
    public void Whoever_answers_proves_the_connection_with_or_without_a_date()
    {
        // The first probe is refused with status 0, the second answers with an error page and a
        // date that cannot be read. Any answer from a server proves the connection, but this one
        // leaves the clock unset.
        _web.Answer = address => address.Contains("a.") ? new WebAnswer(0, [], Error: "refused") : new WebAnswer(500, "sorry"u8.ToArray(), "yesterday");
        Begin();
        _host.Run(0.1f);
        Assert.Equal([false, true], _told);
        Assert.False(InternetChecker.isDateTimeSyncronized);
        Assert.Contains(Log.Entries, entry => entry.Text.EndsWith("date string=yesterday", StringComparison.Ordinal));

        _web.IsSilent = true;
        _host.Run(7);
        Assert.False(InternetChecker.internetOn);
    }

    [Fact]
    public void Who_needs_some_seconds_for_an_answer_is_online_too()
    {
        _web.IsSilent = true;
        Begin();
        _host.Run(9);
        // Nine seconds of silence bring no second round: both probes were asked once and are still
        // awaited, so a late answer counts.
        Assert.Equal((2, false), (_web.Asked.Count, InternetChecker.internetOn));
        _web.IsSilent = false;
        _host.Run(0.1f);
        Assert.True(InternetChecker.internetOn);

        _web.IsSilent = true;
        _host.Run(15);
        // Two probes a round: the answered one, the one given up and the one now waiting make six.
        Assert.Equal((6, false), (_web.Asked.Count, InternetChecker.internetOn)); // given up once
    }

    /// <summary>Minimised, or asleep with the whole machine, which tells nobody.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Countdowns_lose_the_time_in_the_background(bool isTold)
    {
        var calls = new Calls();
        Begin();
        _host.Run(1);
        TimersManager.SetTimer(this, 90, calls.First);
        TimersManager.SetTimer(this, 300, calls.Second);
        if (isTold)
            _host.SetPaused(true);
        // Only the device's clock jumps. In the untold case no pause is reported, so the jump
        // itself has to give the lost time away.
        Device.UtcNow = Device.UtcNow.AddSeconds(120);
        if (isTold)
            _host.SetPaused(false);
        _host.Run(0.2f);
        Assert.Equal(0, Drift, 1.0);
        Assert.Equal((1, 0), (calls.FirstCount, calls.SecondCount));
        // -1 means that no countdown runs. The first had 90 seconds and ended once in the 120 that
        // were lost; the second keeps 300 - 120 = 180.
        Assert.Equal((-1, 180), (TimersManager.RemainingTime(calls.First), MathF.Round(TimersManager.RemainingTime(calls.Second))));
    }

    [Fact]
    public void A_countdown_may_start_itself_again_and_goes_with_its_component()
    {
        var calls = new Calls();
        Begin();
        // Starts the same callback again from inside its own end. It ends after 1 second and again
        // after 3, and the next end at 5 lies beyond the run of 3.5, hence two calls.
        calls.OnFirst = () => TimersManager.SetTimer(this, 2, calls.First);
        TimersManager.SetTimer(this, 1, calls.First);
        _host.Run(3.5f);
        Assert.Equal(2, calls.FirstCount);

        var owner = new GameObject("offer").Copy().AddComponent<Offer>();
        // The first argument is not the component, so only the callback's target ties the
        // countdown to it. Destroying that target must silence the countdown.
        TimersManager.SetTimer(new OfferTimer(), 1, owner.End);
        Component.Destroy(owner.GameObject);
        _host.Run(2);
        Assert.Equal(0, owner.Ends);
    }

    [Fact]
    public void An_offer_goes_on_after_a_restart_and_its_pause_counts_from_its_end()
    {
        var calls = new Calls();
        Begin();
        var timer = new OfferTimer("Offer", "OfferPause", calls.First, calls.Second);
        timer.SetTimer(3600, reset: true);
        Pass(600);
        // A new timer with the same names finds the stored start, and reset: false goes on from
        // it: 3600 - 600 = 3000 seconds are left.
        Restart().SetTimer(3600, reset: false);
        Assert.Equal(3000, timer.timerSeconds, 1.0);

        Pass(3100);
        // 3700 seconds have passed since the start of an offer of 3600, so it ended 100 seconds
        // ago and 500 of the pause's 600 remain.
        timer.SetCulldown(600, reset: true, 3600);
        Assert.Equal((-1, 500), (timer.timerSeconds, MathF.Round(timer.culldownSeconds)));
        Restart().SetCulldown(600, reset: false, 0);
        Assert.Equal(600, timer.culldownSeconds, 1.0);

        // Stored while the clock was a year ahead.
        timer.SetTimer(60, reset: true, Korvath.Storage.PackedDate.Write(Start.AddYears(1)));
        // A start that lies in the future leaves the full 60 seconds and not a year more.
        Assert.Equal(60, timer.timerSeconds);
        // Text that is no date counts as no timer at all, and reading it must not throw.
        PlayerLocalDataController.Instance.SetTimer("Offer", "soon");
        Assert.False(timer.IsTimerActivated);

        // Clears the running countdowns first, so that whatever the new timer knows comes from
        // storage. It also replaces the variable, and later lines read the new timer.
        OfferTimer Restart()
        {
            TimersManager.ClearTimer(calls.First);
            TimersManager.ClearTimer(calls.Second);
            return timer = new OfferTimer("Offer", "OfferPause", calls.First, calls.Second);
        }
    }

    private static void Begin()
    {
        var core = new GameObject("core");
        core.AddComponent<InternetChecker>();
        core.AddComponent<TimersManager>();
        core.Copy();
    }

    /// <summary>The trusted clock moves on without the countdowns, as between two runs.</summary>
    private void Pass(float seconds)
    {
        Device.UtcNow = Device.UtcNow.AddSeconds(seconds);
        // A clock that is set ignores answers that lie ahead of it. Taking the mark away lets the
        // jump through.
        InternetChecker.isDateTimeSyncronized = false;
        InternetChecker.Instance!.CheckInternetConnection();
        // The scripted web answers one frame later, so a short run is needed before the clock has
        // moved.
        _host.Run(0.1f);
    }

    private sealed class Calls
    {
        public int FirstCount { get; private set; }

        public int SecondCount { get; private set; }

        public Action? OnFirst { get; set; }

        public void First()
        {
            FirstCount++;
            OnFirst?.Invoke();
        }

        public void Second() => SecondCount++;
    }

    private sealed class Offer : Component
    {
        public int Ends { get; private set; }

        public void End() => Ends++;
    }
}
