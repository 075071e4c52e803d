using Engine.Navigation;
using Engine.Physics;

namespace Korvath;

/// <summary>Finds where one strikes from at somebody in a gap that is too narrow for oneself.</summary>
internal static class Vantage
{
    private const int Directions = 16;

    /// <summary>Enough that one of them leads through the middle of a door.</summary>
    private const int FineDirections = 40;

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

    /// <summary>Metres from his middle to where neither a hanging fist nor his face touches a wall.</summary>
    private const float Berth = 1.2f;

    /// <summary>Half the width of a gap through which he strikes without touching its sides.</summary>
    private const float Swing = 0.35f;

    /// <summary>The same where an arm's width is left on both sides.</summary>
    private const float Sweep = 0.55f;

    /// <summary>Metres from his middle to a fist: aside, and ahead while it hangs, rises and strikes.</summary>
    private const float Span = 1.2f;
    private static readonly float[] Blows = [1.2f, 1.6f, 2];

    /// <summary>Metres before the target at which that gap may end.</summary>
    private const float Skin = 1;

    /// <summary>Metres. A place that is nearer is where the unit stands already, and from there it doesn't see the target.</summary>
    private const float Nearest = 0.6f;

    /// <summary>So far beside the asked place the ground may begin.</summary>
    private const float Precision = 0.3f;

    /// <summary>Looking for a way where none leads takes long.</summary>
    private const int MostWays = 8;

    /// <summary>Metres for which he rather takes a worse place: the best one may lie behind the house.</summary>
    private const float Detour = 8;

    /// <summary>Metres within which places lie on the same side of the house.</summary>
    private const float SameSide = 2.5f;

    /// <summary>A way that leads so near past the target would push it aside: it counts as a detour.</summary>
    private const float Shove = 1.5f;

    /// <summary>How much higher or lower than the target's waist it may lie: he may stand on a crate.</summary>
    private const float Drop = 2.2f;

    private static readonly NavigationPath Way = new();
    private static readonly List<(Room Room, int Reach, int Order, float Away, Vector3 Place)> Places = [];

    /// <summary>Metres from the target, the best first: an arm's length, then anywhere in reach of it, then where one throws from.</summary>
    private static readonly float[] Distances = [3.6f, 3, 4.1f, 2.4f, 6, 8, 10, 13];

    /// <summary>The one with the shortest way among those at the best distance where nobody else is.</summary>
    public static Vector3? Find(NavigationAgent agent, Vector3 target, Func<float, bool> canHitFrom, Func<Vector3, bool> isFree)
    {
        foreach (var distance in Distances)
        {
            if (!canHitFrom(distance))
                continue;
            var (best, shortest) = ((Vector3?)null, float.PositiveInfinity);
            for (var i = 0; i < Directions; i++)
            {
                if (FindGround(agent, Around(target, i, Directions, distance)) is not { } place || Way.Length >= shortest || Way.Length < Nearest || !isFree(place) || !IsOpen(place, target))
                    continue;
                (best, shortest) = (place, Way.Length);
            }
            if (best is not null)
                return best;
        }
        return null;
    }

    /// <summary>Right before the gap, at arm's length, where nobody else is; rather where he strikes straight into it and stands back from the wall beside it.</summary>
    public static Vector3? FindRoomy(NavigationAgent agent, Vector3 target, Func<float, bool> canHitFrom, Func<Vector3, bool> isFree)
    {
        var type = Navigation.FindAgentType(agent.AgentType);
        Places.Clear();
        for (var order = 0; order < Distances.Length && !Places.Exists(static found => found.Room == Room.Central); order++)
        {
            if (Distances[order] is <= Closest or >= Farthest || !canHitFrom(Distances[order]))
                continue;
            for (var i = 0; i < FineDirections; i++)
                if (Around(target, i, FineDirections, Distances[order]) is var point && Navigation.FindPlace(point, Drop, out var place, type) && IsNear(place, point)
                    && RoomAt(place, target) is var room && room > Room.None && isFree(place))
                    Places.Add((room, ReachFrom(place, target), order, Vector3.Distance(place, agent.NextPosition), place));
        }
        Places.Sort(static (one, other) => (-(int)one.Room, -one.Reach, one.Order, one.Away).CompareTo((-(int)other.Room, -other.Reach, other.Order, other.Away)));
        var (best, shortest) = ((Vector3?)null, float.PositiveInfinity);
        var ways = 0;
        foreach (var (room, _, _, away, place) in Places)
        {
            if (shortest < Detour || ways == MostWays)
                break;
            if (away + Detour > shortest || best is { } chosen && Vector3.Distance(chosen, place) < SameSide)
                continue;
            ways++;
            if (FindGround(agent, place) is not { } ground || room < Room.Straight && Way.Length < Nearest)
                continue;
            var length = Way.Length + (LeadsThrough(target) ? Detour : 0);
            if (length + Detour < shortest)
                (best, shortest) = (ground, length);
        }
        return best;
    }

