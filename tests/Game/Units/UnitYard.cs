using Engine.Content;
using Engine.Platform;
using Engine.Scenes;
using Korvath;

namespace Tests.Units;

/// <summary>The yard in which units are tried, with a target that tests move about.</summary>
public sealed class UnitYard : IDisposable
{
    public UnitYard(params string[] furtherRoots)
    {
        _ = typeof(Unit).Assembly; // its classes must be known
        Host = new Host(new HostOptions { IsHeadless = true, IsStepped = true, Seed = 1, ContentRoots = [GameContent.Folder, GameContent.TestFolder, .. furtherRoots] });
        var load = Host.Scenes.Load("unit-yard");
        RunUntil(() => load.IsDone, atMost: 1);
        Run(0.1f);
        Target = GameObject.FindWithTag("Player")!;
    }

    public Host Host { get; }

    public GameObject Target { get; }

    public PlayerHealthController Player => Target.GetComponent<PlayerHealthController>()!;

    public void Dispose() => Host.Dispose();

    /// <summary>A unit that has loaded and waits.</summary>
    public Unit Build(string data = "WALKER.config")
    {
        var unit = Begin(data);
        RunUntil(() => unit.Initialized, atMost: 2);
        return unit;
    }

    public Unit Begin(string data = "WALKER.config", bool fastSpawn = true)
    {
        var unit = Resources.Prefab("units/Unit")!.Copy().GetComponent<Unit>()!;
        unit.Init(Resources.Asset<AbstractUnitData>(data), fastSpawn);
        return unit;
    }

    public Unit Spawn(Vector3 position, string data = "WALKER.config")
    {
        var unit = Build(data);
        unit.Activate(position, Quaternion.Identity, true);
        Run(0.02f);
        return unit;
    }

    public void Run(float seconds) => Host.Run(seconds);

    public float RunUntil(Func<bool> test, float atMost) => Host.RunUntil(test, atMost);
}
