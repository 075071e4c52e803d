namespace Engine.Input;

/// <summary>The mouse; its buttons are <see cref="Keys"/>. Places are in pixels of the window, counted from the lower left.</summary>
public static class Mouse
{
    private static WheelNotches _notches = new();
    private static bool _isCaptured;

    public static Vector2 Position { get; private set; }

    /// <summary>The way of this frame, right and up positive: of a free pointer in pixels, of a captured mouse as far as the hand went, whatever the screen's scale.</summary>
    public static Vector2 Movement { get; private set; }

    /// <summary>Steps of the wheel in this frame, away from the player positive.</summary>
    public static float Wheel { get; private set; }

    /// <summary>The wheel's notches that began in this frame, for what moves on by one thing with each.</summary>
    public static int Notches { get; private set; }

    /// <summary>Hides the pointer and gives its movements to the game alone.</summary>
    public static bool IsCaptured
    {
        get => _isCaptured;
        set
        {
            if (_isCaptured == value)
                return;
            _isCaptured = value;
            Movement = default; // what the free pointer moved in this frame must not turn the view
            CaptureChanged?.Invoke(value);
        }
    }

    internal static Action<bool>? CaptureChanged { get; set; }

    internal static void Reset()
    {
        CaptureChanged = null;
        _isCaptured = false;
        Position = default;
        _notches = new WheelNotches();
        BeginFrame();
    }

    internal static void BeginFrame()
    {
        Movement = default;
        Wheel = Notches = 0;
    }

    internal static void Move(Vector2 by, Vector2 to)
    {
        Movement += by;
        if (!_isCaptured)
            Position = to;
    }

    internal static void Turn(float steps)
    {
        Wheel += steps;
        Notches += _notches.Add(steps);
    }
}
