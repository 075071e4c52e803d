namespace Korvath;

/// <summary>A press that may come a moment too early: it is remembered, and counts as soon as it can.</summary>
public struct EarlyPress
{
    /// <summary>Seconds for which most of them are remembered.</summary>
    private const float Memory = 0.35f;

    private double? _pressed;
    private bool _isHeld;

    /// <summary>Nobody has answered it yet, however long ago it came.</summary>
    public readonly bool IsOpen => _pressed is not null;

    public readonly bool IsDue(float seconds = Memory) => Time.Now - _pressed < seconds;

    /// <summary>Tell it in every frame whether the key is held. It answers true, and remembers, when that goes down.</summary>
    public bool Follow(bool isHeld)
    {
        var isPressed = isHeld && !_isHeld;
        _isHeld = isHeld;
        if (isPressed)
            Press();
        return isPressed;
    }

    public void Press() => _pressed = Time.Now;

    /// <summary>It has been answered, or isn't wanted any more.</summary>
    public void Forget() => _pressed = null;
}
