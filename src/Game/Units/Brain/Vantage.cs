using Engine.Navigation;
using Engine.Physics;

namespace Korvath;

/// <summary>Finds where one strikes from at somebody in a gap that is too narrow for oneself.</summary>
internal static class Vantage
{
    private const int Directions = 16;
    private const float Chest = 2;
    private const float ArmsLength = 5;

    /// <summary>Metres to the target, between which he needs no other place.</summary>
    private const float Closest = 2.4f;
    private const float Farthest = 4.3f;

    /// <summary>Metres from his middle to an arm.</summary>
    private const float Shoulder = 0.9f;

    /// <summary>Half the width of his body, and how far he leans into a blow.</summary>
    private const float Body = 0.6f;
    private const float Lean = 1;

    /// <summary>Half the width of a gap through which he strikes without touching its sides.</summary>
    private const float Swing = 0.35f;

    /// <summary>Metres before the target at which that gap may end.</summary>
    private const float Skin = 1;

    /// <summary>It isn't where one stands already, and sees nothing.</summary>
    private const float Nearest = 0.6f;

    /// <summary>So far beside the asked place the ground may begin.</summary>
    private const float Precision = 0.3f;

    private static readonly LayerMask Walls = LayerMask.Of(GameLayers.Default);
    private static readonly NavigationPath Way = new();

    /// <summary>Metres from the target, the best first: an arm's length, then anywhere in reach of it, then where one throws from.</summary>
    private static readonly float[] Distances = [3.6f, 3, 4.1f, 2.4f, 6, 8, 10, 13];

    /// <summary>The one with the shortest way among those at the best distance.</summary>
    public static Vector3? Find(NavigationAgent agent, Vector3 target, Func<float, bool> canHitFrom) => Find(agent, target, canHitFrom, IsOpen);

    /// <summary>Right before the gap, at arm's length, where nobody else is; rather where he strikes straight into it.</summary>
    public static Vector3? FindRoomy(NavigationAgent agent, Vector3 target, Func<float, bool> canHitFrom, Func<Vector3, bool> isFree)
    {
        return Find(agent, target, IsAtHand, (place, target) => isFree(place) && IsStraight(place, target) && IsRoomy(place, target))
            ?? Find(agent, target, IsAtHand, (place, target) => isFree(place) && IsRoomy(place, target));

        bool IsAtHand(float distance) => distance is > Closest and < Farthest && canHitFrom(distance);
    }

    private static Vector3? Find(NavigationAgent agent, Vector3 target, Func<float, bool> canHitFrom, Func<Vector3, Vector3, bool> isOpen)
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
                    || !isOpen(place, target))
                    continue;
                (best, shortest) = (place, Way.Length);
            }
            if (best is not null)
                return best;
        }
        return null;
    }

    /// <summary>He reaches him from there, and no wall is so near before him that his face would stick through it.</summary>
    public static bool IsRoomy(Vector3 place, Vector3 target) =>
        Vector3.Distance(place, target) is > Closest and < Farthest && IsOpen(place, target) && !IsTouched(place, target, Body, Lean);

    private static bool IsStraight(Vector3 place, Vector3 target) => !IsTouched(place, target, Swing, Vector3.Distance(place, target) - Skin);

    private static bool IsTouched(Vector3 place, Vector3 target, float width, float length)
    {
        var chest = place + Vector3.UnitY * Chest;
        return Physics.SweepSphere(chest, width, Vector3.Normalize(target - chest), out _, length, Walls);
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
