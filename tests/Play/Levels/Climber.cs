using Engine.Physics;
using Engine.Scenes;

namespace Tests.Levels;

/// <summary>Finds where a player can get by walking and by jumping from one thing to the next.</summary>
internal sealed class Climber(Vector3 middle)
{
    private const float Step = 0.5f;
    private const float Highest = 9;

    /// <summary>Trenches and basins belong to a place, too.</summary>
    private const float Deepest = 6;
    private const int Length = 10;

    /// <summary>What he gets onto with a jump; the last third of a metre he pulls himself up.</summary>
    private const float Rise = 1.9f;

    private static readonly LayerMask Solid = LayerMask.Of("Default", "ShotOnly", "Barrier", "Destructible");

    private readonly Dictionary<(int X, int Z), List<Vector3>> _left = [];
    private readonly List<RayHit> _hits = [];
    private readonly List<Collider> _touched = [];

    public List<Vector3> FindPlaces(Vector3 start)
    {
        for (var x = -66; x <= 66; x++)
            for (var z = -46; z <= 46; z++)
                _left[(x, z)] = FindGround(middle + new Vector3(x, 0, z) * Step);
        var places = new List<Vector3> { start };
        for (var i = 0; i < places.Count; i++)
            GoOn(places[i], places);
        return places;
    }

    private List<Vector3> FindGround(Vector3 column)
    {
        Physics.RayAll(column with { Y = Highest }, -Vector3.UnitY, _hits, Highest + Deepest, Solid);
        return [.. _hits.Where(hit => hit.Normal.Y > 0.64f && IsFree(hit.Point)).Select(static hit => hit.Point)];
    }

    private bool IsFree(Vector3 feet)
    {
        foreach (var height in (ReadOnlySpan<float>)[0.5f, 1.1f, 1.7f])
            if (Physics.OverlapSphere(feet + Vector3.UnitY * height, 0.36f, _touched, Solid) > 0)
                return false;
        return true;
    }

    private void GoOn(Vector3 start, List<Vector3> places)
    {
        var (x, z) = ((int)MathF.Round((start.X - middle.X) / Step), (int)MathF.Round((start.Z - middle.Z) / Step));
        for (var aside = -Length; aside <= Length; aside++)
            for (var ahead = -Length; ahead <= Length; ahead++)
                if (_left.TryGetValue((x + aside, z + ahead), out var column))
                    for (var i = column.Count - 1; i >= 0; i--)
                        if (column[i].Y - start.Y < Rise && IsOpen(start, column[i]))
                        {
                            places.Add(column[i]);
                            column.RemoveAt(i);
                        }
    }

    /// <summary>Straight up, across and down again there is room for feet and head.</summary>
    private static bool IsOpen(Vector3 start, Vector3 to)
    {
        var top = Math.Max(start.Y, to.Y) + 0.1f;
        foreach (var height in (ReadOnlySpan<float>)[0.4f, 1.7f])
        {
            var (up, down) = (start with { Y = top + height }, to with { Y = top + height });
            if (IsBlocked(start + Vector3.UnitY * (height + 0.05f), up) || IsBlocked(up, down) || IsBlocked(down, to + Vector3.UnitY * (height + 0.05f)))
                return false;
        }
        return true;
    }

    private static bool IsBlocked(Vector3 start, Vector3 to) =>
        Vector3.Distance(start, to) is > 0.01f and var way && Physics.SweepSphere(start, 0.33f, (to - start) / way, out _, way, Solid);
}
