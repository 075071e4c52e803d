using Engine.Content;
using Engine.Scenes;
using Korvath;

namespace Benchmarks;

/// <summary>Open ground with the real player, and whoever is to meet him.</summary>
internal sealed class AttackYard : Yard
{
    public AttackYard(bool isDrawn = false, Action? prepare = null, string scene = "attack-yard") : base(isDrawn)
    {
        prepare?.Invoke();
        var load = Host.Scenes.Load(scene);
        while (!load.IsDone)
            Host.Frame();
        Run(1);
    }

    public static PlayerHealthController Player => PlayerHealthController.Instance!;

    /// <summary>A unit that has loaded and waits.</summary>
    public Unit Build(AbstractUnitData data)
    {
        var unit = Resources.Prefab("units/Unit")!.Copy().GetComponent<Unit>()!;
        unit.Init(data, fastSpawn: false);
        Until(() => unit.Initialized, atMost: 10);
        return unit;
    }

    public void Run(float seconds) => Until(static () => false, seconds);

    public void Until(Func<bool> test, float atMost)
    {
        for (var frames = atMost * 60; frames > 0 && !test(); frames--)
            Frame();
    }
}
