namespace Engine.Navigation;

/// <summary>Joins the floors with room for an agent into rectangles. Tiles keep a change local.</summary>
internal sealed class RegionMap
{
    public const int TileSize = 32;

    // Ends of portals stay a little inside, so that a corner never lies on the edge of a neighbouring column.
    private const float Inset = 0.02f;

    private readonly FloorGrid _floors;
    private readonly float[] _room;
    private readonly float _radius;
    private readonly Region?[] _of;
    private readonly List<Region>[] _tiles;
    private readonly int _tilesWide;
    private readonly int _tilesDeep;
    private readonly int[] _area = new int[TileSize * TileSize];

    public RegionMap(FloorGrid floors, float[] room, float radius)
    {
        _floors = floors;
        _room = room;
        _radius = radius;
        _of = new Region?[floors.Count];
        _tilesWide = (floors.Width + TileSize - 1) / TileSize;
        _tilesDeep = (floors.Depth + TileSize - 1) / TileSize;
        _tiles = new List<Region>[_tilesWide * _tilesDeep];
        for (var i = 0; i < _tiles.Length; i++)
            _tiles[i] = [];
        Rebuild(0, 0, floors.Width - 1, floors.Depth - 1);
    }

    public IEnumerable<Region> All => _tiles.SelectMany(tile => tile);

    /// <summary>The region of a floor; none where an agent has no room.</summary>
    public Region? Of(int floor) => _of[floor];

    /// <summary>The middles of a region's outermost floors, going round and ending where it began.</summary>
    public IEnumerable<Vector3> Outline(Region region)
    {
        var floor = region.Floor;
        for (var side = 0; side < 4; side++)
            for (var step = side % 2 == 0 ? region.Width : region.Depth; step > 1; step--)
            {
                yield return _floors.Middle(floor);
                floor = _floors.Next[floor * 4 + side];
            }
        yield return _floors.Middle(floor);
    }

    /// <summary>Forms the regions anew in all tiles that the given columns touch.</summary>
    public void Rebuild(int fromX, int fromZ, int toX, int toZ)
    {
        var (left, right) = (Math.Max(0, fromX / TileSize), Math.Min(_tilesWide - 1, toX / TileSize));
        var (near, far) = (Math.Max(0, fromZ / TileSize), Math.Min(_tilesDeep - 1, toZ / TileSize));
        for (var z = near; z <= far; z++)
            for (var x = left; x <= right; x++)
                Clear(x, z);
        for (var z = near; z <= far; z++)
            for (var x = left; x <= right; x++)
                Form(x, z);

        for (var z = Math.Max(0, near - 1); z <= Math.Min(_tilesDeep - 1, far + 1); z++)
            for (var x = Math.Max(0, left - 1); x <= Math.Min(_tilesWide - 1, right + 1); x++)
                foreach (var region in _tiles[z * _tilesWide + x])
                    FindPortals(region);
    }

    private void Clear(int tileX, int tileZ)
    {
        _tiles[tileZ * _tilesWide + tileX].Clear();
        foreach (var (from, to) in Rows(tileX, tileZ))
            Array.Clear(_of, from, to - from);
    }

    private void Form(int tileX, int tileZ)
    {
        var tile = _tiles[tileZ * _tilesWide + tileX];
        foreach (var (from, to) in Rows(tileX, tileZ))
            for (var floor = from; floor < to; floor++)
                if (IsFree(floor))
                    tile.Add(Grow(floor, (tileX + 1) * TileSize, (tileZ + 1) * TileSize));
    }

    /// <summary>The floors of a tile as one run for each row of columns.</summary>
    private IEnumerable<(int From, int To)> Rows(int tileX, int tileZ)
    {
        var endX = Math.Min((tileX + 1) * TileSize, _floors.Width);
        var endZ = Math.Min((tileZ + 1) * TileSize, _floors.Depth);
        for (var z = tileZ * TileSize; z < endZ; z++)
            yield return (_floors.First[z * _floors.Width + tileX * TileSize], _floors.First[z * _floors.Width + endX]);
    }

