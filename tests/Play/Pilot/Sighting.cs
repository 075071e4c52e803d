using System.Numerics;
using Engine.Scenes;
using Korvath;

namespace Piloting;

/// <summary>An enemy as the pilot remembers him.</summary>
internal sealed class Sighting(Unit unit)
{
    private const float Glimpse = 0.15f;

    public Unit Unit { get; } = unit;

    public double FirstSeen { get; } = Time.Now;

    public double LastSeen { get; set; }

    public Vector3 Place { get; set; }

    public bool IsVisible => Time.Now - LastSeen < Glimpse;

    public static Vector3 ChestOf(Unit unit) => unit.Transform.Position + Vector3.UnitY * 1.25f;
}
