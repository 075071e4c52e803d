using System.Globalization;
using System.Reflection;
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
        _binding = Find(ControlBindings.Current, control.Split(' '));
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

    private static ControlBindings.Binding? Find(ControlBindings bindings, string[] name) =>
        typeof(ControlBindings).GetField(name[0], BindingFlags.Public | BindingFlags.Instance)?.GetValue(bindings) switch
        {
            ControlBindings.Binding binding => binding,
            List<ControlBindings.Binding> list when name.Length == 2 => list.ElementAtOrDefault(int.Parse(name[1], CultureInfo.InvariantCulture) - 1),
            _ => null,
        };
}
