using Engine.Physics;

namespace Engine.Navigation;

/// <summary>Fills columns with the solids of a scene and finds the floors between them. Runs in the background.</summary>
internal sealed class FloorBuilder
{
    private const float Cell = FloorGrid.Cell;

    /// <summary>Solids count as so much wider when they carry: gaps between floor plates are no abyss.</summary>
    private const float Seam = 0.05f;

    private readonly AgentType _type;
    private readonly List<Slab> _slabs = [];
    private Vector4[] _planes = []; // of the solid that is being cut
    private readonly List<int> _columns = [];
    private readonly List<float> _heights = [];
    private readonly List<float> _ceilings = [];
    private readonly Vector2 _corner;
    private readonly int _width;
    private readonly int _depth;

    private FloorBuilder(IReadOnlyList<ConvexSolid> solids, AgentType type)
    {
        _type = type;
        var low = new Vector2(float.PositiveInfinity);
        var high = new Vector2(float.NegativeInfinity);
        foreach (var solid in solids)
            foreach (var corner in solid.Corners)
            {
                low = Vector2.Min(low, new Vector2(corner.X, corner.Z));
                high = Vector2.Max(high, new Vector2(corner.X, corner.Z));
            }
        if (solids.Count == 0)
            return;
        _corner = low - new Vector2(Cell);
        _width = (int)((high.X - low.X) / Cell) + 3;
        _depth = (int)((high.Y - low.Y) / Cell) + 3;
    }

    public static FloorGrid Build(IReadOnlyList<ConvexSolid> solids, AgentType type)
    {
        var builder = new FloorBuilder(solids, type);
        foreach (var solid in solids)
            builder.Fill(solid);
        return builder.Finish();
    }

    /// <summary>Cuts a solid with the vertical line through each column that it touches.</summary>
    private void Fill(ConvexSolid solid)
    {
        _planes = solid.FindPlanes();
        Vector3 low = solid.Corners[0], high = low;
        foreach (var corner in solid.Corners)
        {
            low = Vector3.Min(low, corner);
            high = Vector3.Max(high, corner);
        }
        var fromX = Math.Max(0, (int)((low.X - _corner.X) / Cell - 0.5f));
        var toX = Math.Min(_width - 1, (int)((high.X - _corner.X) / Cell + 0.5f));
        var fromZ = Math.Max(0, (int)((low.Z - _corner.Y) / Cell - 0.5f));
        var toZ = Math.Min(_depth - 1, (int)((high.Z - _corner.Y) / Cell + 0.5f));
        for (var z = fromZ; z <= toZ; z++)
            for (var x = fromX; x <= toX; x++)
                if (Cut(_corner.X + (x + 0.5f) * Cell, _corner.Y + (z + 0.5f) * Cell, low.Y, high.Y) is { } slab)
                    _slabs.Add(slab with { Column = z * _width + x });
    }

    /// <summary>The part of a vertical line inside the solid, which counts as half a cell wider so that nothing thin slips between two lines.</summary>
    private Slab? Cut(float x, float z, float low, float high)
    {
        float bottom = low, top = high, narrowBottom = low, narrowTop = high;
        var isSteep = false;
        var isNarrow = true;
        foreach (var plane in _planes)
        {
            var (normal, distance) = (plane.AsVector3(), plane.W - plane.X * x - plane.Z * z);
            var spread = MathF.Abs(normal.X) + MathF.Abs(normal.Z);
            var wide = distance + spread * Cell / 2;
            var narrow = distance + spread * Seam;
            if (MathF.Abs(normal.Y) < 1e-4f)
            {
                if (wide < 0)
                    return null;
                isNarrow &= narrow >= 0;
            }
            else if (normal.Y < 0)
            {
                bottom = Math.Max(bottom, wide / normal.Y);
                narrowBottom = Math.Max(narrowBottom, narrow / normal.Y);
            }
            else
            {
                // Gentle slopes keep their true height; steep ones must not lose their thickness.
                var height = (normal.Y > 0.5f ? distance : wide) / normal.Y;
                if (height < top)
                {
                    top = height;
                    isSteep = normal.Y < MathF.Cos(_type.slope * Scenes.Turn.ToRadians) - 1e-3f;
                }
                narrowTop = Math.Min(narrowTop, narrow / normal.Y);
            }
        }
        if (top < bottom - Cell)
            return null;
        return new Slab(0, Math.Min(bottom, top), top, isNarrow && narrowTop >= narrowBottom && !isSteep);
    }

