using System.Numerics;
using BenchmarkDotNet.Attributes;
using Engine.Content;
using Engine.Platform;
using Engine.Scenes;
using Korvath;

namespace Benchmarks;

/// <summary>At most: 30 hunting units 1.2 ms a frame, 60 parked ones 0.02 ms, building one 5 ms in any frame; a steady frame allocates nothing.</summary>
public class UnitBenchmarks
{
    private readonly List<Unit> _units = [];
    private Host _host = null!;
    private Transform _target = null!;
    private int _frame;

    [Params(0, 30)]
    public int Hunting { get; set; }

    [Params(0, 60)]
    public int Parked { get; set; }

    [GlobalSetup]
    public void Start()
    {
        _ = typeof(Unit).Assembly; // loads the assembly, or content would not find its classes
        _host = new Host(new HostOptions { IsHeadless = true, IsStepped = true, ContentRoots = [Path.GetFullPath("content"), Path.GetFullPath("tests")], Seed = 1 });
        var load = _host.Scenes.Load("unit-yard");
        while (!load.IsDone)
            _host.Frame();
        _target = GameObject.FindWithTag("Player")!.Transform;
        GameplayManager.damageMultiplier = 0; // he must live through it
        for (var i = 0; i < Hunting + Parked; i++)
            Build(i);
        for (var i = 0; i < 600; i++)
            Hunt();
        TellWorst();
    }

    [GlobalCleanup]
    public void End() => _host.Dispose();

    [Benchmark(Description = "a frame of the unit yard")]
    public void Hunt()
    {
        _frame++;
        _target.Position = new Vector3(MathF.Sin(_frame * 0.005f) * 9, 1.05f, 5 + MathF.Cos(_frame * 0.004f) * 4);
        _host.Frame();
    }

    private void Build(int number)
    {
        var unit = Resources.Prefab("units/Unit")!.Copy().GetComponent<Unit>()!;
        _units.Add(unit);
        unit.Init(Resources.Asset<AbstractUnitData>(number % 2 == 0 ? "WALKER.config" : "RUNNER.config"), false);
        while (!unit.Initialized)
            _host.Frame();
        if (number < Hunting)
            unit.Activate(new Vector3(number % 10 * 3 - 14, 0, number / 10 * 2 - 7), Quaternion.Identity, true);
    }

    /// <summary>The average hides the frames in which many units decide at once.</summary>
    private void TellWorst()
    {
        var frames = new double[100];
        for (var i = 0; i < frames.Length; i++)
        {
            var start = System.Diagnostics.Stopwatch.GetTimestamp();
            Hunt();
            frames[i] = System.Diagnostics.Stopwatch.GetElapsedTime(start).TotalMilliseconds;
        }
        Array.Sort(frames);
        Console.WriteLine($"// {Hunting} hunting, {Parked} parked: median {frames[50]:0.000} ms, worst {frames[^1]:0.000} ms");
    }
}
