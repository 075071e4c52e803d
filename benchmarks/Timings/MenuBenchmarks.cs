using BenchmarkDotNet.Attributes;
using Engine.Platform;
using Engine.Platform.Launch;
using Engine.Scenes;
using Korvath;

namespace Benchmarks;

/// <summary>At most: 2 s from the start to the yard behind the menu, 2 s from there to the hub, 16 ms for a frame of the menu; the settings opened there 30 ms.</summary>
public class MenuBenchmarks
{
    private Host _host = null!;

    [IterationCleanup]
    public void End() => _host.Dispose();

    [IterationSetup(Target = nameof(Draw))]
    public void ShowMenu()
    {
        Begin();
        for (var frame = 0; frame < 240; frame++)
            _host.Frame();
    }

    [IterationSetup(Targets = [nameof(Play), nameof(OpenSettings)])]
    public void Begin()
    {
        _ = typeof(MainMenuWindow).Assembly; // loads the assembly, or content would not find its classes
        _host = new Host(new HostOptions { CommandLine = Veteran.Line, IsOffscreen = true, IsStepped = true, ContentRoots = [ContentFolder.Find()], Seed = 1 });
        Go("MenuScene", static () => PlayerDataManager.IsInitialize);
    }

    [Benchmark(Description = "start to the first picture of the yard")]
    public void Start() => Begin();

    [Benchmark(Description = "menu to the first picture of the hub")]
    public void Play() => Go("GameScene", static () => GameplayManager.IsPlayerOnBase());

    [Benchmark(Description = "60 frames of the menu")]
    public void Draw()
    {
        for (var frame = 0; frame < 60; frame++)
            _host.Frame();
    }

    [Benchmark(Description = "the frame in which the settings open")]
    public void OpenSettings()
    {
        UIManager.SettingsWindow();
        _host.Frame();
    }

    private void Go(string scene, Func<bool> isReady)
    {
        var load = _host.Scenes.Load(scene);
        while (!load.IsDone || !isReady())
            _host.Frame();
        _host.Frame();
    }
}
