using Engine.Input;

namespace Korvath;

/// <summary>Writes on a button which key or gamepad button presses it; nothing after a touch.</summary>
public class KeyHint : Component
{
    /// <summary>The control's name in <see cref="ControlBindings"/>; a list's entry has its number behind it, as in "quickSlot 3".</summary>
    public string control = "";

    private Text _text;
    private Image? _plate;
    private ControlBindings.Binding? _binding;
    private DeviceKind? _shown;

    protected override void OnStarted()
    {
        _text = GetComponentBelow<Text>(withHidden: true)!;
        _plate = GetComponent<Image>();
        _binding = ControlBindings.Find(control);
        Show();
    }

    protected override void OnUpdate()
    {
        if (InputSystem.LastUsed != _shown)
            Show();
    }

    private void Show()
    {
        _shown = InputSystem.LastUsed;
        _text.Content = _binding?.Label(InputSystem.LastUsed) ?? "";
        if (_plate is not null)
            _plate.Enabled = _text.Content.Length > 0;
    }
}
