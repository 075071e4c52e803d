namespace Korvath;

/// <summary>A gamepad's right stick: slow and steady near the middle, fast when it is held at the rim.</summary>
internal sealed class LookStick
{
    // Pad units a second: five of them are a degree.
    private const float Pace = 600;
    private const float Haste = 575;

    /// <summary>Seconds until a held stick has its full haste.</summary>
    private const float Rise = 0.2f;

    private float _haste;
    private int _frame;

    /// <summary>How far it turns the view in this frame, however often it is asked. A target's hold slows who aims, not who turns away at the rim.</summary>
    public Vector2 Way(float hold)
    {
        var stick = new Vector2(CharacterKeys.Axis("GamepadViewHorizontal"), CharacterKeys.Axis("GamepadViewVertical"));
        var wanted = MathF.Pow(Math.Min(1, stick.Length()), 3);
        if (_frame != Time.Frame)
            _haste = Math.Min(wanted, _haste + Time.Delta / Rise);
        _frame = Time.Frame;
        return stick * ((Pace + Haste * _haste) * float.Lerp(hold, 1, _haste) * AbstractWeapon.PictureScale * Time.Delta);
    }
}
