using Engine.Navigation;
using Engine.Physics;

namespace Korvath;

/// <summary>Finds where one strikes from at somebody in a gap that is too narrow for oneself.</summary>
internal static class Vantage
{
    private const int Directions = 16;
    private const float Chest = 2;
    private const float ArmsLength = 5;

    /// <summary>Metres from his middle to an arm.</summary>
    private const float Shoulder = 0.9f;

    /// <summary>It isn't where one stands already, and sees nothing.</summary>
    private const float Nearest = 0.6f;

    /// <summary>So far beside the asked place the ground may begin.</summary>
    private const float Precision = 0.3f;

    private static readonly LayerMask Walls = LayerMask.Of(GameLayers.Default);
    private static readonly NavigationPath Way = new();

    /// <summary>Metres from the target, the best first: an arm's length, then anywhere in reach of it, then where one throws from.</summary>
    private static readonly float[] Distances = [3.6f, 3, 4.1f, 2.4f, 6, 8, 10, 13];

    /// <summary>The one with the shortest way among those at the best distance.</summary>
    public static Vector3? Find(NavigationAgent agent, Vector3 target, Func<float, bool> canHitFrom)
    {
        foreach (var distance in Distances)
        {
            if (!canHitFrom(distance))
                continue;
            var (best, shortest) = ((Vector3?)null, float.PositiveInfinity);
            for (var i = 0; i < Directions; i++)
            {
                var (sine, cosine) = MathF.SinCos(i * MathF.Tau / Directions);
                if (FindGround(agent, target + new Vector3(sine, 0, cosine) * distance) is not { } place || Way.Length >= shortest || Way.Length < Nearest
                    || !IsOpen(place, target))
                    continue;
                (best, shortest) = (place, Way.Length);
            }
            if (best is not null)
                return best;
        }
        return null;
    }

    /// <summary>A boss is as wide as a door: past a corner that hides his eyes one of his arms still reaches.</summary>
    public static bool IsOpen(Vector3 place, Vector3 target)
    {
        var chest = place + Vector3.UnitY * Chest;
        if (!Physics.IsBlocked(chest, target, Walls))
            return true;
        var way = (target - place) with { Y = 0 };
        if (way.Length() is 0 or > ArmsLength)
            return false;
        var aside = Vector3.Normalize(Vector3.Cross(Vector3.UnitY, way)) * Shoulder;
        return IsOpenFrom(chest, chest + aside, target) || IsOpenFrom(chest, chest - aside, target);
    }

    private static bool IsOpenFrom(Vector3 chest, Vector3 shoulder, Vector3 target) =>
        !Physics.IsBlocked(chest, shoulder, Walls) && !Physics.IsBlocked(shoulder, target, Walls);

    private static Vector3? FindGround(NavigationAgent agent, Vector3 point) =>
        agent.FindPath(point, Way) && Way.Status == PathStatus.Complete && ((Way.Corners[^1] - point) with { Y = 0 }).Length() < Precision ? Way.Corners[^1] : null;
}
