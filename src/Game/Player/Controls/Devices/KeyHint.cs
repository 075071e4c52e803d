using Engine.Input;

namespace Korvath;

/// <summary>Writes on a button which key or gamepad button presses it; nothing after a touch.</summary>
public class KeyHint : Component
{
    private const float MeantSize = 1.6f;
    private const float LookPace = 0.2f;

    /// <summary>The control's name in <see cref="ControlBindings"/>; a list's entry has its number behind it, as in "quickSlot 3". None for what only a click presses.</summary>
    public string control = "";

    /// <summary>The control that calls a cursor on a device without a button for the first one: a gamepad has none for all. The click that it takes then stands beside it.</summary>
    public string otherwise = "";

    /// <summary>Which of its keys, counted from 0: who has a touchpad fires and aims by a second one.</summary>
    public int place;

    /// <summary>A tap isn't enough.</summary>
    public bool isHeld;

    /// <summary>Nothing while a window is open: the key answers that, or frees a pointer which the window brings along.</summary>
    public bool yieldsToWindows;

    private static readonly List<KeyHint> Callers = [];

    private Text _text;
    private Button? _button;
    private Image? _plate;
    private ControlBindings.Binding? _binding;
    private ControlBindings.Binding? _otherBinding;
    private ControlBindings.Binding? _told;

    /// <summary>One of the things that can be done where he stands. Its key does the first of them alone.</summary>
    private FP_Button? _offer;
    private int _shown = -1;
    private bool _isPassedOver;
    private Pace _looks;
    private bool _isMeant;
    private Vector4 _colour;

    /// <summary>Of the buttons that tell to call a cursor for them the one furthest left, however often they have come and gone.</summary>
    public static Button? FindCaller()
    {
        Button? first = null;
        foreach (var hint in Callers)
            if (hint.CallsCursor && !(first?.Transform.Position.X <= hint._button!.Transform.Position.X) && Pointer.Reaches(hint._button.Rect))
                first = hint._button;
        return first;
    }

    protected override void OnEnabled()
    {
        if (otherwise.Length > 0)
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
        _offer = _binding == ControlBindings.Current.action ? GetComponentAbove<FP_Button>() : null;
        Localization.Instance.OnLanguageChanged.Add(Show);
        Show();
    }

    protected override void OnDestroyed() => Localization.Instance.OnLanguageChanged.Remove(Show);

    protected override void OnUpdate()
    {
        if (_looks.IsDue(LookPace))
            _isPassedOver = IsPassedOver;
        if (Keys.LabelsVersion != _shown || _told != Told)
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

    /// <summary>No key of the device that is used presses it.</summary>
    private bool IsClicked => otherwise.Length > 0 && _binding?.Label(InputSystem.LastUsed, place) is not { Length: > 0 };

    private bool CallsCursor => IsClicked && _button.Exists();

    /// <summary>The key does something else that is offered here first, or a gamepad's cursor comes to another button that needs it, too, and would press that one.</summary>
    private bool IsPassedOver => _offer.Exists() ? VisibleActions.Find() is { } first && first != _offer
        : CallsCursor && InputSystem.LastUsed == DeviceKind.Gamepad && UIManager.Topmost is null && FindCaller() != _button;

    /// <summary>What presses its button now, if anything does. A gamepad clicks with the button that confirms while it has a cursor;
    /// if the answer that one came for is the way out, too, the key that leaves still presses it.</summary>
    private ControlBindings.Binding? Told
    {
        get
        {
            if (yieldsToWindows && AbstractDialog.IsAnyHoldingPlayer || TutorialWindow.HoldsBack(Transform))
                return null;
            if (CallsCursor && PadCursor.IsShown)
                return PadCursor.Under == _button ? ControlBindings.Current.confirm : null;
            if (IsClicked)
                return _isPassedOver ? null : _otherBinding;
            if (!PadCursor.Takes(_binding))
                return _isPassedOver ? null : _binding;
            return _button.Exists() && _button == WindowKeys.Listening?.declineButton ? ControlBindings.Current.decline : null;
        }
    }

    /// <summary>The mouse is a picture; the names of two buttons side by side would read like one.</summary>
    private static string Click =>
        InputSystem.LastUsed == DeviceKind.Gamepad ? $"→ {ControlBindings.Current.confirm.Label(DeviceKind.Gamepad)}" : Keys.Label(Key.MouseLeft);

    private void Show()
    {
        (_shown, _told) = (Keys.LabelsVersion, Told);
        var key = _told?.Label(InputSystem.LastUsed, place) ?? "";
        if (_told == _otherBinding && key.Length > 0)
            key += $" {Click}";
        _text.Content = isHeld && key.Length > 0 ? Localization.Fill(MultiLanguages.HOLD_KEY, key) : key;
        if (_plate is not null)
            _plate.Enabled = _text.Content.Length > 0;
    }
}
