namespace Korvath;

/// <summary>The sign of a key in a window is faint until a press counts: at first that may still mean what was there before.</summary>
public class KeyLight : Component
{
    private const float Faint = 0.25f;

    [OnSameElement] public KeyHint hint;
    [OnSameElement] public AlphaGroup group;

    private Button? _button;
    private OwnKey? _own;
    private WindowKeys? _page;
    private AbstractDialog? _window;

    /// <summary>A press counts.</summary>
    public bool IsLit => group.Alpha == 1;

    protected override void OnStarted()
    {
        _button = GetComponentAbove<Button>(withHidden: true);
        _own = _button?.GetComponent<OwnKey>();
        _page = GetComponentAbove<WindowKeys>(withHidden: true);
        _window = GetComponentAbove<AbstractDialog>(withHidden: true);
        Enabled = _own is not null || _window?.GetComponentBelow<WindowKeys>(withHidden: true) is not null;
    }

    protected override void OnUpdate() => group.Alpha = IsHeard || TutorialWindow.IsPointingAt(Transform) ? 1 : Faint;

    /// <summary>A button can have two keys, of which it shows one.</summary>
    private bool IsHeard => _button?.IsUsable != false && (_own?.control == hint.control ? _own.IsAwake : Page?.Heeds(hint.control) == true);

    /// <summary>The way out stands beside the pages of some windows: the one that lies open hears its key.</summary>
    private WindowKeys? Page => _page ?? (UIManager.Topmost == _window ? WindowKeys.Listening : null);
}