    private bool IsFree(int floor) => floor >= 0 && _of[floor] is null && _room[floor] >= _radius;

    /// <summary>Adds columns and rows in turn, so that regions become squares rather than strips.</summary>
    private Region Grow(int floor, int endX, int endZ)
    {
        var column = _floors.Column[floor];
        var region = new Region { Floor = floor, X = column % _floors.Width, Z = column / _floors.Width, Width = 1, Depth = 1 };
        _area[0] = floor;
        bool wider = true, deeper = true;
        while (wider || deeper)
        {
            wider = wider && region.X + region.Width < endX && Extend(region.Width - 1, 1, region.Depth, TileSize, 0, 1);
            if (wider)
                region.Width++;
            deeper = deeper && region.Z + region.Depth < endZ && Extend((region.Depth - 1) * TileSize, TileSize, region.Width, 1, 1, 0);
            if (deeper)
                region.Depth++;
        }
        Claim(region);
        return region;
    }

    /// <summary>Steps from the last line of the area to the next one; false unless all its floors are free and connected.</summary>
    private bool Extend(int last, int outwards, int count, int along, int side, int sideAlong)
    {
        for (var i = 0; i < count; i++)
        {
            var floor = _floors.Next[_area[last + i * along] * 4 + side];
            if (!IsFree(floor) || i > 0 && _floors.Next[_area[last + outwards + (i - 1) * along] * 4 + sideAlong] != floor)
                return false;
            _area[last + outwards + i * along] = floor;
        }
        return true;
    }

    private void Claim(Region region)
    {
        region.Low = float.PositiveInfinity;
        region.High = float.NegativeInfinity;
        for (var z = 0; z < region.Depth; z++)
            for (var x = 0; x < region.Width; x++)
            {
                var floor = _area[z * TileSize + x];
                _of[floor] = region;
                region.Low = Math.Min(region.Low, _floors.Height[floor]);
                region.High = Math.Max(region.High, _floors.Height[floor]);
            }
    }

    private void FindPortals(Region region)
    {
        region.Portals.Clear();
        var farX = Walk(region.Floor, 0, region.Width - 1);
        var farZ = Walk(region.Floor, 1, region.Depth - 1);
        FindPortals(region, farX, side: 0, along: 1, region.Depth);
        FindPortals(region, farZ, side: 1, along: 0, region.Width);
        FindPortals(region, region.Floor, side: 2, along: 1, region.Depth);
        FindPortals(region, region.Floor, side: 3, along: 0, region.Width);
    }

    private int Walk(int floor, int side, int steps)
    {
        for (var i = 0; i < steps; i++)
            floor = _floors.Next[floor * 4 + side];
        return floor;
    }

    /// <summary>Joins neighbouring steps into the same region to one portal.</summary>
    private void FindPortals(Region region, int floor, int side, int along, int count)
    {
        Region? to = null;
        int first = floor, last = floor;
        for (var i = 0; i < count; i++)
        {
            var beyond = _floors.Next[floor * 4 + side];
            var other = beyond >= 0 ? _of[beyond] : null;
            if (!ReferenceEquals(other, to))
            {
                AddPortal(region, to, first, last, side);
                to = other;
                first = floor;
            }
            last = floor;
            floor = _floors.Next[floor * 4 + along];
        }
        AddPortal(region, to, first, last, side);
    }

    private void AddPortal(Region region, Region? to, int first, int last, int side)
    {
        if (to is null)
            return;
        var (stepX, stepZ) = FloorGrid.Steps[side];
        var outwards = new Vector3(stepX, 0, stepZ) * FloorGrid.Cell / 2;
        var along = new Vector3(Math.Abs(stepZ), 0, Math.Abs(stepX)) * (FloorGrid.Cell / 2 - Inset);
        var start = _floors.Middle(first) + outwards - along;
        var end = _floors.Middle(last) + outwards + along;

        // To one who walks along +z or −x the lower end is on the left.
        region.Portals.Add(side is 1 or 2 ? new Portal(to, start, end) : new Portal(to, end, start));
    }
}
