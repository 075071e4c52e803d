namespace Korvath;

/// <summary>A control button that a finger holds.</summary>
public partial class FP_Button : Component
{
    public BindableEvent onClick = new();

    /// <summary>Raised when the button wants its sound.</summary>
    public BindableEvent onSoundPlay = new();

    [RunTime] public bool isPressed;

    public void Show() { }

    public void Hide() { }
}
