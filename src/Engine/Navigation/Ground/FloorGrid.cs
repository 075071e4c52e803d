namespace Engine.Navigation;

/// <summary>Every place on which one kind of agent can stand: columns of 0.15 m, each with one floor for every storey.</summary>
internal sealed class FloorGrid
{
    public const float Cell = 0.15f;
    public const int None = -1;

    /// <summary>The steps to the four neighbours, in the order of <see cref="Next"/>.</summary>
    public static readonly (int X, int Z)[] Steps = [(1, 0), (0, 1), (-1, 0), (0, -1)];

    public required Vector2 Corner { get; init; }
    public required int Width { get; init; }
    public required int Depth { get; init; }

    /// <summary>The floors of column c are those from First[c] up to First[c + 1], lowest first.</summary>
    public required int[] First { get; init; }

    /// <summary>The column of each floor.</summary>
    public required int[] Column { get; init; }

    public required float[] Height { get; init; }

    /// <summary>Four for each floor: the floor that is reached by a step to that side, or none.</summary>
    public required int[] Next { get; init; }

    /// <summary>How far the nearest wall or drop is from each floor's middle.</summary>
    public required float[] Edge { get; init; }

    public int Count => Height.Length;

    public int CellX(float x) => (int)MathF.Floor((x - Corner.X) / Cell);

    public int CellZ(float z) => (int)MathF.Floor((z - Corner.Y) / Cell);

    public Vector3 Middle(int floor)
    {
        var column = Column[floor];
        return new Vector3(Corner.X + (column % Width + 0.5f) * Cell, Height[floor], Corner.Y + (column / Width + 0.5f) * Cell);
    }

    /// <summary>The highest floor straight below a point, or a little above it.</summary>
    public int Below(Vector3 point, float depth, float above)
    {
        int x = CellX(point.X), z = CellZ(point.Z);
        if ((uint)x >= (uint)Width || (uint)z >= (uint)Depth)
            return None;
        var column = z * Width + x;
        for (var floor = First[column + 1] - 1; floor >= First[column]; floor--)
            if (Height[floor] <= point.Y + above)
                return Height[floor] >= point.Y - depth ? floor : None;
        return None;
    }

    /// <summary>The floor under a point that lies at most one cell away from a given floor, or none.</summary>
    public int Beside(int floor, Vector3 point)
    {
        var column = Column[floor];
        var x = CellX(point.X) - column % Width;
        var z = CellZ(point.Z) - column / Width;
        if (x == 0 && z == 0)
            return floor;
        if (x is < -1 or > 1 || z is < -1 or > 1)
            return None;
        var sideways = x == 0 ? None : x > 0 ? 0 : 2;
        var ahead = z == 0 ? None : z > 0 ? 1 : 3;
        if (sideways == None || ahead == None)
            return Next[floor * 4 + Math.Max(sideways, ahead)];
        return Turn(floor, sideways, ahead) is >= 0 and var found ? found : Turn(floor, ahead, sideways);
    }

    private int Turn(int floor, int first, int second)
    {
        var between = Next[floor * 4 + first];
        return between == None ? None : Next[between * 4 + second];
    }
}
