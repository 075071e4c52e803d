using System.Diagnostics;
using BenchmarkDotNet.Attributes;
using Engine.Platform;
using Engine.Scenes;
using Korvath;

namespace Benchmarks;

/// <summary>At most: into a level 2 s with no frame above 100 ms, home 0.5 s. Twenty visits leave no more memory than two, but for 2 %.</summary>
public class LevelBenchmarks
{
    private Host _host = null!;

    [GlobalSetup]
    public void Start()
    {
        _ = typeof(GameplayManager).Assembly; // loads the assembly, or content would not find its classes
        _host = new Host(new HostOptions { CommandLine = Veteran.Line, IsOffscreen = true, ContentRoots = [Path.GetFullPath("content")], Seed = 1 });
        _host.IsDrawing = false;
        var load = _host.Scenes.Load("GameScene");
        while (!load.IsDone || GameplayManager.Instance.OrNone()?.mission.OrNone() is not BaseMission)
            _host.Frame();
        Stay(6); // the hub greets him first
        TellVisits();
    }

    [GlobalCleanup]
    public void End() => _host.Dispose();

    [Benchmark(Description = "into the farm and home")]
    public void Visit() => Visit(out _, out _, out _);

    private void TellVisits()
    {
        var kept = 0L;
        for (var visit = 1; visit <= 20; visit++)
        {
            Visit(out var into, out var home, out var longest);
            Stay(0.5f);
            var memory = GC.GetTotalMemory(forceFullCollection: true);
            kept = visit <= 2 ? memory : kept;
            if (visit is 1 or 2 or 20)
                Console.WriteLine($"// visit {visit}: into {into:0} ms, longest frame {longest:0} ms, home {home:0} ms, {memory / 1e6:0.0} MB ({(double)memory / kept - 1:+0.0%;-0.0%})");
        }
    }

    private void Visit(out double into, out double home, out double longest)
    {
        longest = 0;
        into = Switch(1, ref longest);
        Stay(2); // units are being built
        var ignored = 0.0;
        home = Switch(0, ref ignored);
        Stay(1);
    }

    private void Stay(float seconds)
    {
        for (var passed = Stopwatch.StartNew(); passed.Elapsed.TotalSeconds < seconds;)
            _host.Frame();
    }

    private double Switch(int level, ref double longest)
    {
        var all = Stopwatch.StartNew();
        var task = LocationLoadManager.Instance!.SwitchLevel(level);
        do
        {
            var frame = Stopwatch.StartNew();
            _host.Frame();
            longest = Math.Max(longest, frame.Elapsed.TotalMilliseconds);
        }
        while (!task.IsCompleted);
        return all.Elapsed.TotalMilliseconds;
    }
}
