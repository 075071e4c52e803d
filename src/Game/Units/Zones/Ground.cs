using Engine.Physics;

namespace Korvath;

/// <summary>Where waves run and marks lie: on the level alone, never on the player or the fallen.</summary>
public static class Ground
{
    /// <summary>Metres that a wave climbs, and a hair more: just so high are many platforms and crates.</summary>
    private const float Climb = 1.01f;

    /// <summary>The ground under a point, sought from a metre above it; without any the point itself.</summary>
    public static Vector3 Below(Vector3 point) =>
        Physics.Ray(point + Vector3.UnitY, -Vector3.UnitY, out var hit, layers: GameLayers.Solid) ? point with { Y = hit.Point.Y } : point;

    /// <summary>Whether a wave that runs this way meets something that is too high for it to climb.</summary>
    public static bool IsBarred(Vector3 point, Vector3 way, float beyond = 0) =>
        Shelter.IsBetween(point + Vector3.UnitY * Climb, point + Vector3.UnitY * Climb + way, GameLayers.Solid, beyond);
}
