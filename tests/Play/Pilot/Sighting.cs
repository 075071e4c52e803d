using System.Numerics;
using Engine.Physics;
using Engine.Scenes;
using Korvath;

namespace Piloting;

/// <summary>An enemy as the pilot remembers him.</summary>
internal sealed class Sighting(Unit unit)
{
    private const float Glimpse = 0.15f;
    private const float Chest = 1.25f;

    public Unit Unit { get; } = unit;

    public double FirstSeen { get; } = Time.Now;

    public double LastSeen { get; set; }

    public Vector3 Place { get; set; }

    public bool IsVisible => Time.Now - LastSeen < Glimpse;

    /// <summary>Two thirds up, but no higher than a man's, since bosses are broad there.</summary>
    public static Vector3 ChestOf(Unit unit) =>
        unit.Transform.Position + Vector3.UnitY * MathF.Min(Chest, unit.scriptRoot.GetComponent<CapsuleCollider>()?.Height * 2 / 3 ?? Chest);
}