    private FloorGrid Finish()
    {
        var first = new int[_width * _depth + 1];
        var byColumn = SortByColumn(out var starts);
        for (var column = 0; column < _width * _depth; column++)
        {
            first[column] = _heights.Count;
            AddFloors(column, byColumn.AsSpan(starts[column]..starts[column + 1]));
        }
        first[^1] = _heights.Count;

        var next = FindNeighbours(first);
        return new FloorGrid
        {
            Corner = _corner,
            Width = _width,
            Depth = _depth,
            First = first,
            Column = _columns.ToArray(),
            Height = _heights.ToArray(),
            Next = next,
            Edge = EdgeDistance.Measure(next, Cell),
        };
    }

    private Slab[] SortByColumn(out int[] starts)
    {
        starts = new int[_width * _depth + 1];
        foreach (var slab in _slabs)
            starts[slab.Column + 1]++;
        for (var i = 1; i < starts.Length; i++)
            starts[i] += starts[i - 1];
        var places = (int[])starts.Clone();
        var sorted = new Slab[_slabs.Count];
        foreach (var slab in _slabs)
            sorted[places[slab.Column]++] = slab;
        return sorted;
    }

    /// <summary>A floor is the upper side of a slab that can be stood on and has the agent's height free above it.</summary>
    private void AddFloors(int column, Span<Slab> slabs)
    {
        if (slabs.Length > 1)
            slabs.Sort(static (a, b) => a.Top.CompareTo(b.Top));
        for (var i = 0; i < slabs.Length; i++)
        {
            var top = slabs[i].Top;
            if (i + 1 < slabs.Length && slabs[i + 1].Top < top + 0.01f)
                continue;
            var ceiling = float.PositiveInfinity;
            for (var above = i + 1; above < slabs.Length; above++)
                ceiling = Math.Min(ceiling, slabs[above].Bottom);
            if (ceiling < top + _type.height || !IsFirm(slabs[..(i + 1)], top))
                continue;
            _columns.Add(column);
            _heights.Add(top);
            _ceilings.Add(ceiling);
        }
    }

    /// <summary>Narrow or steep things can be stepped on too if something firm lies just below.</summary>
    private bool IsFirm(Span<Slab> slabs, float top)
    {
        for (var i = slabs.Length - 1; i >= 0 && slabs[i].Top >= top - _type.step; i--)
            if (slabs[i].IsFirm)
                return true;
        return false;
    }

    private int[] FindNeighbours(int[] first)
    {
        var next = new int[_heights.Count * 4];
        for (var floor = 0; floor < _heights.Count; floor++)
        {
            int x = _columns[floor] % _width, z = _columns[floor] / _width;
            for (var side = 0; side < 4; side++)
            {
                var (stepX, stepZ) = FloorGrid.Steps[side];
                next[floor * 4 + side] = FloorGrid.None;
                if ((uint)(x + stepX) >= (uint)_width || (uint)(z + stepZ) >= (uint)_depth)
                    continue;
                var column = (z + stepZ) * _width + x + stepX;
                for (var other = first[column]; other < first[column + 1]; other++)
                    if (CanStep(floor, other))
                        next[floor * 4 + side] = other;
            }
        }
        return next;
    }

    private bool CanStep(int floor, int other) =>
        MathF.Abs(_heights[floor] - _heights[other]) <= _type.step
        && Math.Min(_ceilings[floor], _ceilings[other]) - Math.Max(_heights[floor], _heights[other]) >= _type.height;

    /// <summary>The part of a column that a solid fills.</summary>
    private readonly record struct Slab(int Column, float Bottom, float Top, bool IsFirm);
}
