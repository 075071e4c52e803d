using System.Numerics;
using BenchmarkDotNet.Attributes;
using Engine.Content;
using Engine.Input;
using Engine.Physics;
using Engine.Platform;
using Engine.Scenes;
using Korvath;

namespace Benchmarks;

/// <summary>At most 0.15 ms a frame for the player who runs and looks about, 0.15 ms more for aiming at 30 targets; steady frames allocate nothing.</summary>
public class PlayerBenchmarks
{
    private Host _host = null!;
    private InputSource _device = null!;
    private int _frame;

    [GlobalSetup(Target = nameof(Moving))]
    public void StartMoving() => Start(targets: 0);

    [GlobalSetup(Target = nameof(Aiming))]
    public void StartAiming() => Start(targets: 30);

    [GlobalCleanup]
    public void End() => _host.Dispose();

    [Benchmark]
    public void Moving()
    {
        _device.MoveMouse(new Vector2(_frame++ % 120 < 60 ? 3 : -3, 0));
        _host.Frame();
    }

    [Benchmark]
    public void Aiming() => _host.Frame();

    private void Start(int targets)
    {
        _ = typeof(FP_Controller).Assembly; // loads the assembly, or content would not find its classes
        _host = new Host(new HostOptions { IsHeadless = true, IsStepped = true, Seed = 1, ContentRoots = [Path.GetFullPath("content"), Path.GetFullPath("tests")] });
        _device = _host.System<InputSystem>().CreateSource();
        _host.Scenes.Load("player-yard");
        for (var i = 0; i < 120; i++)
            _host.Frame();
        PlayerLocalDataController.Instance!.aimAssistance.Value = PlayerLocalDataController.Instance.autoshoot.Value = true;
        for (var i = 0; i < targets; i++)
            AddTarget(new Vector3(i % 10 - 5, 1, 8 + i / 10 * 2));
        if (targets == 0)
            _device.Press(Key.W);
        for (var i = 0; i < 120; i++)
            _host.Frame();
    }

    private static void AddTarget(Vector3 place)
    {
        var body = new GameObject("target") { Tag = "Enemy", Layer = GameLayers.IgnoreBullet };
        body.AddComponent<BoxCollider>().Size = new Vector3(0.6f, 1.8f, 0.6f);
        var target = body.Copy(place, Quaternion.Identity).AddComponent<AimTargetObject>();
        target.Init([target.GetComponent<BoxCollider>()!]);
    }
}
