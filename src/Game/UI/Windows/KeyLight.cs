namespace Korvath;

/// <summary>The sign of a key in a window is faint until a press counts: at first that may still mean what was there before.</summary>
public class KeyLight : Component
{
    private const float Faint = 0.25f;

    [OnSameElement] public KeyHint hint;
    [OnSameElement] public AlphaGroup group;

    private Button? _button;
    private OwnKey? _own;
    private WindowKeys? _window;

    /// <summary>A press counts.</summary>
    public bool IsLit => group.Alpha == 1;

    protected override void OnStarted()
    {
        _button = GetComponentAbove<Button>(withHidden: true);
        _own = _button?.GetComponent<OwnKey>();
        _window = GetComponentAbove<WindowKeys>(withHidden: true);
        Enabled = _own is not null || _window is not null;
    }

    protected override void OnUpdate() => group.Alpha = IsHeard || TutorialWindow.IsPointingAt(Transform) ? 1 : Faint;

    private bool IsHeard => _button?.IsUsable != false && (_own?.IsAwake ?? _window!.Heeds(hint.control));
}
