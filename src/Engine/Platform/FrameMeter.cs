using System.Diagnostics;

namespace Engine.Platform;

public enum FramePhase
{
    Events, FixedSteps, Update, Routines, Animation, LateUpdate, Layout, Drawing, EndOfFrame, Showing,
}

/// <summary>Notes what each phase of each frame costs, while the host has one.</summary>
public sealed class FrameMeter
{
    private readonly List<double>[] _milliseconds = [.. Enum.GetValues<FramePhase>().Select(_ => new List<double>(100_000))];
    private readonly List<double> _frames = new(100_000);
    private readonly List<double> _bytes = new(100_000);
    private readonly List<double> _drawCalls = new(100_000);
    private long _begun;
    private long _marked;
    private long _bytesBefore;

    /// <summary>Median, and the value that 99 of 100 frames don't exceed, in milliseconds.</summary>
    public (double Median, double High) Of(FramePhase phase) => Spread(_milliseconds[(int)phase]);

    public (double Median, double High) OfFrames => Spread(_frames);

    /// <summary>The same for the bytes that the game's thread allocates in a frame.</summary>
    public (double Median, double High) OfBytes => Spread(_bytes);

    public (double Median, double High) OfDrawCalls => Spread(_drawCalls);

    public int Frames => _frames.Count;

    internal void Begin()
    {
        _bytesBefore = GC.GetAllocatedBytesForCurrentThread();
        _begun = _marked = Stopwatch.GetTimestamp();
    }

    /// <summary>The given phase ends now.</summary>
    internal void End(FramePhase phase)
    {
        var now = Stopwatch.GetTimestamp();
        _milliseconds[(int)phase].Add(Stopwatch.GetElapsedTime(_marked, now).TotalMilliseconds);
        _marked = now;
    }

    internal void EndFrame(int drawCalls)
    {
        _drawCalls.Add(drawCalls);
        _frames.Add(Stopwatch.GetElapsedTime(_begun, _marked).TotalMilliseconds);
        _bytes.Add(GC.GetAllocatedBytesForCurrentThread() - _bytesBefore);
    }

    private static (double Median, double High) Spread(List<double> values)
    {
        if (values.Count == 0)
            return default;
        var sorted = values.Order().ToArray();
        return (sorted[sorted.Length / 2], sorted[(int)(sorted.Length * 0.99)]);
    }
}
