using Engine.Input;

namespace Korvath;

/// <summary>The cursor of a gamepad: the left stick moves it, the cross leads it from button to button, A clicks. It comes when either is used while nobody steers the character,
/// and by itself where a hint can't do without it, but not over a window or a hint that the gamepad's own buttons answer: there A would do two things.</summary>
public class PadCursor : Component
{
    /// <summary>Seconds until a window that opens can be pressed.</summary>
    private const float TimeToSettle = 0.3f;

    /// <summary>What a frame lasts longer doesn't count for that: windows are built in it, and their buttons come to their places after it.</summary>
    private const float LongestFrame = 0.1f;

    private const float TimeToRepeat = 0.4f;
    private const float RepeatTime = 0.1f;

    private static readonly (Key Key, Vector2 Way)[] Cross =
        [(Key.PadUp, Vector2.UnitY), (Key.PadDown, -Vector2.UnitY), (Key.PadLeft, -Vector2.UnitX), (Key.PadRight, Vector2.UnitX)];

    public float speed = 1300;

    /// <summary>Its tip is its upper left corner.</summary>
    public RectTransform cursor;

    private readonly Pointer _pointer = Pointer.Create();
    private Vector2 _place;

    /// <summary>The stick is still held from walking into the place whose window has opened, or from choosing among cards, or has only
    /// told that he takes the gamepad now, whose answers he hasn't read yet: it says nothing about a cursor.</summary>
    private bool _isHeldOver;

    private PadRole _role;
    private AbstractDialog? _window;
    private WindowKeys? _page;
    private RectTransform? _hint;

    /// <summary>Where it was in windows that others lie over: there it returns to its place.</summary>
    private readonly List<(AbstractDialog Window, Vector2 Place)> _covered = [];

    private double _settled;
    private bool _isOnControl;
    private Control? _under;

    /// <summary>It moves away under the press, and takes the cursor along.</summary>
    private Control? _carrier;

    /// <summary>Among cards it stays with the one in the middle, whichever that is.</summary>
    private bool _isOnCard;

    private Key _crossKey;
    private double _nextStep;

    public static bool IsShown => SceneInstance<PadCursor>.Get().OrNone()?.cursor.GameObject.ActiveSelf == true;

    /// <summary>What A presses while it shows.</summary>
    public static Control? Under => IsShown ? SceneInstance<PadCursor>.Get()!._under.OrNone() : null;

    /// <summary>Those of a window whose buttons need it.</summary>
    private static ScrollRectSnap? Cards => WindowKeys.Listening is { needsCursor: true } keys ? keys.cards.OrNone() : null;

    private static Vector2 Middle => new Vector2(Screen.Width, Screen.Height) / 2;

    /// <summary>A hint keeps it on a button, and lets him choose the card for that.</summary>
    private bool IsBesideCards => Cards is { } cards && !_hint.Exists() && !cards.Rect.Contains(_place);

    /// <summary>While it shows, A clicks, the cross leads it along the buttons beside cards, and the character hears no key.
    /// In the main menu A keeps its own meaning as long as there is nothing under the cursor.</summary>
    public static bool Takes(ControlBindings.Binding? control)
    {
        if (!IsShown)
            return false;
        var (all, cursor) = (ControlBindings.Current, SceneInstance<PadCursor>.Get()!);
        return control == all.confirm ? cursor._isOnControl : control == all.previousCard || control == all.nextCard ? cursor.IsBesideCards : CharacterKeys.AreHeard;
    }

    /// <summary>Another page lies open: there A means its answer again, until the stick is moved. Where it is always needed, it begins anew, on the cards.</summary>
    public static void PutAway()
    {
        if (SceneInstance<PadCursor>.Get().OrNone() is not { } cursor)
            return;
        cursor.Hide();
        cursor._isOnCard = Cards is not null;
    }

    /// <summary>Until he leads it on: who opens a drawer closes it by the same press.</summary>
    public static void StayOn(Control moving)
    {
        if (IsShown)
            SceneInstance<PadCursor>.Get()!._carrier = moving;
    }

