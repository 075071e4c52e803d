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
    internal const float Rest = 0.24f;

    public string name = "";
    public Key[] positive = [];
    public Key[] negative = [];
    public PadAxis pad;
    /// <summary>Deflections of the gamepad below this count as rest: worn sticks stop beside their middle.</summary>
    public float deadZone = Rest;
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
        return Math.Sign(lean) * Math.Max(0, Math.Abs(lean) - deadZone) / (1 - deadZone);
    }

    private static bool IsAnyHeld(Key[] keys)
    {
        foreach (var key in keys)
            if (Keys.IsHeld(key))
                return true;
        return false;
    }
}
