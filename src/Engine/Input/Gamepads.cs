namespace Engine.Input;

/// <summary>The connected gamepads together; their buttons are <see cref="Keys"/>.</summary>
public static class Gamepads
{
    private static readonly Dictionary<(InputSource, PadAxis), float> Leans = [];

    /// <summary>How many are connected.</summary>
    public static int Count { get; internal set; }

    internal static Action<float, float>? Rumbles { get; set; }

    internal static Func<Key, string?>? Names { get; set; }

    /// <summary>The reading that lies farthest from rest among all gamepads.</summary>
    public static float Axis(PadAxis axis)
    {
        var farthest = 0f;
        foreach (var ((_, which), value) in Leans)
            if (which == axis && Math.Abs(value) > Math.Abs(farthest))
                farthest = value;
        return farthest;
    }

    /// <summary>Somebody holds a stick or trigger.</summary>
    internal static bool IsAnyLeaning
    {
        get
        {
            foreach (var value in Leans.Values)
                if (Math.Abs(value) > AxisBinding.Rest)
                    return true;
            return false;
        }
    }

    /// <summary>Shakes the gamepads, with a strength from 0 to 1; without one nothing happens.</summary>
    public static void Rumble(float strength, float seconds) => Rumbles?.Invoke(Math.Clamp(strength, 0, 1), seconds);

    /// <summary>As short as on the gamepad itself: buttons on the screen have little room.</summary>
    internal static string Label(Key button) => Names?.Invoke(button) ?? button switch
    {
        Key.PadLeftShoulder => "LB",
        Key.PadRightShoulder => "RB",
        Key.PadLeftTrigger => "LT",
        Key.PadRightTrigger => "RT",
        Key.PadLeftStick => "LS",
        Key.PadRightStick => "RS",
        >= Key.PadUp and <= Key.PadRight => ((char)(Keys.CrossSign + (button - Key.PadUp))).ToString(),
        _ => button.ToString().Replace("Pad", ""),
    };

    internal static void Reset()
    {
        Leans.Clear();
        Count = 0;
        Rumbles = null;
        Names = null;
    }

    internal static void Lean(InputSource source, PadAxis axis, float value) => Leans[(source, axis)] = value;
}