    protected override void OnUpdate()
    {
        var lean = new Vector2(Axes.Value("Horizontal"), Axes.Value("Vertical"));
        var wasInMenu = _role == PadRole.Menu;
        _role = FindRole();
        // What it was called for is gone, and the menu has its own buttons; or he puts it away.
        var hasDone = _role == PadRole.Menu && (!wasInMenu || Keys.WasPressed(Key.PadB));
        var isOtherDevice = InputSystem.LastUsed != DeviceKind.Gamepad;
        _isHeldOver = _role == PadRole.Character || hasDone || isOtherDevice && WindowKeys.Listening?.ConfirmInView is not null || _isHeldOver && lean != Vector2.Zero;
        if (_role is PadRole.Character or PadRole.Answers || hasDone || isOtherDevice)
        {
            Hide();
            return;
        }
        if (_isHeldOver)
            lean = Vector2.Zero;
        var step = ReadCross();
        var isCalled = _role == PadRole.Cursor || lean != Vector2.Zero || step != Vector2.Zero && _role == PadRole.Window;
        if (!cursor.GameObject.ActiveSelf && !isCalled)
            return;
        var isKnown = cursor.GameObject.ActiveSelf || TutorialWindow.Role is not null; // the press that brings it can't mean what it comes to
        _settled += Math.Max(0, Time.RealDelta - LongestFrame);
        Enter(UIManager.Topmost);
        Turn(WindowKeys.Listening, TutorialWindow.CursorTarget);
        if (Time.RealNow < _settled)
            Begin(hasTime: lean == Vector2.Zero);
        else if (step != Vector2.Zero && !_pointer.IsDown)
            Go(step);
        if (!cursor.GameObject.ActiveSelf)
        {
            WindowKeys.Listening?.MoveLists(step.Y);
            return;
        }
        if (lean != Vector2.Zero || step != Vector2.Zero)
            _carrier = null;
        _isOnCard &= lean == Vector2.Zero;
        if (_isOnCard)
            _place = WindowKeys.Listening?.cursorStart.OrNone() is { GameObject.IsActive: true } start ? CursorSteps.PlaceOn(start) : Middle;
        if (_carrier.Exists())
            _place = CursorSteps.PlaceOn(_carrier);
        // Small leans move it slowly enough to hit a switch.
        Move(lean * lean.Length() * speed * Screen.Height / 1080 * Time.RealDelta);
        _under = _pointer.Hover(_place);
        _isOnControl = _under is { IsUsable: true } || _role != PadRole.Menu;
        if (isKnown && Keys.WasPressed(Key.PadA) && WindowKeys.Listening is not { IsNew: true })
            _pointer.Press(_place);
        else if (_pointer.IsDown && !Keys.IsHeld(Key.PadA))
            _pointer.Release();
    }

    protected override void OnDisabled() => Hide();

    private static PadRole FindRole()
    {
        if (Mouse.IsCaptured || LoadingBarView.Instance.OrNone()?.IsCovering == true)
            return PadRole.Character;
        if (TutorialWindow.Role is { } role)
            return role;
        if (DeviceControls.Instance.OrNone()?.IsCursorFreed == true)
            return PadRole.Cursor;
        if (UIManager.Topmost is not null)
            return WindowKeys.Listening?.Role ?? PadRole.Window;
        // Who lies on the ground, or reads how to aim, has nothing to point at.
        return PlayerHealthController.Instance.Exists() && !CheatHUDWindow.IsActive ? PadRole.Character : PadRole.Menu;
    }

    private void Enter(AbstractDialog? window)
    {
        var wasHere = window == _window && (window is not null || cursor.GameObject.ActiveSelf);
        cursor.GameObject.SetActive(true);
        if (wasHere)
            return;
        _carrier = null;
        _isOnCard = false;
        if (_window.Exists())
            _covered.Add((_window, _place));
        _covered.RemoveAll(static entry => !entry.Window.Exists());
        _window = window;
        var known = _covered.FindIndex(entry => entry.Window == window);
        if (known >= 0)
        {
            if (!_hint.Exists()) // a lesson that lay over the window has led him on to another of its buttons
                _place = _covered[known].Place;
            _covered.RemoveAt(known);
            return;
        }
        // Who has called it by its button did so for what tells to: there A presses at once.
        _place = window is null && KeyHint.FindCaller() is { } button ? CursorSteps.PlaceOn(button) : Middle;
        _settled = window is null ? 0 : Time.RealNow + TimeToSettle;
    }

