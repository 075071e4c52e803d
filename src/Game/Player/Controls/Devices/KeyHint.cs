using Engine.Input;

namespace Korvath;

/// <summary>Writes on a button which key or gamepad button presses it; nothing after a touch.</summary>
public class KeyHint : Component
{
    private const float MeantSize = 1.6f;
    private const float LookPace = 0.2f;

    /// <summary>The control's name in <see cref="ControlBindings"/>; a list's entry has its number behind it, as in "quickSlot 3".</summary>
    public string control = "";

    /// <summary>The control that calls a cursor on a device without a button for the first one: a gamepad has none for all.</summary>
    public string otherwise = "";

    /// <summary>Which of its keys, counted from 0: who has a touchpad fires and aims by a second one.</summary>
    public int place;

    /// <summary>A tap isn't enough.</summary>
    public bool isHeld;

    /// <summary>The key only frees the pointer: the click that it takes then stands beside it.</summary>
    public bool isClicked;

    /// <summary>Nothing while a window is open: the key answers that, or frees a pointer which the window brings along.</summary>
    public bool yieldsToWindows;

    /// <summary>The button that one came for is the way out, too: while a cursor takes the key for its clicks, the one that leaves still presses it.</summary>
    [RunTime] public bool isWayOut;

    private static readonly List<KeyHint> Callers = [];

    private Text _text;
    private Button? _button;
    private Image? _plate;
    private ControlBindings.Binding? _binding;
    private ControlBindings.Binding? _otherBinding;
    private int _shown = -1;
    private bool _isHidden;
    private bool _isTaken;
    private bool _isPassedOver;
    private Pace _looks;
    private bool _isMeant;
    private Vector4 _colour;

    /// <summary>Of the buttons that tell to call a cursor for them the one furthest left, however often they have come and gone.</summary>
    public static Button? FindCaller()
    {
        Button? first = null;
        foreach (var hint in Callers)
            if (hint.CallsCursor && hint._button.Exists() && !(first?.Transform.Position.X <= hint._button.Transform.Position.X) && Pointer.Reaches(hint._button.Rect))
                first = hint._button;
        return first;
    }

    protected override void OnEnabled()
    {
        if (isClicked || otherwise.Length > 0)
            Callers.Add(this);
    }

    protected override void OnDisabled() => Callers.Remove(this);

    protected override void OnStarted()
    {
        _text = GetComponentBelow<Text>(withHidden: true)!;
        _button = GetComponentAbove<Button>();
        _plate = GetComponent<Image>();
        _binding = ControlBindings.Find(control);
        _otherBinding = ControlBindings.Find(otherwise);
        Localization.Instance.OnLanguageChanged.Add(Show);
        Show();
    }

    protected override void OnDestroyed() => Localization.Instance.OnLanguageChanged.Remove(Show);

    protected override void OnUpdate()
    {
        if (_looks.IsDue(LookPace))
            _isPassedOver = IsPassedOver;
        if (Keys.LabelsVersion != _shown || _isHidden != IsIdle || _isTaken != IsTaken)
            Show();
        if (_plate is null && TutorialWindow.IsPointingAt(Transform) != _isMeant)
            Stress(!_isMeant);
    }

    /// <summary>A bare letter is easily overlooked, and while a hint points at its button it is all that the player can press. With "hold" before it, it is wide enough.</summary>
    private void Stress(bool isMeant)
    {
        _isMeant = isMeant;
        if (isMeant)
            _colour = _text.Colour;
        _text.Colour = isMeant ? Vector4.One : _colour;
        _text.Transform.LocalScale = new Vector3(isMeant && !isHeld ? MeantSize : 1);
    }

    /// <summary>Its button needs a cursor on the device that is used.</summary>
    private bool CallsCursor =>
        isClicked || otherwise.Length > 0 && _button.Exists() && _binding?.Label(InputSystem.LastUsed, place) is not { Length: > 0 };

    /// <summary>A gamepad clicks with the button that confirms while it has a cursor. What needs the cursor needs no more than that then.</summary>
    private bool IsTaken => CallsCursor ? PadCursor.IsShown : control == nameof(ControlBindings.confirm) && PadCursor.TakesConfirm;

    /// <summary>A gamepad's cursor comes to another button that needs it, too, and would press that one.</summary>
    private bool IsPassedOver => CallsCursor && _button.Exists() && InputSystem.LastUsed == DeviceKind.Gamepad && UIManager.Topmost is null && FindCaller() != _button;

    /// <summary>The cross leads the cursor along the buttons below the cards.</summary>
    private bool LeavesCards => control is nameof(ControlBindings.previousCard) or nameof(ControlBindings.nextCard) && PadCursor.IsBesideCards;

    /// <summary>The key does nothing now.</summary>
    private bool IsIdle => LeavesCards || _isPassedOver && !PadCursor.IsShown || yieldsToWindows && AbstractDialog.IsAnyHoldingPlayer || IsTaken && !isWayOut && !CallsCursor
        || !CallsCursor && PadCursor.IsShown && DeviceControls.Instance.OrNone()?.IsCursorFreed == true || TutorialWindow.HoldsBack(Transform);

    /// <summary>The mouse is a picture; the names of two buttons side by side would read like one.</summary>
    private static string Click =>
        InputSystem.LastUsed == DeviceKind.Gamepad ? $"→ {ControlBindings.Current.confirm.Label(DeviceKind.Gamepad)}" : Keys.Label(Key.MouseLeft);

    private void Show()
    {
        _shown = Keys.LabelsVersion;
        (_isHidden, _isTaken) = (IsIdle, IsTaken);
        var binding = !_isTaken ? _binding : CallsCursor ? ControlBindings.Current.confirm : ControlBindings.Current.decline;
        var key = _isHidden ? "" : binding?.Label(InputSystem.LastUsed, place) ?? "";
        var needsClick = isClicked && !_isTaken;
        if (key.Length == 0 && !_isHidden)
            (key, needsClick) = (_otherBinding?.Label(InputSystem.LastUsed) ?? "", true);
        if (needsClick && key.Length > 0)
            key += $" {Click}";
        _text.Content = isHeld && key.Length > 0 ? Localization.Fill(MultiLanguages.HOLD_KEY, key) : key;
        if (_plate is not null)
            _plate.Enabled = _text.Content.Length > 0;
    }
}
