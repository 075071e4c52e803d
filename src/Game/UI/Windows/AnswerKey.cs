namespace Korvath;

/// <summary>Presses a button of a window by a key of its own, which it writes on it. It listens as long as no other window lies over its own.</summary>
public class AnswerKey : Component
{
    /// <summary>The control's name in <see cref="ControlBindings"/>; a list's entry has its number behind it, as in "quickSlot 3".</summary>
    public string control = "";

    private AbstractDialog? _window;
    private ControlBindings.Binding? _binding;

    protected override void OnCreated()
    {
        _window = GetComponentAbove<AbstractDialog>(withHidden: true);
        _binding = ControlBindings.Find(control);
        WindowKeys.ShowKey(GetComponent<Button>(), control);
    }

    protected override void OnUpdate()
    {
        if (UIManager.Topmost == _window && _binding is { WasPressed: true })
            GetComponent<Button>()?.Click();
    }
}
