using System.Runtime.InteropServices;

namespace Benchmarks.Costs;

/// <summary>How long this thread has worked, without the time in which others had the processor: on a busy machine the only true figure for a single frame.</summary>
internal static class ThreadWork
{
    private const int ThreadClock = 3;

    public static double Milliseconds
    {
        get
        {
            _ = clock_gettime(ThreadClock, out var time);
            return time.Seconds * 1e3 + time.Nanoseconds / 1e6;
        }
    }

    [DllImport("libc")]
    private static extern int clock_gettime(int clock, out Span time);

    private readonly record struct Span(long Seconds, long Nanoseconds);
}
