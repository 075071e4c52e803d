using System.Numerics;
using BenchmarkDotNet.Attributes;
using Engine.Content;
using Engine.Platform;
using Engine.Scenes;
using Korvath;

namespace Benchmarks;

/// <summary>At most: thirty active enemies around the player 18 ms a frame with shadows and HUD, 3 ms without a picture.</summary>
public class FightBenchmarks
{
    private readonly List<Unit> _units = [];
    private Host _host = null!;

    [Params(true, false)]
    public bool Drawn { get; set; }

    /// <summary>Serial numbers of classic levels.</summary>
    [Params(1, 2, 3)]
    public int Level { get; set; }

    [GlobalSetup]
    public void Start()
    {
        _ = typeof(Unit).Assembly; // its classes must be known
        _host = new Host(new HostOptions { IsHeadless = !Drawn, IsOffscreen = Drawn, IsStepped = true, ContentRoots = [Path.GetFullPath("content")], Seed = 1 });
        _host.IsDrawing = false;
        EnterLevel();
        var player = PlayerHealthController.Instance!;
        player.GetComponent<Damageable>()!.OnDamageRequest.RemoveAll(); // he must live through it
        for (var i = 0; i < 30; i++)
            Build(i, player.Transform);
        RunUntil(() => false, atMost: 3);
        _host.IsDrawing = true;
        TellPhases();
    }

    [GlobalCleanup]
    public void End() => _host.Dispose();

    [Benchmark(Description = "a frame of the fight")]
    public void Fight() => _host.Frame();

    private void EnterLevel()
    {
        var load = _host.Scenes.Load("GameScene");
        RunUntil(() => load.IsDone && GameplayManager.Instance.OrNone()?.mission.OrNone() is BaseMission, atMost: 5);
        var loader = LocationLoadManager.Instance!;
        loader.LoadLevel(showExitCutscene: false, Level, offsetTime: 0);
        RunUntil(() => !loader.IsBusy, atMost: 10);
    }

    /// <summary>In a wide half circle before the player, so that he sees them all.</summary>
    private void Build(int number, Transform player)
    {
        var unit = Resources.Prefab("units/Unit")!.Copy().GetComponent<Unit>()!;
        _units.Add(unit);
        unit.Init(Resources.Asset<AbstractUnitData>(number % 3 == 0 ? "RUNNER.config" : "WALKER.config"), false);
        RunUntil(() => unit.Initialized, atMost: 5);
        var side = (number % 10 - 4.5f) * 2;
        unit.Activate(player.Position + player.Forward * (8 + number / 10 * 4) + player.Right * side, Quaternion.Identity, true);
    }

    private void RunUntil(Func<bool> test, float atMost)
    {
        for (var frame = 0; frame < atMost * 60 && !test(); frame++)
            _host.Frame();
    }

    private void TellPhases()
    {
        RunUntil(() => false, atMost: 1);
        var meter = _host.Meter = new FrameMeter();
        RunUntil(() => false, atMost: 5);
        _host.Meter = null;
        foreach (var phase in Enum.GetValues<FramePhase>())
            Console.WriteLine($"// {phase,-12}{meter.Of(phase).Median,8:0.000} ms, 99 % {meter.Of(phase).High:0.000} ms");
        Console.WriteLine($"// level {Level}: whole frame {meter.OfFrames.Median:0.00} ms, 99 % {meter.OfFrames.High:0.00} ms; {meter.OfDrawCalls.Median} draw calls, {meter.OfBytes.Median} bytes");
    }
}
