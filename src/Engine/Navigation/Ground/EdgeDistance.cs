namespace Engine.Navigation;

/// <summary>Measures how far each floor lies from the nearest wall or drop, along the floors and not through walls.</summary>
internal static class EdgeDistance
{
    private const int Far = 10_000;

    // What a sweep over the floors in their order has already seen, and what the sweep back has seen.
    private static readonly (int First, int Second, int X, int Z)[] Before = [(2, -1, -1, 0), (3, -1, 0, -1), (3, 2, -1, -1), (3, 0, 1, -1)];
    private static readonly (int First, int Second, int X, int Z)[] After = [(0, -1, 1, 0), (1, -1, 0, 1), (1, 0, 1, 1), (1, 2, -1, 1)];

    public static float[] Measure(int[] next, float cell)
    {
        var count = next.Length / 4;
        var offsets = new (int X, int Z)[count];
        for (var floor = 0; floor < count; floor++)
            offsets[floor] = Nearest(next, floor);
        for (var round = 0; round < 2; round++)
        {
            for (var floor = 0; floor < count; floor++)
                Improve(offsets, next, floor, Before);
            for (var floor = count - 1; floor >= 0; floor--)
                Improve(offsets, next, floor, After);
        }

        var distances = new float[count];
        for (var floor = 0; floor < count; floor++)
            distances[floor] = cell * MathF.Sqrt(Square(offsets[floor]));
        return distances;
    }

    private static (int X, int Z) Nearest(int[] next, int floor)
    {
        for (var side = 0; side < 4; side++)
            if (next[floor * 4 + side] < 0)
                return FloorGrid.Steps[side];
        return (Far, Far);
    }

    private static void Improve((int X, int Z)[] offsets, int[] next, int floor, (int First, int Second, int X, int Z)[] ways)
    {
        var best = offsets[floor];
        foreach (var (first, second, x, z) in ways)
        {
            var other = next[floor * 4 + first];
            if (other >= 0 && second >= 0)
                other = next[other * 4 + second];
            if (other < 0)
                continue;
            var offset = (offsets[other].X + x, offsets[other].Z + z);
            if (Square(offset) < Square(best))
                best = offset;
        }
        offsets[floor] = best;
    }

    private static int Square((int X, int Z) offset) => offset.X * offset.X + offset.Z * offset.Z;
}
