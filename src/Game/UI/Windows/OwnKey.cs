namespace Korvath;

/// <summary>A key of its own for the button beside it, which is written on it. It is heard while the button's window is in front.</summary>
public class OwnKey : Component
{
    /// <summary>The control's name in <see cref="ControlBindings"/>.</summary>
    public string control = "";

    [OnSameElement] public Button button;

    private AbstractDialog? _window;
    private ControlBindings.Binding? _binding;

    protected override void OnCreated()
    {
        _window = GetComponentAbove<AbstractDialog>(withHidden: true);
        _binding = ControlBindings.Find(control);
        WindowKeys.ShowKey(button, control);
    }

    protected override void OnUpdate()
    {
        if (_binding?.WasPressed == true && UIManager.Topmost == _window)
            button.Click();
    }
}
