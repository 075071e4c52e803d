using Engine.Physics;

namespace Korvath;

/// <summary>Where waves run and marks lie: on the level alone, never on the player or the fallen.</summary>
public static class Ground
{
    /// <summary>The ground under a point, sought from a metre above it; without any the point itself.</summary>
    public static Vector3 Below(Vector3 point) =>
        Physics.Ray(point + Vector3.UnitY, -Vector3.UnitY, out var hit, layers: GameLayers.Solid) ? point with { Y = hit.Point.Y } : point;
}
