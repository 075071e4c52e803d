namespace Engine.Navigation;

/// <summary>A point on the mesh and the floor that carries it.</summary>
internal readonly record struct Place(int Floor, Vector3 Point);

/// <summary>Finds the place that a point means when it hangs in the air or stands too near to a wall.</summary>
internal sealed class PlaceFinder(FloorGrid floors, RegionMap regions)
{
    /// <summary>Feet may have sunk a little into stairs.</summary>
    private const float Sunk = 0.5f;

    private const float Inset = 0.01f;

    /// <summary>Metres above the ground that no jump reaches.</summary>
    private const float Leap = 3;

    /// <summary>Columns from the middle to the side of who stands on a rim.</summary>
    private const int Girth = 3;

    /// <summary>Metres from the rim up to his middle: beside it he sinks a little, and higher up he jumps.</summary>
    private const float Lowest = 0.6f;
    private const float Highest = 1.6f;

    private readonly int[] _seen = new int[floors.Count];
    private readonly List<int> _flood = [];
    private int _search;

    /// <summary>Looks straight down first, then for the nearest place within a distance.</summary>
    public Place? Find(Vector3 point, float down, float distance)
    {
        var below = floors.Below(point, down, Sunk);
        if (below >= 0 && point.Y - floors.Height[below] > Leap && FindRim(point) is >= 0 and var rim && FindConnected(rim, point, distance) is { } place)
            return place;
        if (below >= 0 && regions.Of(below) is not null)
            return new Place(below, point with { Y = floors.Height[below] });
        return (below >= 0 ? FindConnected(below, point, distance) : null) ?? FindNearest(point, distance);
    }

    /// <summary>The highest floor under the sides of somebody over a drop, who stands on its edge. One beside which he jumps doesn't count.</summary>
    private int FindRim(Vector3 point)
    {
        var rim = FloorGrid.None;
        for (var x = -Girth; x <= Girth; x++)
            for (var z = -Girth; z <= Girth; z++)
                if (floors.Below(point + new Vector3(x, 0, z) * FloorGrid.Cell, Highest, -Lowest) is >= 0 and var floor && (rim < 0 || floors.Height[floor] > floors.Height[rim]))
                    rim = floor;
        return rim;
    }

    /// <summary>The nearest place that can be walked to from a floor: never the one behind the wall.</summary>
    private Place? FindConnected(int start, Vector3 point, float distance)
    {
        _search++;
        _flood.Clear();
        _flood.Add(start);
        _seen[start] = _search;
        point.Y = floors.Height[start];
        Place? best = null;
        for (var i = 0; i < _flood.Count; i++)
        {
            var floor = _flood[i];
            var place = new Place(floor, Clamp(floor, point));
            var away = Vector3.Distance(place.Point, point);
            if (away > distance)
                continue;
            if (regions.Of(floor) is not null)
            {
                best = place;
                distance = away;
            }
            for (var side = 0; side < 4; side++)
                if (floors.Next[floor * 4 + side] is >= 0 and var next && _seen[next] != _search)
                {
                    _seen[next] = _search;
                    _flood.Add(next);
                }
        }
        return best;
    }

    /// <summary>The nearest place that doesn't lie above the point: who stands under a low roof is not on it.</summary>
    private Place? FindNearest(Vector3 point, float distance)
    {
        Place? best = null;
        var (fromX, toX) = (Math.Max(0, floors.CellX(point.X - distance)), Math.Min(floors.Width - 1, floors.CellX(point.X + distance)));
        var (fromZ, toZ) = (Math.Max(0, floors.CellZ(point.Z - distance)), Math.Min(floors.Depth - 1, floors.CellZ(point.Z + distance)));
        if (fromX > toX)
            return null;
        for (var z = fromZ; z <= toZ; z++)
            for (var floor = floors.First[z * floors.Width + fromX]; floor < floors.First[z * floors.Width + toX + 1]; floor++)
            {
                if (regions.Of(floor) is null || floors.Height[floor] > point.Y + Sunk)
                    continue;
                var place = new Place(floor, Clamp(floor, point));
                var away = Vector3.Distance(place.Point, point);
                if (away > distance)
                    continue;
                best = place;
                distance = away;
            }
        return best;
    }

    /// <summary>The point on the mesh's outline that lies nearest to a point, however far.</summary>
    public Vector3? FindEdge(Vector3 point)
    {
        Vector3? best = null;
        var nearest = float.PositiveInfinity;
        for (var floor = 0; floor < floors.Count; floor++)
        {
            if (regions.Of(floor) is null || !IsOutline(floor))
                continue;
            var place = Clamp(floor, point);
            var away = Vector3.DistanceSquared(place, point);
            if (away >= nearest)
                continue;
            best = place;
            nearest = away;
        }
        return best;
    }

    private bool IsOutline(int floor)
    {
        for (var side = 0; side < 4; side++)
            if (floors.Next[floor * 4 + side] is var next && (next < 0 || regions.Of(next) is null))
                return true;
        return false;
    }

    /// <summary>The point of a floor that lies nearest to another.</summary>
    private Vector3 Clamp(int floor, Vector3 point)
    {
        var middle = floors.Middle(floor);
        var half = new Vector3(FloorGrid.Cell / 2 - Inset, 0, FloorGrid.Cell / 2 - Inset);
        return Vector3.Clamp(point, middle - half, middle + half);
    }
}
