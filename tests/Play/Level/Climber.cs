using Engine.Navigation;
using Engine.Physics;
using Engine.Scenes;

namespace Tests.Level;

/// <summary>Finds where a player can get by walking and by jumping from one thing to the next, on all floors of a place.</summary>
internal sealed class Climber
{
    private const float Step = 0.5f;

    /// <summary>Steps to all sides that a jump goes.</summary>
    private const int Length = 10;

    /// <summary>What he gets onto with a jump; the last third of a metre he pulls himself up.</summary>
    private const float Rise = 1.9f;

    private static readonly LayerMask Solid = LayerMask.Of("Default", "ShotOnly", "Barrier", "Destructible");

    private readonly Dictionary<Vector3, Vector3> _ways = [];
    private readonly Vector3 _start;
    private readonly float _top;
    private readonly float _bottom;
    private readonly Dictionary<(int X, int Z), List<Vector3>> _left = [];
    private readonly List<RayHit> _hits = [];
    private readonly List<Collider> _touched = [];

    /// <param name="start">Where his feet stand.</param>
    public Climber(Vector3 start)
    {
        _start = start;
        var solids = new List<Collider>();
        Physics.FindStanding(GameObject.FindFirst<NavigationMesh>()!.Transform, Solid, solids);
        _top = solids.Max(static solid => solid.Bounds.Max.Y) + 1;
        _bottom = solids.Min(static solid => solid.Bounds.Min.Y);
    }

    public List<Vector3> FindPlaces()
    {
        var places = new List<Vector3> { _start };
        for (var i = 0; i < places.Count; i++)
            GoOn(places[i], places);
        return places;
    }

    /// <summary>The last steps to a place, the highest first.</summary>
    public IEnumerable<Vector3> WayTo(Vector3 place)
    {
        for (; _ways.TryGetValue(place, out var before); place = before)
            yield return place;
    }

    private List<Vector3> FindGround((int X, int Z) column)
    {
        if (_left.TryGetValue(column, out var known))
            return known;
        Physics.RayAll((_start + new Vector3(column.X, 0, column.Z) * Step) with { Y = _top }, -Vector3.UnitY, _hits, _top - _bottom, Solid);
        return _left[column] = [.. _hits.Where(hit => hit.Normal.Y > 0.64f && IsFree(hit.Point) && IsFirm(hit.Point)).Select(static hit => hit.Point)];
    }

    private bool IsFree(Vector3 feet)
    {
        foreach (var height in (ReadOnlySpan<float>)[0.5f, 1.1f, 1.7f])
            if (Physics.OverlapSphere(feet + Vector3.UnitY * height, 0.36f, _touched, Solid) > 0)
                return false;
        return true;
    }

    /// <summary>Nobody balances on an edge of a finger's width.</summary>
    private static bool IsFirm(Vector3 feet)
    {
        foreach (var aside in (ReadOnlySpan<Vector3>)[Vector3.UnitX, -Vector3.UnitX, Vector3.UnitZ, -Vector3.UnitZ])
            if (!Physics.Ray(feet + aside * 0.1f + Vector3.UnitY * 0.3f, -Vector3.UnitY, out _, 0.6f, Solid))
                return false;
        return true;
    }

    private void GoOn(Vector3 start, List<Vector3> places)
    {
        var (x, z) = ((int)MathF.Round((start.X - _start.X) / Step), (int)MathF.Round((start.Z - _start.Z) / Step));
        for (var aside = -Length; aside <= Length; aside++)
            for (var ahead = -Length; ahead <= Length; ahead++)
            {
                var column = FindGround((x + aside, z + ahead));
                for (var i = column.Count - 1; i >= 0; i--)
                    if (column[i].Y - start.Y < Rise && IsOpen(start, column[i]))
                    {
                        places.Add(column[i]);
                        _ways[column[i]] = start;
                        column.RemoveAt(i);
                    }
            }
    }

    /// <summary>Straight up, across and down again there is room for feet and head.</summary>
    private static bool IsOpen(Vector3 start, Vector3 to)
    {
        var top = Math.Max(start.Y, to.Y) + 0.1f;
        foreach (var height in (ReadOnlySpan<float>)[0.4f, 1.7f])
        {
            var (up, down) = (start with { Y = top + height }, to with { Y = top + height });
            if (IsBlocked(up, down) || IsBlocked(start + Vector3.UnitY * (height + 0.05f), up) || IsBlocked(down, to + Vector3.UnitY * (height + 0.05f)))
                return false;
        }
        return true;
    }

    private static bool IsBlocked(Vector3 start, Vector3 to) =>
        Vector3.Distance(start, to) is > 0.01f and var way && Physics.SweepSphere(start, 0.33f, (to - start) / way, out _, way, Solid);
}
