namespace Engine.Input;

internal enum InputAct
{
    Press, Release, Repeat, MoveMouse, PlaceMouse, FindMouse, Wheel, Touch, MoveFinger, Lift, Cancel, Lean, Type, Compose, TurnAway, TurnBack, PlugIn, Unplug,
}

/// <summary>One act of a device, waiting for the frame that shows it to the game.</summary>
internal readonly record struct InputEvent(InputSource Source, InputAct Act)
{
    public Key Key { get; init; }

    public PadAxis Axis { get; init; }

    public long Finger { get; init; }

    public Vector2 At { get; init; }

    public Vector2 By { get; init; }

    public string Text { get; init; } = "";

    /// <summary>A release that the player didn't make.</summary>
    public bool IsLost { get; init; }

    public bool IsOfMouse => Act is InputAct.MoveMouse or InputAct.PlaceMouse or InputAct.FindMouse || Key is >= Key.MouseLeft and <= Key.MouseForward;
}