    /// <summary>Another page of the window has answers of its own: the cursor goes there if what it stood on went with the old one.
    /// And what a hint points at is often all that can be pressed.</summary>
    private void Turn(WindowKeys? page, RectTransform? hint)
    {
        if (hint != _hint && hint.Exists() || page != _page && page is not null && _pointer.Hover(_place) is not { IsUsable: true })
            _settled = Time.RealNow + TimeToSettle;
        (_page, _hint) = (page, hint);
    }

    /// <summary>On a button, not between them: on the one that A has meant so far, if there is one. On the way out alone it would only hide which button leads there.</summary>
    private void Begin(bool hasTime)
    {
        if (Cards is not null && !_hint.Exists()) // a button on which it stands may only be grey for a moment
        {
            (_isOnCard, _settled) = (!IsBesideCards, 0);
            return;
        }
        _isOnCard = false;
        var start = _hint.OrNone() ?? (WindowKeys.Listening?.cursorStart.OrNone() ?? WindowKeys.Listening?.ConfirmInView)?.Rect;
        var from = start is null ? _place : CursorSteps.PlaceOn(start);
        var button = CursorSteps.Nearest(from);
        if (button.Exists() && hasTime && _role != PadRole.Cursor && WindowKeys.Listening?.declineButton == button && CursorSteps.Nearest(from, besides: button) is null)
        {
            Hide();
            _window = null; // the next press of the cross finds it the same
        }
        if (button.Exists())
            (_place, hasTime) = (CursorSteps.PlaceOn(button), false);
        if (_hint.Exists())
            _carrier = button; // another card may have more buttons, or fewer
        if (!hasTime)
            _settled = 0;
    }

    /// <summary>Where no button follows, there may still be lines to read. From the buttons above or below cards the way leads to those first.</summary>
    private void Go(Vector2 step)
    {
        var next = CursorSteps.Next(_isOnCard ? Middle : _place, step, isHeld: !Keys.WasPressed(_crossKey));
        if (next == _place)
            WindowKeys.Listening?.MoveLists(step.Y);
        var passesCards = IsBesideCards && (Cards!.Rect.Contains(next) || next.Y > Middle.Y != _place.Y > Middle.Y);
        _isOnCard = passesCards && step.X == 0;
        if (!passesCards)
            _place = next;
    }

    /// <summary>One up, down, left or right for each press, and again and again while it is held. Where the cross turns cards, it does nothing else,
    /// but that up and down lead to the buttons around them.</summary>
    private Vector2 ReadCross()
    {
        foreach (var (key, way) in Cross)
        {
            if (Cards is not null && (_hint.Exists() || way.X != 0 && !IsBesideCards))
                continue;
            var wasPressed = Keys.WasPressed(key);
            if (!wasPressed && !(key == _crossKey && Keys.IsHeld(key) && Time.RealNow >= _nextStep))
                continue;
            (_crossKey, _nextStep) = (key, Time.RealNow + (wasPressed ? TimeToRepeat : RepeatTime));
            return way;
        }
        return Vector2.Zero;
    }

    private void Hide()
    {
        if (!cursor.GameObject.ActiveSelf)
            return;
        _carrier = null;
        _pointer.Cancel();
        cursor.GameObject.SetActive(false);
    }

    private void Move(Vector2 way)
    {
        var seen = Screen.Height / 30f; // of what hangs from its tip: at the lower and the right edge it would be out of the picture
        _place = Vector2.Clamp(_place + way, new Vector2(0, seen), new Vector2(Screen.Width - seen, Screen.Height));
        cursor.Position = new Vector3(_place, 0);
        if (_pointer.IsDown)
            _pointer.Move(_place);
    }
}
