namespace Engine.Navigation;

/// <summary>Pulls a way through portals straight, so that it turns only at real corners.</summary>
internal sealed class PathPuller
{
    private readonly List<Vector3> _corners = [];
    private (Vector3 Point, int Portal) _left;
    private (Vector3 Point, int Portal) _right;

    private Vector3 Corner => _corners[^1];

    /// <summary>Adds start, turns and end to the given corners.</summary>
    public void Pull(Ground ground, Vector3 start, List<Portal> portals, Vector3 end, List<Vector3> into)
    {
        _corners.Clear();
        TurnAt((start, -1));
        for (var i = 0; i <= portals.Count; i++)
        {
            var (left, right) = i < portals.Count ? (portals[i].Left, portals[i].Right) : (end, end);
            if (Narrow(ref _right, _left, right, i, 1) && Narrow(ref _left, _right, left, i, -1))
                continue;
            i = _left.Portal;
        }
        _corners.Add(end);
        Shorten(ground, into);
    }

    /// <summary>Narrows one side of the view from the last corner. Where it would cross the other side the way turns, and this is false.</summary>
    private bool Narrow(ref (Vector3 Point, int Portal) edge, (Vector3 Point, int Portal) other, Vector3 next, int portal, int sign)
    {
        if (Side(Corner, edge.Point, next) * sign < 0)
            return true;
        if (edge.Point != Corner && Side(Corner, other.Point, next) * sign > 0)
        {
            TurnAt(other);
            return false;
        }
        edge = (next, portal);
        return true;
    }

    private void TurnAt((Vector3 Point, int Portal) edge)
    {
        _corners.Add(edge.Point);
        _left = _right = edge;
    }

    /// <summary>Leaves out corners that stand in open ground: a region more or less must not bend the way.</summary>
    private void Shorten(Ground ground, List<Vector3> into)
    {
        into.Add(_corners[0]);
        for (var at = 0; at < _corners.Count - 1;)
        {
            var next = at + 1;
            var floor = ground.Floors.Below(_corners[at], 1, 0.5f);
            while (floor >= 0 && next + 1 < _corners.Count && ground.Sees(floor, _corners[at], _corners[next + 1]))
                next++;
            into.Add(_corners[next]);
            at = next;
        }
    }

    /// <summary>Positive if a point lies to the left of the line, seen from above.</summary>
    private static float Side(Vector3 from, Vector3 to, Vector3 point) =>
        (to.X - from.X) * (point.Z - from.Z) - (to.Z - from.Z) * (point.X - from.X);
}
