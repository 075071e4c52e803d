namespace Korvath;

/// <summary>Shakes the place of the player's eye. There is one shake for the whole game.</summary>
public class CameraShake : Component
{
    /// <summary>Seconds in each place: shorter frames don't shake him faster.</summary>
    private const float Jolt = 0.016f;

    private static Transform? tr;
    private static Vector3 originalPos;
    private static float elapsed;
    private static float i_Duration;
    private static float i_Power;
    private static float percentComplete = 1;
    private static ShakeMode i_Mode;
    private static Vector3 _jolt;
    private static Pace _jolts;

    public enum ShakeMode
    {
        OnlyX = 0,
        OnlyY = 1,
        OnlyZ = 2,
        XY = 3,
        XZ = 4,
        XYZ = 5,
    }

    /// <summary>Begins anew around the same place if a shake is under way.</summary>
    public static void Shake(float duration, float power, ShakeMode mode = ShakeMode.XYZ)
    {
        if (!tr.Exists())
            return;
        if (percentComplete == 1)
            originalPos = tr.LocalPosition;
        (elapsed, i_Duration, i_Power, i_Mode) = (0, duration, power, mode);
    }

    protected override void OnStarted()
    {
        percentComplete = 1;
        elapsed = i_Duration = 0;
        tr = Transform;
    }

    protected override void OnUpdate()
    {
        if (elapsed >= i_Duration || !ReferenceEquals(tr, Transform))
            return;
        elapsed += Time.Delta;
        percentComplete = Math.Clamp(elapsed / i_Duration, 0, 1);
        if (_jolts.IsDue(Jolt))
            _jolt = Chance.InBall();
        var offset = _jolt * i_Power * (1 - percentComplete);
        tr.LocalPosition = originalPos + offset * Axes(i_Mode);
    }

    private static Vector3 Axes(ShakeMode mode) => mode switch
    {
        ShakeMode.OnlyX => new Vector3(1, 0, 0),
        ShakeMode.OnlyY => new Vector3(0, 1, 0),
        ShakeMode.OnlyZ => new Vector3(0, 0, 1),
        ShakeMode.XY => new Vector3(1, 1, 0),
        ShakeMode.XZ => new Vector3(1, 0, 1),
        _ => Vector3.One,
    };
}
