namespace Korvath;

/// <summary>How far shots of a weapon go astray, and how it lags behind the eye.</summary>
public sealed class Scatter(WeaponItemData weapon)
{
    private const float AimedBonus = 0.1f;
    private const float DeviationPeriod = 1;
    private const float SwaySpeed = 6.5f;
    private const float SwayDivisor = 10;
    private const float ShortestFrame = 0.001f;

    private Vector3 _deviation;
    private Vector3 _wantedDeviation;
    private Pace _deviations;

    /// <summary>1 is perfect; holding the trigger wears it down.</summary>
    public float GetAccuracy(bool isAiming, float holdTime)
    {
        var least = weapon.accuracyMin + (isAiming ? AimedBonus : 0);
        var accuracy = Math.Max(least, (isAiming ? weapon.accuracyAimed : weapon.accuracyNorm) - holdTime / 10);
        var perks = GameplayManager.Abilities;
        return perks.Contains<AccuracyIncreaseBonus>()
            ? Math.Clamp(accuracy + accuracy / 100 * perks.GetParameter<AccuracyIncreaseBonus>(), 0, 1)
            : accuracy;
    }

    /// <summary>The way that a shot with this accuracy takes.</summary>
    public Ray Apply(Ray ray, float accuracy)
    {
        var most = (1 - Math.Clamp(accuracy, 0, 1)) * weapon.maxAngle;
        var angles = new Vector3(Chance.Range(-most, most), Chance.Range(-most, most), Chance.Range(-most, most));
        return ray with { Direction = Vector3.Normalize(RotateByAngles(ray.Direction, angles) + _deviation) };
    }

    /// <summary>Hands that shake so much go now here, now there. Asked in each frame.</summary>
    public void Shake(float inaccuracy)
    {
        if (_deviations.IsDue(DeviationPeriod))
            _wantedDeviation = new Vector3(Chance.Range(-inaccuracy, inaccuracy), Chance.Range(-inaccuracy, inaccuracy), Chance.Range(-inaccuracy, inaccuracy));
        _deviation = Vector3.Lerp(_deviation, _wantedDeviation, Time.Share(2));
    }

    /// <summary>How the hands are turned in the next frame. They lag behind the eye, the more the faster it turns, at any frame rate alike.</summary>
    public static Quaternion Sway(Quaternion hands, Vector2 look)
    {
        var lag = look * (Time.UsualFrame / Math.Max(Time.Delta, ShortestFrame)) / SwayDivisor;
        return Quaternion.Slerp(hands, Turn.FromAngles(-lag.Y, lag.X, 0), Time.Share(SwaySpeed));
    }

    /// <summary>Turns a direction about three axes, each at right angles to it and to one axis of the world.</summary>
    public static Vector3 RotateByAngles(Vector3 direction, Vector3 angles)
    {
        var turn = About(direction, -Vector3.UnitY, angles.X) * About(direction, Vector3.UnitX, angles.Y) * About(direction, Vector3.UnitZ, angles.Z);
        return Vector3.Transform(direction, turn);
    }

    /// <summary>No turn where the direction lies on the axis.</summary>
    private static Quaternion About(Vector3 direction, Vector3 axis, float degrees)
    {
        var about = Vector3.Cross(direction, axis);
        return about.LengthSquared() < 1e-8f ? Quaternion.Identity : Turn.About(Vector3.Normalize(about), degrees);
    }
}
