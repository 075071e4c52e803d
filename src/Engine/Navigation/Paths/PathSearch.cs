using System.Runtime.InteropServices;

namespace Engine.Navigation;

/// <summary>Finds the way from region to region and has it pulled straight.</summary>
internal sealed class PathSearch
{
    /// <summary>The largest share by which an agent's whim lengthens a stretch of ground.</summary>
    private const float Whim = 0.25f;

    /// <summary>Metres by which level ground may rise.</summary>
    private const float Even = 0.1f;

    private readonly PriorityQueue<Region, float> _open = new();
    private readonly List<Region> _way = [];
    private readonly List<Portal> _portals = [];
    private readonly PathPuller _puller = new();
    private Ground _ground = null!;
    private Vector3 _goal;

    /// <summary>The goal as asked for: a path that can't reach it ends as near to this as it can. On the mesh,
    /// who stands on a tractor may be placed at its other end.</summary>
    private Vector3 _asked;

    private int _areas;
    private int _whim;
    private int _search;

    /// <summary>Fills the path from a place on the mesh to the goal, or to the reachable place nearest to it.</summary>
    public void Find(Ground ground, Place start, Vector3 goal, Place? end, int areas, int whim, NavigationPath path)
    {
        _ground = ground;
        _goal = end?.Point ?? goal;
        _asked = goal with { Y = _goal.Y };
        _areas = areas;
        _whim = whim;
        var last = end is { } place ? ground.Regions.Of(place.Floor) : null;
        var reached = Explore(ground.Regions.Of(start.Floor)!, start.Point, last);
        var isComplete = ReferenceEquals(reached, last);
        Trace(reached, start.Point, isComplete ? _goal : NearestIn(reached, _asked), path);
        path.Status = isComplete ? PathStatus.Complete : PathStatus.Partial;
    }

    /// <summary>The goal's region, or the reachable one that lies nearest to the goal.</summary>
    private Region Explore(Region first, Vector3 start, Region? last)
    {
        _search++;
        _open.Clear();
        Reach(first, 0, start, null, 0);
        var nearest = first;
        var least = float.PositiveInfinity;
        while (_open.TryDequeue(out var region, out _))
        {
            if (region.IsClosed)
                continue;
            if (ReferenceEquals(region, last))
                return region;
            region.IsClosed = true;
            if (Vector3.DistanceSquared(NearestIn(region, _asked), _asked) is var away && away < least)
            {
                nearest = region;
                least = away;
            }
            LeaveThroughPortals(region);
            LeaveByLinks(region);
        }
        return nearest;
    }

    private void LeaveThroughPortals(Region region)
    {
        var portals = CollectionsMarshal.AsSpan(region.Portals);
        var effort = Effort(region);
        for (var i = 0; i < portals.Length; i++)
        {
            if (portals[i].To.Search == _search && portals[i].To.IsClosed)
                continue;
            var entry = Cross(portals[i], region.Entry);
            Reach(portals[i].To, region.Cost + Vector3.Distance(region.Entry, entry) * effort, entry, region, i);
        }
    }

    /// <summary>What a metre costs there: 1 without a whim; with one each agent finds other places dear.</summary>
    private float Effort(Region region)
    {
        if (_whim == 0)
            return 1;
        var mood = (uint)(_whim * 73856093 ^ region.X / RegionMap.TileSize * 19349663 ^ region.Z / RegionMap.TileSize * 83492791) * 2654435769;
        return 1 + Whim * (mood >> 16) / ushort.MaxValue;
    }

    private void LeaveByLinks(Region region)
    {
        for (var i = 0; i < _ground.Links.Count; i++)
        {
            var link = _ground.Links[i];
            if ((_areas & 1 << link.Area.index) == 0 || !ReferenceEquals(_ground.Regions.Of(link.From.Floor), region)
                || _ground.Regions.Of(link.To.Floor) is not { } beyond)
                continue;
            var cost = Vector3.Distance(region.Entry, link.From.Point) + Vector3.Distance(link.From.Point, link.To.Point) * link.Area.cost;
            Reach(beyond, region.Cost + cost, link.To.Point, region, ~i);
        }
    }

    private void Reach(Region region, float cost, Vector3 entry, Region? before, int through)
    {
        if (region.Search == _search && (region.IsClosed || region.Cost <= cost))
            return;
        region.Search = _search;
        region.IsClosed = false;
        region.Cost = cost;
        region.Entry = entry;
        region.Before = before;
        region.Through = through;
        _open.Enqueue(region, cost + Vector3.Distance(entry, _goal));
    }

    /// <summary>Where the straight line to the goal passes a portal, or the portal's nearer end.</summary>
    private Vector3 Cross(in Portal portal, Vector3 from)
    {
        var along = portal.Right - portal.Left;
        var way = _goal - from;
        var slant = along.X * way.Z - along.Z * way.X;
        var share = MathF.Abs(slant) < 1e-6f
            ? Vector3.Dot(from - portal.Left, along) / along.LengthSquared()
            : ((from.X - portal.Left.X) * way.Z - (from.Z - portal.Left.Z) * way.X) / slant;
        return Vector3.Lerp(portal.Left, portal.Right, Math.Clamp(share, 0, 1));
    }

    private Vector3 NearestIn(Region region, Vector3 point)
    {
        const float cell = FloorGrid.Cell;
        var corner = _ground.Floors.Corner;
        var low = new Vector3(corner.X + (region.X + 0.1f) * cell, region.Low, corner.Y + (region.Z + 0.1f) * cell);
        var high = new Vector3(corner.X + (region.X + region.Width - 0.1f) * cell, region.High, corner.Y + (region.Z + region.Depth - 0.1f) * cell);
        var place = Vector3.Clamp(point, low, high);
        if (region.High - region.Low > Even && _ground.Floors.Below(place with { Y = region.High }, region.High - region.Low + Even, Even) is >= 0 and var floor)
            place.Y = _ground.Floors.Height[floor]; // a slope is high at one end alone
        return place;
    }

    /// <summary>Goes back from the end and writes the corners, one stretch for each link.</summary>
    private void Trace(Region last, Vector3 start, Vector3 end, NavigationPath path)
    {
        _way.Clear();
        for (var region = last; region is not null; region = region.Before)
            _way.Add(region);

        _portals.Clear();
        for (var i = _way.Count - 2; i >= 0; i--)
        {
            var through = _way[i].Through;
            if (through >= 0)
            {
                _portals.Add(_way[i + 1].Portals[through]);
                continue;
            }
            var link = _ground.Links[~through];
            _puller.Pull(_ground, start, _portals, link.From.Point, path.CornerList);
            path.Links.Add((path.CornerList.Count - 1, link.Link));
            _portals.Clear();
            start = link.To.Point;
        }
        _puller.Pull(_ground, start, _portals, end, path.CornerList);
    }
}
