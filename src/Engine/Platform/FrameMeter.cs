using System.Diagnostics;

namespace Engine.Platform;

public enum FramePhase
{
    Events, FixedSteps, Update, Routines, Animation, LateUpdate, Layout, Drawing, EndOfFrame, Showing,
}

/// <summary>Whose work a moment of a frame was, whatever phase it fell into.</summary>
public enum FrameWork
{
    Decisions, Paths, Physics, Poses, Interface, Drawing, Other,
}

/// <summary>Notes what each phase of each frame costs, while the host has one.</summary>
public sealed class FrameMeter
{
    private readonly List<double>[] _milliseconds = [.. Enum.GetValues<FramePhase>().Select(_ => new List<double>(100_000))];
    private readonly List<double>[] _works = [.. Enum.GetValues<FrameWork>().Select(_ => new List<double>(100_000))];
    private readonly double[] _workNow = new double[Enum.GetValues<FrameWork>().Length];
    private readonly List<double> _frames = new(100_000);
    private readonly List<double> _bytes = new(100_000);
    private readonly List<double> _drawCalls = new(100_000);
    private long _begun;
    private long _marked;
    private long _turned;
    private long _bytesBefore;
    private FrameWork _work;

    /// <summary>Median, and the value that 99 of 100 frames don't exceed, in milliseconds.</summary>
    public (double Median, double High) Of(FramePhase phase) => Spread(_milliseconds[(int)phase]);

    /// <summary>Of the last frame alone.</summary>
    public double Last(FramePhase phase) => _milliseconds[(int)phase][^1];

    public (double Median, double High) Of(FrameWork work) => Spread(_works[(int)work]);

    public (double Median, double High) OfFrames => Spread(_frames);

    /// <summary>The same for the bytes that the game's thread allocates in a frame.</summary>
    public (double Median, double High) OfBytes => Spread(_bytes);

    public (double Median, double High) OfDrawCalls => Spread(_drawCalls);

    public int Frames => _frames.Count;

    /// <summary>What one frame of twenty stays below: on a busy machine the nearest to what an idle one needs.</summary>
    public double QuickFrame => _frames.Count == 0 ? 0 : _frames.Order().ElementAt(_frames.Count / 20);

    public double LongestFrame => _frames.Count == 0 ? 0 : _frames.Max();

    /// <summary>The share of frames that allocated nothing.</summary>
    public double ShareWithoutBytes => _bytes.Count == 0 ? 0 : (double)_bytes.Count(static bytes => bytes == 0) / _bytes.Count;

    internal void Begin()
    {
        _bytesBefore = GC.GetAllocatedBytesForCurrentThread();
        _begun = _marked = _turned = Stopwatch.GetTimestamp();
        _work = FrameWork.Decisions;
        Array.Clear(_workNow);
    }

    /// <summary>Until the answer is disposed, time counts as this work.</summary>
    internal static WorkSpan Count(FrameWork work) => new(Host.Current.Meter, work);

    /// <summary>The given phase ends now.</summary>
    internal void End(FramePhase phase)
    {
        var now = Stopwatch.GetTimestamp();
        _milliseconds[(int)phase].Add(Stopwatch.GetElapsedTime(_marked, now).TotalMilliseconds);
        _marked = now;
    }

    internal void EndFrame(int drawCalls)
    {
        Turn(FrameWork.Other);
        for (var i = 0; i < _works.Length; i++)
            _works[i].Add(_workNow[i]);
        _drawCalls.Add(drawCalls);
        _frames.Add(Stopwatch.GetElapsedTime(_begun, _marked).TotalMilliseconds);
        _bytes.Add(GC.GetAllocatedBytesForCurrentThread() - _bytesBefore);
    }

    private FrameWork Turn(FrameWork next)
    {
        var (now, before) = (Stopwatch.GetTimestamp(), _work);
        _workNow[(int)before] += Stopwatch.GetElapsedTime(_turned, now).TotalMilliseconds;
        (_turned, _work) = (now, next);
        return before;
    }

    private static (double Median, double High) Spread(List<double> values)
    {
        if (values.Count == 0)
            return default;
        var sorted = values.Order().ToArray();
        return (sorted[sorted.Length / 2], sorted[(int)(sorted.Length * 0.99)]);
    }

    internal readonly ref struct WorkSpan(FrameMeter? meter, FrameWork work)
    {
        private readonly FrameWork _before = meter?.Turn(work) ?? default;

        public void Dispose() => meter?.Turn(_before);
    }
}
