using Engine.Content;

namespace Engine.Input;

/// <summary>The authored list of axes that code asks for by name.</summary>
public sealed class AxisSet : DataAsset
{
    public List<AxisBinding> axis = [];
}

public enum MouseWay
{
    None, X, Y,
}

/// <summary>What one axis is made of. Keys and gamepad together stay between −1 and 1.</summary>
[Record]
public sealed class AxisBinding
{
    /// <summary>Below this a stick counts as released: worn ones stop beside their middle.</summary>
    internal const float Rest = 0.24f;

    /// <summary>From here on a stick counts as at its rim: worn ones come no further.</summary>
    private const float Rim = 0.92f;

    public string name = "";
    public Key[] positive = [];
    public Key[] negative = [];
    public PadAxis pad;
    public MouseWay mouse;
    /// <summary>Value of one pixel of mouse movement.</summary>
    public float pixel = 0.05f;

    internal float Read()
    {
        var value = ReadPad() + (IsAnyHeld(positive) ? 1 : 0) - (IsAnyHeld(negative) ? 1 : 0);
        return Math.Clamp(value, -1, 1) + pixel * (mouse switch
        {
            MouseWay.X => Mouse.Movement.X,
            MouseWay.Y => Mouse.Movement.Y,
            _ => 0,
        });
    }

    private float ReadPad()
    {
        if (pad == PadAxis.None)
            return 0;
        var lean = Gamepads.Axis(pad);
        var whole = new Vector2(lean, Gamepads.Axis(Partner)).Length();
        return whole <= Rest ? 0 : lean / whole * Math.Min(1, (whole - Rest) / (Rim - Rest));
    }

    /// <summary>The other axis of the same stick. Both are released together, or a slanted push would be pulled into a straight one.</summary>
    private PadAxis Partner => pad switch
    {
        PadAxis.LeftStickX => PadAxis.LeftStickY,
        PadAxis.LeftStickY => PadAxis.LeftStickX,
        PadAxis.RightStickX => PadAxis.RightStickY,
        PadAxis.RightStickY => PadAxis.RightStickX,
        _ => PadAxis.None,
    };

    private static bool IsAnyHeld(Key[] keys)
    {
        foreach (var key in keys)
            if (Keys.IsHeld(key))
                return true;
        return false;
    }
}
