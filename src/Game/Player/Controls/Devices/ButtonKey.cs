namespace Korvath;

/// <summary>A key that presses a button of the HUD like a finger, but clicks as soon as it is pressed: a finger does so when it leaves, a tenth of a second later.</summary>
/// <param name="isHeld">The button does its work for as long as the key is held, also if it comes after the key.</param>
internal class ButtonKey(ControlBindings.Binding binding, Func<Component?> findButton, bool isHeld = false)
{
    private readonly Pointer _pointer = Pointer.Create();

    /// <summary>Presses and lets go as the key does; while keys aren't heard, it lets go.</summary>
    public void Follow(bool isHeard)
    {
        if (_pointer.IsDown && (!isHeard || binding.WasLost))
            _pointer.Cancel();
        else if (_pointer.IsDown && !binding.IsHeld)
            _pointer.Release();
        else if (isHeard && (isHeld ? binding.IsHeld : binding.WasPressed) && findButton().OrNone() is { } button && Pointer.Reaches(button.Rect))
            _pointer.Press(button.Rect); // a hidden one lets touches through to whatever has its place now: the ultimate's is that of the way out of the hub
        if (!isHeld && _pointer.IsDown)
            _pointer.Release();
    }
}
