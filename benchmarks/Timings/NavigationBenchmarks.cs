using System.Numerics;
using BenchmarkDotNet.Attributes;
using Engine.Navigation;
using Engine.Physics;
using Engine.Platform;
using Engine.Scenes;

namespace Benchmarks;

/// <summary>At most: a path of 60 m 0.1 ms, an obstacle 2 ms, 30 agents 0.4 ms a frame, the mesh 300 ms; steady frames allocate nothing.</summary>
public class NavigationBenchmarks
{
    private readonly NavigationPath _path = new();
    private readonly List<NavigationAgent> _agents = [];
    private Host _host = null!;
    private GameObject _yard = null!;
    private GameObject _level = null!;
    private NavigationObstacle _gate = null!;
    private int _frame;

    [GlobalSetup]
    public void Start()
    {
        _host = new Host(new HostOptions { IsHeadless = true, IsStepped = true, ContentRoots = [Path.GetFullPath("content")], Seed = 1 });
        _yard = MakeYard();
        BuildMesh();
        var obstacle = new GameObject("gate");
        obstacle.AddComponent<NavigationObstacle>().Size = new Vector3(3, 2, 0.4f);
        _gate = obstacle.Copy(new Vector3(-3, 0, 4), Turn.FromAngles(0, 20, 0)).GetComponent<NavigationObstacle>()!;
        for (var i = 0; i < 90; i++)
            AddAgent(i);
        for (var i = 0; i < 300; i++)
            Walk();
    }

    [GlobalCleanup]
    public void End() => _host.Dispose();

    [Benchmark(Description = "the mesh of a yard of 45 x 35 m")]
    public void BuildMesh()
    {
        if (_level.Exists())
            Component.Destroy(_level);
        _host.Frame();
        _level = _yard.Copy();
        _host.Frame();
    }

    [Benchmark(Description = "a path of 60 m")]
    public bool FindPath() => Navigation.FindPath(new Vector3(-21, 1, -16), new Vector3(-21, 1, 16), _path);

    [Benchmark(Description = "an obstacle put on or taken off")]
    public bool ShutGate()
    {
        _gate.Enabled = !_gate.Enabled;
        return Navigation.FindPlace(Vector3.Zero, 1, out _);
    }

    /// <summary>The destination moves, as a player does; another 60 agents are parked.</summary>
    [Benchmark(Description = "a frame of 30 agents that hunt a target")]
    public void Walk()
    {
        _frame++;
        var target = new Vector3(MathF.Sin(_frame * 0.005f) * 18, 1.05f, MathF.Cos(_frame * 0.003f) * 14);
        for (var i = _frame % 25; i < 30; i += 25)
            _agents[i].Destination = target;
        _host.Frame();
    }

    private void AddAgent(int number)
    {
        var agent = new GameObject("agent").AddComponent<NavigationAgent>();
        (agent.Speed, agent.StoppingDistance, agent.Priority) = (2 + number % 4, 1.3f, 10 + number % 20);
        var isParked = number >= 30;
        var place = isParked ? new Vector3(0, -999, 0) : new Vector3(number % 10 * 4 - 18, 0, number / 10 * 8 - 12);
        _agents.Add(agent.GameObject.Copy(place, Quaternion.Identity).GetComponent<NavigationAgent>()!);
        _agents[^1].Enabled = !isParked;
    }

    /// <summary>A long wall in the middle, 60 large things and 1,400 small ones.</summary>
    private static GameObject MakeYard()
    {
        var yard = new GameObject("yard");
        yard.AddComponent<NavigationMesh>();
        AddBox(yard, new Vector3(0, -0.5f, 0), new Vector3(45, 1, 35), 0);
        AddBox(yard, new Vector3(-5, 1.5f, 0), new Vector3(35, 3, 0.2f), 0);
        for (var i = 0; i < 60; i++)
            AddBox(yard, Scatter(0.6f), new Vector3(Chance.Range(0.8f, 2f), 1.2f, 0.8f), Chance.Range(0f, 90f));
        for (var i = 0; i < 1400; i++)
            AddBox(yard, Scatter(3 + i % 5 * 0.2f), new Vector3(0.3f, 0.1f, 0.3f), 0);
        return yard;
    }

    private static Vector3 Scatter(float height) => new(Chance.Range(-21f, 21f), height, Chance.Range(-16f, 16f));

    private static void AddBox(GameObject yard, Vector3 middle, Vector3 size, float turn)
    {
        var box = new GameObject("box");
        box.AddComponent<BoxCollider>().Size = size;
        box.Transform.SetParent(yard.Transform, keepWorld: false);
        box.Transform.Place(middle, Turn.FromAngles(0, turn, 0));
    }
}
