using System.Numerics;
using BenchmarkDotNet.Attributes;
using Engine.Platform;
using Engine.Platform.Launch;
using Korvath;
using Services.Web;

namespace Benchmarks;

/// <summary>At most: a frame of the managers 20 µs, a spawn 5 µs, a search for what isn't there 50 ns; all without garbage.</summary>
public class CoreBenchmarks
{
    private readonly Host _host = new(new HostOptions { IsHeadless = true, IsStepped = true, ContentRoots = [ContentFolder.Find()] });
    private PoolObjectData _pool = null!;

    [GlobalSetup]
    public void Start()
    {
        OutsideServices.Connection = ConnectionKind.None; // so that no frame asks the network
        _host.Content.Prefab("managers/CoreManagers")!.Copy();
        _host.Content.Prefab("managers/SceneManagers")!.Copy();
        _pool = new PoolObjectData { prefab = new Engine.Scenes.GameObject("casing").AddComponent<PoolGameObject>() };
        for (var i = 0; i < 300; i++)
            _host.Frame();
        Spawn();
    }

    [GlobalCleanup]
    public void End() => _host.Dispose();

    [Benchmark(Description = "a frame with all managers")]
    public void Frame() => _host.Frame();

    [Benchmark(Description = "an object taken from its pool and given back")]
    public void Spawn() => _pool.Spawn(Vector3.UnitY, Quaternion.Identity).Despawn();

    [Benchmark(Description = "a manager that isn't there")]
    public object? FindNone() => GameplayManager.Instance;
}
