namespace Korvath;

/// <summary>When the sights are up: while the player holds the key for them, or from one press of the button on the screen to the next.
/// Running, loading and a change of weapons lower them. When that is over, a key that is still held raises them again; what the button had raised comes back after loading alone.</summary>
internal sealed class Sights(PlayerInputController input)
{
    /// <summary>A key that went down before this frame doesn't count: the sights were lowered since.</summary>
    private int _keyCountsSince = int.MinValue;

    /// <summary>It was the button that had raised what was lowered last.</summary>
    private bool _wasButtonOn;

    public bool AreUp => IsKeyHeld(_keyCountsSince) || Button.toggle;

    private FP_Button Button => input.touchScreenInputs.zoomButton;

    /// <summary>And has been since that frame. Where the button doesn't show, there is nothing to aim with.</summary>
    public bool IsKeyHeld(int since) => CharacterKeys.IsAnyHeld(input.keyboardInputs.ZoomKey, since) && Button.IsUsable;

    public void Lower()
    {
        if (AreUp)
            _wasButtonOn = Button.toggle;
        Button.toggle = false;
        _keyCountsSince = Time.Frame + 1;
    }

    /// <summary>After loading.</summary>
    public void Raise()
    {
        Button.toggle = _wasButtonOn;
        RaiseHeld();
    }

    /// <summary>After a run or a change of weapons, and for who holds the key when he gets the controls back.</summary>
    public void RaiseHeld() => _keyCountsSince = int.MinValue;
}
