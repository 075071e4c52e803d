using System.Reflection;
using Engine.Input;

namespace Korvath;

/// <summary>Writes on a button of the HUD which key or gamepad button presses it; nothing after a touch.</summary>
public class KeyHint : Component
{
    /// <summary>The control's name in <see cref="ControlBindings"/>.</summary>
    public string control = "";

    private Text _text;
    private ControlBindings.Binding? _binding;
    private DeviceKind? _shown;

    protected override void OnStarted()
    {
        _text = GetComponent<Text>()!;
        var bindings = DeviceControls.Instance.OrNone()?.bindings;
        _binding = typeof(ControlBindings).GetField(control, BindingFlags.Public | BindingFlags.Instance)?.GetValue(bindings) as ControlBindings.Binding;
    }

    protected override void OnUpdate()
    {
        if (InputSystem.LastUsed == _shown)
            return;
        _shown = InputSystem.LastUsed;
        _text.Content = _binding?.Label(InputSystem.LastUsed) ?? "";
    }
}
