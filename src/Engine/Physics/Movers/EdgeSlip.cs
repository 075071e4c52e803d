using Engine.Scenes;

namespace Engine.Physics;

/// <summary>Whoever runs against the edge of a doorway or a crate and would get by a little further aside slips past it: to his eyes the way is open.</summary>
internal static class EdgeSlip
{
    /// <summary>So many metres behind the edge his middle may be.</summary>
    private const float Grazing = 0.3f;

    /// <summary>Metres that must be free beyond: no niche draws him in.</summary>
    private const float Room = 0.6f;

    /// <summary>Over a sill, and still under the lintel.</summary>
    private const float Lift = 0.1f;

    private const int Looks = 10;

    /// <summary>What points up less is the brink of something.</summary>
    private const float Upright = 0.7f;

    /// <summary>The share of his pace that an edge leaves him. Who slides along a wall as fast as this needs no help.</summary>
    private const float Pace = 0.6f;

    /// <summary>Of his way may lead back from where he slips.</summary>
    private const float MostAgainst = 0.4f;

    /// <summary>Where a stretch over level ground ends that has led against something.</summary>
    public static Vector3 Past(MoverSpace space, Vector3 start, Vector3 level, Vector3 end, float radius, float stepHeight)
    {
        var pace = level.Length() * Pace;
        if (Vector3.Distance(start, end) >= pace || !FindEdge(space, end, level, out var way, out var wall))
            return end;
        space.Look(end, radius + Grazing + 2 * Room);
        var best = float.PositiveInfinity;
        var slip = Vector3.Zero;
        foreach (var aside in (ReadOnlySpan<Vector3>)[Vector3.Cross(wall, Vector3.UnitY), Vector3.Cross(Vector3.UnitY, wall)])
            if (Vector3.Dot(aside, level) > -MostAgainst * level.Length()
                && WayPast(space, end, aside * (radius + Grazing), way * Room, stepHeight) is var length && length < best)
                (best, slip) = (length, aside * Math.Min(length, pace - Vector3.Dot(end - start, aside)));
        return end + slip * space.FreeShare(end, slip, null);
    }

    /// <summary>What holds him, seen along the wall on which he may slide towards it.</summary>
    private static bool FindEdge(MoverSpace space, Vector3 place, Vector3 level, out Vector3 way, out Vector3 wall)
    {
        (way, wall) = (Vector3.Normalize(level), Vector3.Zero);
        for (var turn = 0; turn < 2; turn++)
        {
            if (!space.Meet(place, way * level.Length(), out var edge) || CrowdExit.IsLiving(edge.Shape))
                return false;
            wall = edge.Normal with { Y = 0 };
            if (wall.LengthSquared() < 1e-4f)
                return false;
            wall = Vector3.Normalize(wall);
            var against = -Vector3.Dot(way, wall);
            if (against * against > 1 - Pace * Pace)
                return true;
            way = Vector3.Normalize(way + wall * against);
        }
        return false;
    }

    /// <summary>Metres to that side after which the way ahead is free and leads over ground.</summary>
    private static float WayPast(MoverSpace space, Vector3 place, Vector3 aside, Vector3 ahead, float stepHeight)
    {
        place.Y += Lift;
        aside *= space.FreeShare(place, aside, null);
        for (var i = 1; i <= Looks; i++)
        {
            var beside = place + aside * i / Looks;
            if (!space.Meet(beside, ahead, out _))
                return HasGround(space, beside, stepHeight) && HasGround(space, beside + ahead * 2, stepHeight) ? aside.Length() * i / Looks : float.PositiveInfinity;
        }
        return float.PositiveInfinity;
    }

    private static bool HasGround(MoverSpace space, Vector3 place, float stepHeight) =>
        space.Meet(place, new Vector3(0, -Lift - stepHeight, 0), out var ground, isPastLiving: true) && ground.Normal.Y > Upright;
}
