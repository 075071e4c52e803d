using Engine.Content;
using Engine.Platform;
using Engine.Rendering;
using Engine.Scenes;
using Korvath;

namespace Benchmarks;

/// <summary>Open ground with the real player, and whoever is to meet him.</summary>
internal sealed class AttackYard : IDisposable
{
    public AttackYard(bool isDrawn = false, Action? prepare = null, string scene = "attack-yard")
    {
        _ = typeof(Unit).Assembly; // its classes must be known
        Host = new Host(new HostOptions
        {
            IsHeadless = !isDrawn,
            IsOffscreen = isDrawn,
            IsStepped = true,
            Seed = 1,
            ContentRoots = [Path.GetFullPath("content"), Path.GetFullPath("tests")],
        })
        {
            IsDrawing = false,
        };
        prepare?.Invoke();
        var load = Host.Scenes.Load(scene);
        while (!load.IsDone)
            Host.Frame();
        Run(1);
    }

    public Host Host { get; }

    public static PlayerHealthController Player => PlayerHealthController.Instance!;

    public void Dispose() => Host.Dispose();

    /// <summary>He lives through everything.</summary>
    public static void SparePlayer() => Player.GetComponent<Damageable>()!.OnDamageRequest.RemoveAll();

    /// <summary>A unit that has loaded and waits.</summary>
    public Unit Build(AbstractUnitData data)
    {
        var unit = Resources.Prefab("units/Unit")!.Copy().GetComponent<Unit>()!;
        unit.Init(data, fastSpawn: false);
        Until(() => unit.Initialized, atMost: 10);
        return unit;
    }

    public Picture Draw() => Snapshot.Take(Host, () => Host.Frame());

    public void Run(float seconds) => Until(static () => false, seconds);

    public void Until(Func<bool> test, float atMost)
    {
        for (var frames = atMost * 60; frames > 0 && !test(); frames--)
            Host.Frame();
    }
}
