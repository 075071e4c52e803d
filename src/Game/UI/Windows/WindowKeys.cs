using Engine.Input;
using Engine.Interface;

namespace Korvath;

/// <summary>Answers, tabs and cards of a window heed keys and gamepad while no other window lies over it, and its buttons tell their keys.
/// A question inside a window has a component of its own, which alone listens while it shows.</summary>
public class WindowKeys : Component
{
    private const float ScrollPace = 14; // notches of the wheel a second

    /// <summary>How far a stick leans when it pushes a card on, and how far back it must come before it pushes the next: no thumb holds it quite still.</summary>
    private const float Push = 0.5f;
    private const float Rest = 0.4f;

    /// <summary>Seconds for which a push must be held to go on to further cards, and from one of them to the next.</summary>
    private const float TimeToRepeat = 0.6f;
    private const float TimeToNextCard = 0.25f;

    /// <summary>Seconds of patience that are left for who comes back from a window that he had opened over this one, and for how long he must have seen it before.</summary>
    private const float PatienceAgain = 0.3f;

    /// <summary>Seconds after which a window that has opened shows all that there is to decide.</summary>
    private const float Unfolding = 0.1f;

    private static readonly List<WindowKeys> Shown = [];

    /// <summary>The answer that one came for. Of several the one that is in view is meant.</summary>
    [Optional] public List<Button> confirmButton = [];

    /// <summary>If none is named, the one that the window has for Esc.</summary>
    [Optional] public Button declineButton;

    /// <summary>Their keys are used on the way to a window, too: see <see cref="OwnKey.Patience"/>.</summary>
    [Optional] public AbstractCategoryButtonsManager tabs;

    /// <summary>Those of the page that the others have opened.</summary>
    [Optional] public AbstractCategoryButtonsManager innerTabs;
    [Optional] public ScrollRectSnap cards;

    /// <summary>Seconds for which the answers must have been in view before it listens: who was still fighting when they came, or has just answered
    /// a window that lay over them, hasn't decided anything.</summary>
    public float patience;

    /// <summary>Seconds without a press that go before a yes: who hurries on, as through the rewards before, hasn't read what it costs.</summary>
    public float pause;

    /// <summary>Seconds for which it must have been in view before Esc counts, also again: the press that closed a window over it is easily doubled,
    /// and here it would give up something for good.</summary>
    public float calm;

    /// <summary>There is more to press than the answers: a gamepad gets its cursor.</summary>
    public bool needsCursor;

    /// <summary>Where that begins, if not in the middle: who presses in haste must not have bought anything.</summary>
    [RunTime] public Control? cursorStart;

    private AbstractDialog? _window;
    private ControlBindings _bindings;
    private float _time;
    private bool _isKnown;
    private bool _isAwake;
    private bool _isAside;
    private double _opened;
    private double _lastYes;
    private double _lastHidden;
    private double _nextStep;

    /// <summary>Those of the window in front that listen now.</summary>
    public static WindowKeys? Listening
    {
        get
        {
            if (UIManager.Topmost is { } topmost)
                for (var i = Shown.Count - 1; i >= 0; i--)
                    if (Shown[i]._window == topmost)
                        return Shown[i];
            return null;
        }
    }

    /// <summary>The stick chooses among cards, and an answer needs no cursor. Where there is one, the stick moves that alone.</summary>
    public PadRole Role => needsCursor ? confirmButton.Count > 0 ? PadRole.Window : PadRole.Cursor
        : cards.Exists() ? PadRole.Character : confirmButton.Count > 0 ? PadRole.Answers : PadRole.Window;

    public Button? ConfirmInView
    {
        get
        {
            foreach (var button in confirmButton)
                if (button.Exists() && button.GameObject.IsActive)
                    return button;
            return null;
        }
    }

    /// <summary>Who presses twice in haste means what was there before, with a cursor, too.</summary>
    public bool IsNew => Time.RealNow < _opened + patience;

    private bool IsPatient => _time > patience;

    private bool HasPaused => Time.RealNow >= _lastYes + pause;

    private bool IsCalm => Time.RealNow >= _lastHidden + calm;

    /// <summary>The keys of tabs don't mean what he used on his way any more.</summary>
    private bool HasArrived => _time > OwnKey.Patience;

    /// <summary>There is nothing to decide, so nobody has to wait with closing the window.</summary>
    private bool CanOnlyDecline => Time.RealNow > _opened + Unfolding && confirmButton.Count > 0 && ConfirmInView is null && declineButton.OrNone() is { GameObject.IsActive: true };

    /// <summary>A press of this control's key counts now.</summary>
    public bool Heeds(string control) => _isAwake && control switch
    {
        nameof(ControlBindings.confirm) => HasPaused,
        nameof(ControlBindings.decline) => IsCalm,
        nameof(ControlBindings.previousTab) or nameof(ControlBindings.nextTab) => HasArrived,
        nameof(ControlBindings.previousInnerTab) or nameof(ControlBindings.nextInnerTab) => HasArrived,
        _ => true,
    };

    /// <summary>What Esc does.</summary>
    public void Decline()
    {
        if ((IsPatient || CanOnlyDecline) && IsCalm)
            declineButton.OrNone()?.Click();
    }

