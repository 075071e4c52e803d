using Korvath;

namespace Utils;

/// <summary>Spare: chance comes from the engine. Numbers drawn beforehand that come again and again in the same order: cheap chance for what happens many times a frame.</summary>
public static class CashedRandomGenerator
{
    private static readonly Queue<float> cashedValues = [];

    public static void Init(int count) => cashedValues.Refill(count, static () => Chance.Value);

    public static float Range(float min, float max) => min + (max - min) * cashedValues.Turn();
}

/// <summary>Spare: chance comes from the engine. The same with points inside a circle.</summary>
public static class CashedRandomInCircleGenerator
{
    private static readonly Queue<Vector2> cashedValues = [];

    public static void Init(int count) => cashedValues.Refill(count, PointInCircle);

    public static Vector2 Range(float radius) => cashedValues.Turn() * radius;

    private static Vector2 PointInCircle() => AppUtilities.AngleToVector2D(Chance.Range(0f, 360f)) * MathF.Sqrt(Chance.Value);
}

internal static class RepeatingQueue
{
    public static void Refill<T>(this Queue<T> values, int count, Func<T> draw)
    {
        values.Clear();
        for (var i = 0; i < count; i++)
            values.Enqueue(draw());
    }

    /// <summary>The first value, which goes to the end; zero while there is none.</summary>
    public static T? Turn<T>(this Queue<T> values)
    {
        if (values.TryDequeue(out var value))
            values.Enqueue(value);
        return value;
    }
}
