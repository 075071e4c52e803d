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
            foreach (var line in Play([.. words, .. seeds]))
                results.Add(read(line));
        });
        return [.. results];
    }

    /// <summary>One of them, and the results that it prints, each a line that begins with "= ".</summary>
    /// <param name="drawingThreads">More than one where a process has cores to spare.</param>
    public static IEnumerable<string> Play(IEnumerable<string> words, int? drawingThreads = null)
    {
        var start = new ProcessStartInfo(Environment.ProcessPath!, words) { RedirectStandardOutput = true };
        if (drawingThreads is { } threads)
            start.Environment["LP_NUM_THREADS"] = $"{threads}";
        using var process = Process.Start(start)!;
        while (process.StandardOutput.ReadLine() is { } line)
            if (line.StartsWith("= ", StringComparison.Ordinal))
                yield return line[2..];
        process.WaitForExit();
        if (process.ExitCode != 0)
            throw new InvalidOperationException($"'{string.Join(' ', start.ArgumentList)}' broke off.");
    }
}