    /// <summary>Esc means another button from now on, and a gamepad presses the one before by its cursor.</summary>
    public void DeclineBy(Button button)
    {
        if (declineButton.OrNone()?.GetComponentBelow<KeyHint>(withHidden: true) is { } hint)
            Destroy(hint.GameObject);
        declineButton = button;
        needsCursor = true;
        ShowKey(button, nameof(ControlBindings.decline));
    }

    /// <summary>Shows the rest of a long list, or of the options that lie open over the window.</summary>
    public void MoveLists(float notches)
    {
        if (notches == 0 || _window is null)
            return;
        var options = _window.GetComponentsBelow<Dropdown>().Find(static dropdown => dropdown.IsOpen)?.OpenList;
        foreach (var list in options is null ? _window.GetComponentsBelow<Scroll>() : [options])
            if (list.Vertical && list.Enabled)
                ((IWheelReceiver)list).OnWheel(notches);
    }

    protected override void OnCreated()
    {
        _window = GetComponentAbove<AbstractDialog>(withHidden: true);
        _bindings = ControlBindings.Current;
        if (!declineButton.Exists() && _window?.GameObject == GameObject)
            declineButton = _window.escButton;
        foreach (var button in confirmButton)
            ShowKey(button, nameof(ControlBindings.confirm));
        ShowKey(declineButton, nameof(ControlBindings.decline));
    }

    protected override void OnEnabled()
    {
        Shown.Add(this);
        _isKnown = _isAwake = false;
        _opened = _lastYes = Time.RealNow;
        BeginAnew();
    }

    protected override void OnDisabled() => Shown.Remove(this);

    protected override void OnUpdate()
    {
        var isInView = UIManager.Topmost == _window
            && (patience == 0 || confirmButton.Count == 0 || cards.Exists() || tabs.Exists() || ConfirmInView is not null);
        _isKnown |= _time > PatienceAgain || !IsNew; // a bubble that lies over it from the start hides nothing
        _isAwake = (IsPatient && isInView || CanOnlyDecline) && Listening == this;
        if (_isAwake)
            Listen(_bindings);
        if (isInView && Listening == this)
            MoveLists(Axes.Value("GamepadViewVertical") * ScrollPace * Time.RealDelta); // what turns the head up and down in the game
        if (isInView)
            _time += Time.RealDelta;
        else
            BeginAnew();
    }

    private void BeginAnew()
    {
        _time = _isKnown ? Math.Max(0, patience - PatienceAgain) : 0;
        _lastHidden = Time.RealNow;
        HoldCards();
    }

    /// <summary>Who comes to them walking aside, or leads a cursor there, pushes none.</summary>
    private void HoldCards() => (_isAside, _nextStep) = (true, Time.RealNow + TimeToRepeat);

    private void Listen(ControlBindings bindings)
    {
        if (bindings.confirm.WasPressed && !PadCursor.Takes(bindings.confirm))
            Confirm();
        else if (bindings.decline.WasPressed && !bindings.back.WasPressed) // whoever listens for "back" comes to Decline
            Decline();
        else if (HasStepped(tabs, bindings.previousTab, bindings.nextTab) || HasStepped(innerTabs, bindings.previousInnerTab, bindings.nextInnerTab))
            PadCursor.PutAway();
        else if (PadCursor.Takes(bindings.nextCard))
            HoldCards();
        else if (cards.Exists())
            Step(cards, (needsCursor ? 0 : Axes.Value("Horizontal")) + (bindings.nextCard.IsHeld ? 1 : 0) - (bindings.previousCard.IsHeld ? 1 : 0));
    }

    private void Confirm()
    {
        var hasPaused = HasPaused;
        _lastYes = Time.RealNow;
        if (hasPaused)
            ConfirmInView?.Click();
    }

    private bool HasStepped(AbstractCategoryButtonsManager bar, ControlBindings.Binding previous, ControlBindings.Binding next)
    {
        if (!bar.Exists() || !HasArrived || !previous.WasPressed && !next.WasPressed)
            return false;
        bar.Step(next.WasPressed ? 1 : -1);
        return true;
    }

    /// <summary>One card for each push, and on and on while it is held, unless something holds the row: a level that has just opened is shown first.</summary>
    private void Step(ScrollRectSnap row, float push)
    {
        var isAside = MathF.Abs(push) > (_isAside ? Rest : Push);
        if (isAside && (!_isAside || Time.RealNow > _nextStep) && Pointer.Reaches(row.Rect))
        {
            row.Step(MathF.Sign(push));
            _nextStep = Time.RealNow + (_isAside ? TimeToNextCard : TimeToRepeat);
        }
        _isAside = isAside;
    }

    /// <summary>On the button's lower edge, unless the window has written it somewhere else.</summary>
    internal static void ShowKey(Button? button, string control)
    {
        if (button.Exists() && !button.GetComponentBelow<KeyHint>(withHidden: true).Exists())
            Resources.Prefab("ui/key")!.Copy(button.Transform).GetComponent<KeyHint>()!.control = control;
    }
}
