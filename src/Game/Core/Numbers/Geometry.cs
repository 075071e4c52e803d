namespace Korvath;

public static partial class AppUtilities
{
    /// <summary>Chooses by weight; where no option qualifies, the first.</summary>
    public static int GetRandomIndex(Random random, List<double> probabilities)
    {
        var sum = probabilities.Sum();
        var drawn = random.NextDouble();
        var total = 0.0;
        for (var i = 0; i < probabilities.Count; i++)
        {
            total += probabilities[i] / sum;
            if (total > drawn)
                return i;
        }
        return 0;
    }

    /// <summary>One of several by weight. There must be one.</summary>
    public static T DrawByWeight<T>(IReadOnlyList<T> entries, Func<T, float> weight)
    {
        var total = 0f;
        foreach (var entry in entries)
            total += weight(entry);
        var drawn = Chance.Range(0f, total);
        var passed = 0f;
        foreach (var entry in entries)
            if ((passed += weight(entry)) >= drawn)
                return entry;
        return entries[^1];
    }

    public static void ShuffleList<T>(IList<T> list)
    {
        for (var left = list.Count; left > 1;)
        {
            var drawn = Chance.Range(0, left);
            left--;
            (list[drawn], list[left]) = (list[left], list[drawn]);
        }
    }

    /// <summary>Turns a point about the vertical axis through a centre, as an object's turn about y does.</summary>
    public static Vector3 RotatePoint(Vector3 point, Vector3 center, float angle)
    {
        var (sin, cos) = MathF.SinCos(-angle * Turn.ToRadians);
        var from = point - center;
        return new Vector3(center.X + from.X * cos - from.Z * sin, point.Y, center.Z + from.X * sin + from.Z * cos);
    }

    public static Vector2 AngleToVector2D(float angleDegrees)
    {
        var (sin, cos) = MathF.SinCos(angleDegrees * Turn.ToRadians);
        return new Vector2(cos, sin);
    }

    public static float ConvertMagnificationToFoV(float defaultFoV, float magnification) =>
        2 * MathF.Atan(MathF.Tan(defaultFoV * Turn.ToRadians / 2) / magnification) * Turn.ToDegrees;

    public static int Fibonacci(int n)
    {
        var (present, next) = (0, 1);
        for (var i = 0; i < n; i++)
            (present, next) = (next, unchecked(present + next));
        return present;
    }

    /// <summary>Holds an angle inside the arc between two others, from 0 to 360.</summary>
    public static float ClampAngle(float angle, float min, float max)
    {
        (angle, min, max) = (Wrap(angle), Wrap(min), Wrap(max));
        var isInverse = min > 180 != angle > 180;
        if (isInverse ? Fold(angle) >= Fold(min) : Fold(angle) <= Fold(min))
            angle = min;
        isInverse = angle > 180 != max > 180;
        if (isInverse ? Fold(angle) <= Fold(max) : Fold(angle) >= Fold(max))
            angle = max;
        return angle;

        static float Wrap(float value) => value - 360 * MathF.Floor(value / 360);
        static float Fold(float value) => value > 180 ? value - 180 : value;
    }

    /// <summary>Holds an angle between two bounds, after trying one full turn up or down.</summary>
    public static float ClampAngle2(float angle, float min, float max)
    {
        var turn = min < 0 && max > 0 ? -360 : min > 0 ? 360 : 0;
        if (turn != 0 && (angle < min || angle > max))
        {
            angle += turn;
            if (angle < min || angle > max)
                return MathF.Abs(Turn.Difference(angle, min)) < MathF.Abs(Turn.Difference(angle, max)) ? min : max;
        }
        return Math.Clamp(angle, min, max);
    }

    public static Vector3 CatmullRom(Vector3 p0, Vector3 p1, Vector3 p2, Vector3 p3, float i) =>
        0.5f * (2 * p1 + (p2 - p0) * i + (2 * p0 - 5 * p1 + 4 * p2 - p3) * (i * i) + (-p0 + 3 * p1 - 3 * p2 + p3) * (i * i * i));
}
