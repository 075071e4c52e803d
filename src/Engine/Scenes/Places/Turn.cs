namespace Engine.Scenes;

/// <summary>Rotations as the game writes them: degrees, about z, then x, then y. Positive x looks down, +90 about y takes forward to the right.</summary>
public static class Turn
{
    public const float ToRadians = MathF.PI / 180;
    public const float ToDegrees = 180 / MathF.PI;

    public static Quaternion FromAngles(Vector3 degrees) =>
        Quaternion.CreateFromYawPitchRoll(degrees.Y * ToRadians, degrees.X * ToRadians, degrees.Z * ToRadians);

    public static Quaternion FromAngles(float x, float y, float z) => FromAngles(new Vector3(x, y, z));

    public static Quaternion About(Vector3 axis, float degrees) =>
        Quaternion.CreateFromAxisAngle(Vector3.Normalize(axis), degrees * ToRadians);

    public static Vector3 ToAngles(Quaternion q)
    {
        var sinX = 2 * (q.W * q.X - q.Y * q.Z);
        float x, y, z;
        if (MathF.Abs(sinX) > 0.99999f)
        {
            x = MathF.CopySign(MathF.PI / 2, sinX);
            y = MathF.Atan2(2 * (q.W * q.Y - q.X * q.Z), 1 - 2 * (q.Y * q.Y + q.Z * q.Z));
            z = 0;
        }
        else
        {
            x = MathF.Asin(sinX);
            y = MathF.Atan2(2 * (q.W * q.Y + q.X * q.Z), 1 - 2 * (q.X * q.X + q.Y * q.Y));
            z = MathF.Atan2(2 * (q.W * q.Z + q.X * q.Y), 1 - 2 * (q.X * q.X + q.Z * q.Z));
        }
        return new Vector3(Positive(x * ToDegrees), Positive(y * ToDegrees), Positive(z * ToDegrees));
    }

    /// <summary>Looks along a direction with y up; for a direction of length 0 the present rotation stays.</summary>
    public static Quaternion Towards(Vector3 direction, Quaternion present = default)
    {
        if (direction.LengthSquared() < 1e-12f || !float.IsFinite(direction.LengthSquared()))
            return present == default ? Quaternion.Identity : present;
        direction = Vector3.Normalize(direction);
        var pitch = -MathF.Asin(Math.Clamp(direction.Y, -1, 1));
        var yaw = MathF.Atan2(direction.X, direction.Z);
        return Quaternion.CreateFromYawPitchRoll(yaw, pitch, 0);
    }

    /// <summary>The rotation whose y and z axes point along two directions that stand at right angles.</summary>
    public static Quaternion FromAxes(Vector3 up, Vector3 forward)
    {
        up = Vector3.Normalize(up);
        forward = Vector3.Normalize(forward);
        var right = Vector3.Cross(up, forward);
        return Quaternion.CreateFromRotationMatrix(new Matrix4x4(
            right.X, right.Y, right.Z, 0, up.X, up.Y, up.Z, 0, forward.X, forward.Y, forward.Z, 0, 0, 0, 0, 1));
    }

    /// <summary>The shortest way to turn one direction onto another.</summary>
    public static Quaternion FromTo(Vector3 from, Vector3 to)
    {
        var (a, b) = (Vector3.Normalize(from), Vector3.Normalize(to));
        var cosine = Vector3.Dot(a, b);
        if (cosine < -0.999999f)
            return About(Vector3.Cross(a, MathF.Abs(a.Z) < 0.9f ? Vector3.UnitZ : Vector3.UnitX), 180);
        return Quaternion.Normalize(new Quaternion(Vector3.Cross(a, b), 1 + cosine));
    }

    /// <summary>Degrees between two rotations, 0 to 180.</summary>
    public static float Between(Quaternion a, Quaternion b) =>
        2 * MathF.Acos(Math.Min(1, MathF.Abs(Quaternion.Dot(a, b)))) * ToDegrees;

    /// <summary>Degrees between two directions, 0 to 180.</summary>
    public static float Between(Vector3 a, Vector3 b)
    {
        var lengths = MathF.Sqrt(a.LengthSquared() * b.LengthSquared());
        return lengths < 1e-15f ? 0 : MathF.Acos(Math.Clamp(Vector3.Dot(a, b) / lengths, -1, 1)) * ToDegrees;
    }

    /// <summary>At most the given degrees nearer to the goal.</summary>
    public static Quaternion MoveTowards(Quaternion from, Quaternion to, float degrees)
    {
        var between = Between(from, to);
        return between <= degrees || between == 0 ? to : Quaternion.Slerp(from, to, degrees / between);
    }

    /// <summary>The shorter way round; the factor is clamped to 0–1.</summary>
    public static float LerpAngle(float from, float to, float factor) => from + Difference(from, to) * Math.Clamp(factor, 0, 1);

    /// <summary>From one angle to another by the shorter way, −180 to 180.</summary>
    public static float Difference(float from, float to)
    {
        var turn = (to - from) % 360;
        return turn > 180 ? turn - 360 : turn < -180 ? turn + 360 : turn;
    }

    private static float Positive(float degrees)
    {
        if (MathF.Abs(degrees) < 1e-5f)
            return 0;
        return degrees < 0 ? degrees + 360 : degrees;
    }
}
