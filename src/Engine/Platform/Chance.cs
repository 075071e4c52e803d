namespace Engine.Platform;

/// <summary>The game's one source of chance; the host can seed it.</summary>
public static class Chance
{
    private static Random _random = new();

    /// <summary>From 0 to 1, both ends possible.</summary>
    public static float Value => Range(0f, 1f);

    /// <summary>The same source for operations that draw by themselves.</summary>
    public static Random Source => _random;

    public static void Seed(int seed) => _random = new Random(seed);

    /// <summary>A whole number from the lower end up to, but without, the upper one.</summary>
    public static int Range(int from, int to) => to <= from ? from : _random.Next(from, to);

    /// <summary>A number between two ends, both possible.</summary>
    public static float Range(float from, float to) => from + (to - from) * (float)(_random.NextInt64(1L << 32) / (double)((1L << 32) - 1));

    /// <summary>A point inside the unit ball.</summary>
    public static Vector3 InBall()
    {
        while (true)
        {
            var point = new Vector3(Range(-1f, 1f), Range(-1f, 1f), Range(-1f, 1f));
            if (point.LengthSquared() <= 1)
                return point;
        }
    }
}
