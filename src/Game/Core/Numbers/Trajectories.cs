namespace Korvath;

/// <summary>Flights over level ground: angles in degrees unless told otherwise, heights above the landing level.</summary>
public static partial class AppUtilities
{
    public static bool TrajectoryCanHitPoint(Vector2 point, float initSpeed, float gravity) =>
        Discriminant(point, initSpeed, gravity) >= 0;

    /// <summary>The steeper of the two launch angles.</summary>
    public static float TrajectoryFindNeededAngle1(Vector2 point, float initSpeed, float gravity) =>
        MathF.Atan((initSpeed * initSpeed + MathF.Sqrt(Discriminant(point, initSpeed, gravity))) / (gravity * point.X)) * Turn.ToDegrees;

    /// <summary>The flatter of the two launch angles.</summary>
    public static float TrajectoryFindNeededAngle2(Vector2 point, float initSpeed, float gravity) =>
        MathF.Atan((initSpeed * initSpeed - MathF.Sqrt(Discriminant(point, initSpeed, gravity))) / (gravity * point.X)) * Turn.ToDegrees;

    public static float TrajectoryHorizontalDistance(float initSpeed, float gravity, float angleDegrees, float initHeight)
    {
        if (!IsHeightValid(initHeight))
            return 0;
        var (sin, cos) = MathF.SinCos(angleDegrees * Turn.ToRadians);
        return initSpeed * cos / gravity * (initSpeed * sin + FallSpeed(initSpeed * sin, gravity, initHeight));
    }

    public static float TrajectoryTimeOfFlight(float initSpeed, float angleDegrees, float horDistance) =>
        horDistance / (initSpeed * MathF.Cos(angleDegrees * Turn.ToRadians));

    public static float TrajectoryTimeOfFlight(float initSpeed, float gravity, float angleDegrees, float initHeight)
    {
        if (!IsHeightValid(initHeight))
            return 0;
        var rise = initSpeed * MathF.Sin(angleDegrees * Turn.ToRadians);
        return (rise + FallSpeed(rise, gravity, initHeight)) / gravity;
    }

    /// <summary>In radians.</summary>
    public static float TrajectoryAngleOfReach(float initSpeed, float gravity, float horDistance) =>
        0.5f * MathF.Asin(gravity * horDistance / (initSpeed * initSpeed));

    public static float TrajectoryHeightAtHorDistance(float initSpeed, float gravity, float angleDegrees, float horDistance, float initHeight)
    {
        if (!IsHeightValid(initHeight))
            return 0;
        var angle = angleDegrees * Turn.ToRadians;
        var level = initSpeed * MathF.Cos(angle);
        return initHeight + horDistance * MathF.Tan(angle) - gravity * horDistance * horDistance / (2 * level * level);
    }

    /// <summary>Points along the flight, without the start and with the landing.</summary>
    public static Vector3[] TrajectoryPredictedPath(Vector3 startPoint, Vector3 initVelocity, Vector3 gravity, float initHeight, int numIterations)
    {
        if (!IsHeightValid(initHeight))
            return [startPoint];

        var up = -Vector3.Normalize(gravity);
        var side = Vector3.Cross(Vector3.Normalize(initVelocity), up);
        var forward = side.LengthSquared() < 1e-12f ? Vector3.Zero : Vector3.Cross(up, Vector3.Normalize(side));
        var speed = initVelocity.Length();
        var angle = forward == Vector3.Zero ? 90 : Turn.Between(initVelocity, forward);
        if (Vector3.Dot(initVelocity, up) < 0)
            angle = -angle;
        var range = TrajectoryHorizontalDistance(speed, gravity.Length(), angle, initHeight);

        var path = new Vector3[numIterations];
        for (var i = 0; i < numIterations; i++)
        {
            var distance = range * (i + 1) / numIterations;
            var height = TrajectoryHeightAtHorDistance(speed, gravity.Length(), angle, distance, initHeight) - initHeight;
            path[i] = startPoint + forward * distance + up * height;
        }
        return path;
    }

    /// <summary>Flies the target along an arc in 2 ÷ speed seconds of game time.</summary>
    public static IEnumerator<Wait> IEParabolicFlight(Transform target, Vector3 startPos, Vector3 endPos, float arcHeight, float speed)
    {
        for (var progress = 0f; progress < 1;)
        {
            progress = Math.Min(progress + Time.Delta * speed * 0.5f, 1);
            var middle = progress - 0.5f;
            var place = Vector3.Lerp(startPos, endPos, progress) + Vector3.UnitY * (arcHeight * (1 - 4 * middle * middle));
            target.LookAt(place);
            target.Position = place;
            yield return Wait.Frame;
            if (!target.Exists())
                yield break;
        }
    }

    private static float Discriminant(Vector2 point, float speed, float gravity)
    {
        var square = speed * speed;
        return square * square - gravity * (gravity * point.X * point.X + 2 * point.Y * square);
    }

    private static float FallSpeed(float rise, float gravity, float height) => MathF.Sqrt(rise * rise + 2 * gravity * height);

    private static bool IsHeightValid(float initHeight)
    {
        if (initHeight >= 0)
            return true;
        Log.Error("initHeight needs to be greater than 0");
        return false;
    }
}
