using System.Diagnostics;
using System.Runtime.InteropServices;
using Engine.Scenes;
using static SDL.SDL3;

namespace Engine.Platform;

/// <summary>Runs frame after frame until the program is asked to end, by its window, by the system or by the game.</summary>
public sealed class MainLoop
{
    private const float LengthAfterPause = 1f / 60;

    private static readonly TimeSpan LongestEnd = TimeSpan.FromSeconds(10);

    private static PosixSignalRegistration[] _signals = []; // static, or they would be taken back as garbage at the end

    private readonly Host _host;
    private readonly Window? _window;
    private long _begun;
    private double _due;
    private volatile bool _isSystemWaiting;

    public MainLoop(Host host)
    {
        _host = host;
        _window = host.FindSystem<Window>();
    }

    /// <summary>Some drivers don't wait for the screen though they were told to; this keeps them from running wild, and is never felt with the others.</summary>
    private double ShortestFrame => ShortestFrameOf(_window!);

    public void Run()
    {
        _signals =
        [
            PosixSignalRegistration.Create(PosixSignal.SIGINT, EndInOrder),
            PosixSignalRegistration.Create(PosixSignal.SIGTERM, EndInOrder),
            PosixSignalRegistration.Create(PosixSignal.SIGHUP, EndInOrder),
        ];
        _begun = Stopwatch.GetTimestamp();
        var length = LengthAfterPause;
        while (!_host.IsQuitting)
        {
            if (_host.IsStepped)
                _host.Frame();
            else
                _host.Frame(length);
            if (_window is { IsMinimised: true })
                length = SitOutPause();
            else
                length = AwaitNextFrame();
        }
        if (_isSystemWaiting)
            return; // Windows holds a lock until the program has ended, and Dispose would wait for it
        foreach (var signal in _signals)
            signal.Dispose();
    }

    internal static float ShortestFrameOf(Window window) => Screen.FrameCap > 0 ? 1f / Screen.FrameCap : window.RefreshesPerFrame * 0.95f / window.RefreshRate;

    private void EndInOrder(PosixSignalContext signal)
    {
        signal.Cancel = !_host.IsQuitting; // asked again, the system ends a program that hangs
        _isSystemWaiting = OperatingSystem.IsWindows() && signal.Signal != PosixSignal.SIGINT;
        _host.Quit();
        if (_isSystemWaiting)
            Thread.Sleep(LongestEnd); // Windows kills a program whose console was closed as soon as this returns, saved or not
    }

    /// <summary>The cap counts from when the frame was due, so that single late frames don't lower the rate.</summary>
    private float AwaitNextFrame()
    {
        if (_window is { IsOnScreen: true } && ShortestFrame is > 0 and var shortest)
        {
            var now = Seconds(Stopwatch.GetTimestamp());
            _due = Math.Max(_due + shortest, now - shortest);
            if (_due > now)
            {
                _window.ShowFinished();
                now = Seconds(Stopwatch.GetTimestamp());
            }
            var rest = Math.Max(0, _due - now);
            _window.Rest = (float)rest;
            if (rest > 0)
                SDL_DelayNS((ulong)(rest * 1e9));
        }
        var begins = Stopwatch.GetTimestamp();
        var length = (float)Stopwatch.GetElapsedTime(_begun, begins).TotalSeconds;
        _begun = begins;
        return length;
    }

    /// <summary>No frame runs while the window is minimised; real time goes on, but the next frame has a normal length.</summary>
    private float SitOutPause()
    {
        _window!.ShowFinished();
        _host.SetPaused(true);
        while (_window is { IsMinimised: true } && !_host.IsQuitting)
        {
            Window.AwaitEvent(milliseconds: 100);
            _window.ReadEvents();
        }
        Time.Skip(Stopwatch.GetElapsedTime(_begun).TotalSeconds - LengthAfterPause);
        _begun = Stopwatch.GetTimestamp();
        _host.SetPaused(false);
        return LengthAfterPause;
    }

    private static double Seconds(long timestamp) => timestamp / (double)Stopwatch.Frequency;
}
