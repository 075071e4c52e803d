namespace Korvath;

/// <summary>A key that presses a button of the HUD like a finger, for as long as it is held.</summary>
/// <param name="isQuick">It clicks as soon as it is pressed: other buttons do when it is let go, a tenth of a second later.</param>
internal class ButtonKey(ControlBindings.Binding binding, Func<Component?> findButton, bool isQuick = false)
{
    private readonly Pointer _pointer = Pointer.Create();

    /// <summary>Presses and lets go as the key does; while keys aren't heard, it lets go.</summary>
    public void Follow(bool isHeard)
    {
        if (_pointer.IsDown && (!isHeard || binding.WasLost))
            _pointer.Cancel();
        else if (_pointer.IsDown && !binding.IsHeld)
            _pointer.Release();
        else if (isHeard && binding.WasPressed && findButton().OrNone() is { } button && Pointer.Reaches(button.Rect))
            _pointer.Press(button.Rect); // a hidden one lets touches through to whatever has its place now: the ultimate's is that of the way out of the hub
        if (isQuick && _pointer.IsDown)
            _pointer.Release();
    }
}
