using System.Collections.Concurrent;
using System.Diagnostics;

namespace Benchmarks;

/// <summary>There is one game for a process, so several processes play at once.</summary>
internal static class Processes
{
    /// <summary>Hands each its seeds behind the words, and reads what they print.</summary>
    public static List<T> Play<T>(IReadOnlyList<string> words, int times, int processes, Func<string, T> read)
    {
        var results = new ConcurrentBag<T>();
        Parallel.For(0, processes, new ParallelOptions { MaxDegreeOfParallelism = processes }, first =>
        {
            var seeds = Enumerable.Range(1, times).Where(seed => seed % processes == first).Select(static seed => $"{seed}");
            using var process = Process.Start(new ProcessStartInfo(Environment.ProcessPath!, [.. words, .. seeds]) { RedirectStandardOutput = true })!;
            while (process.StandardOutput.ReadLine() is { } line)
                if (line.StartsWith("= ", StringComparison.Ordinal))
                    results.Add(read(line[2..]));
            process.WaitForExit();
        });
        return [.. results];
    }
}
