using System.Diagnostics;
using BenchmarkDotNet.Attributes;
using Engine.Platform;
using Engine.Scenes;

namespace Benchmarks;

/// <summary>At most: 1,000 updates 0.1 ms, as many idle components nothing more than an empty frame; 0 bytes each.</summary>
public class FrameBenchmarks
{
    private Host _host = null!;

    [Params("none", "idle", "updating")]
    public string Components { get; set; } = "";

    [GlobalSetup]
    public void Start()
    {
        _host = new Host(new HostOptions { IsHeadless = true, IsStepped = true });
        for (var i = 0; i < 1000 && Components != "none"; i++)
        {
            var item = new GameObject();
            item.AddComponent(Components == "idle" ? typeof(Idle) : typeof(Updating));
            item.Copy();
        }
    }

    [GlobalCleanup]
    public void End() => _host.Dispose();

    [Benchmark(Description = "a frame with 1,000 components")]
    public void Frame() => _host.Frame();

    public sealed class Idle : Component;

    public sealed class Updating : Component
    {
        private float _sum;

        protected override void OnUpdate() => _sum += Time.Delta;
    }
}

/// <summary>At most 1 s.</summary>
public class StartBenchmarks
{
    [Benchmark(Description = "program start to the yard's first picture")]
    public void FirstPicture()
    {
        var game = Path.Combine(AppContext.BaseDirectory, "Game.dll");
        var picture = Path.Combine(Path.GetTempPath(), "first-picture.png");
        var start = new ProcessStartInfo("dotnet", [game, "--scene", "Yard", "--picture", picture, "--at", "0"]) { RedirectStandardOutput = true };
        using var run = Process.Start(start)!;
        run.WaitForExit();
        if (run.ExitCode != 0)
            throw new InvalidOperationException($"The program ended with {run.ExitCode}.");
        File.Delete(picture);
    }
}
