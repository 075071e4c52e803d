using Engine.Content;
using Engine.Platform;
using Engine.Scenes;
using Korvath;
using Tests.Player;

namespace Tests.Units;

/// <summary>Open ground with the real player, who looks along +z, and whoever is to attack him.</summary>
public sealed class AttackYard() : PlayerYard(scene: "attack-yard")
{
    /// <summary>A unit that has loaded and waits.</summary>
    public Unit Build(string data)
    {
        var unit = Resources.Prefab("units/Unit")!.Copy().GetComponent<Unit>()!;
        unit.Init(Resources.Asset<AbstractUnitData>(data), fastSpawn: true);
        Host.RunUntil(() => unit.Initialized, atMost: 2);
        return unit;
    }

    /// <summary>One that faces the player.</summary>
    public Unit Spawn(string data, float distance)
    {
        var unit = Build(data);
        unit.Activate(new Vector3(0, 0, distance), Turn.FromAngles(0, 180, 0), true);
        Run(0.02f);
        return unit;
    }
}