    public static bool IsAtHand(Vector3 place, Vector3 target) => Vector3.Distance(place, target) is > Closest and < Farthest;

    /// <summary>One of his arms reaches him from there.</summary>
    public static bool IsInReach(Vector3 place, Vector3 target) => IsAtHand(place, target) && IsOpen(place, target);

    /// <summary>He reaches him from there, and no wall is so near before him that his face would stick through it.</summary>
    public static bool IsRoomy(Vector3 place, Vector3 target) => RoomAt(place, target) > Room.None;

    /// <summary>From there he strikes right through the gap, and not past its corner.</summary>
    public static bool IsStraight(Vector3 place, Vector3 target) => RoomAt(place, target) >= Room.Straight;

    private static Room RoomAt(Vector3 place, Vector3 target)
    {
        if (!IsInReach(place, target))
            return Room.None;
        var chest = place + Vector3.UnitY * Chest;
        var isStraight = !IsTouched(chest, target, Swing, Vector3.Distance(place, target) - Skin);
        var isClear = !IsTouched(chest, target, Berth, 0);
        if (isStraight && isClear)
            return IsTouched(place with { Y = target.Y }, target, Sweep, Vector3.Distance(place, target) - Skin) ? Room.Ample : Room.Central;
        if (IsTouched(chest, target, Body, Lean))
            return Room.None;
        return isStraight ? Room.Straight : isClear ? Room.Clear : Room.Scant;
    }

    /// <summary>For how many of the lengths of a blow both of his fists stay clear of walls. Where he stands askew before a door, one comes through the wall beside it.</summary>
    private static int ReachFrom(Vector3 place, Vector3 target)
    {
        var chest = place + Vector3.UnitY * Chest;
        var ahead = Vector3.Normalize((target - place) with { Y = 0 });
        var aside = Vector3.Cross(Vector3.UnitY, ahead) * Span;
        var reach = 0;
        while (reach < Blows.Length && !Physics.IsBlocked(chest, chest + ahead * Blows[reach] + aside, GameLayers.Solid) && !Physics.IsBlocked(chest, chest + ahead * Blows[reach] - aside, GameLayers.Solid))
            reach++;
        return reach;
    }

    private static bool IsTouched(Vector3 from, Vector3 target, float width, float length) =>
        Physics.SweepSphere(from, width, Vector3.Normalize(target - from), out _, length, GameLayers.Solid);

    /// <summary>A boss is as wide as a door: past a corner that hides his eyes one of his arms still reaches.</summary>
    public static bool IsOpen(Vector3 place, Vector3 target)
    {
        var chest = place + Vector3.UnitY * Chest;
        if (!Physics.IsBlocked(chest, target, GameLayers.Solid))
            return true;
        var way = (target - place) with { Y = 0 };
        if (way.Length() is 0 or > ArmsLength)
            return false;
        var aside = Vector3.Normalize(Vector3.Cross(Vector3.UnitY, way)) * Shoulder;
        return IsOpenFrom(chest, chest + aside, target) || IsOpenFrom(chest, chest - aside, target);
    }

    private static bool IsOpenFrom(Vector3 chest, Vector3 shoulder, Vector3 target) =>
        !Physics.IsBlocked(chest, shoulder, GameLayers.Solid) && !Physics.IsBlocked(shoulder, target, GameLayers.Solid);

    public static Vector3 Around(Vector3 target, int direction, int directions, float distance)
    {
        var (sine, cosine) = MathF.SinCos(direction * MathF.Tau / directions);
        return target + new Vector3(sine, 0, cosine) * distance;
    }

    private static bool LeadsThrough(Vector3 target)
    {
        for (var i = 1; i < Way.Corners.Count; i++)
        {
            var (from, leg) = (Way.Corners[i - 1], Way.Corners[i] - Way.Corners[i - 1]);
            var share = Math.Clamp(Vector3.Dot(target - from, leg) / Math.Max(leg.LengthSquared(), 0.01f), 0, 1);
            if (IsNear(from + leg * share, target, Shove))
                return true;
        }
        return false;
    }

    /// <summary>Where he comes to stand there, if a way leads to it.</summary>
    public static Vector3? FindGround(NavigationAgent agent, Vector3 point) =>
        agent.FindWholePath(point, Way) && IsNear(Way.Corners[^1], point) ? Way.Corners[^1] : null;

    public static bool IsNear(Vector3 place, Vector3 point, float distance = Precision) => ((place - point) with { Y = 0 }).Length() < distance;

    /// <summary>How much of it he has at a place to strike from, the best last.</summary>
    private enum Room
    {
        None,
        Scant,

        /// <summary>He stands back from all walls, but reaches past a corner.</summary>
        Clear,

        /// <summary>He strikes right through the gap.</summary>
        Straight,

        /// <summary>Both.</summary>
        Ample,

        /// <summary>And through its middle.</summary>
        Central,
    }
}
