namespace Korvath;

/// <summary>The stick under the thumb that walks. It comes to where the thumb touches its area, and follows one finger at a time.</summary>
public class FP_Joystick : Component
{
    /// <summary>Canvas units that the thumb must be above the centre to run.</summary>
    private const float RunHeight = 35;

    /// <summary>How much of the way to running a thumb that has come there must keep: none lies quite still.</summary>
    private const float Hold = 0.85f;

    private const int NoPointer = -1;

    public RectTransform joystickBase;
    public RectTransform stick;
    /// <summary>Canvas units; within them the reading grows with the way.</summary>
    public float walkDragRadius = 65;
    /// <summary>The knob never leaves it.</summary>
    public float runDragRadius = 75;
    /// <summary>Seconds for which the run gesture must be held.</summary>
    public float runActivateDelay = 1;
    public AlphaControll colorAlpha = new();
    public bool HideOnRelease;

    [RunTime] public BindableEvent onClick = new();
    [RunTime] public BindableEvent<FP_Joystick, Vector2> OnStartJoystickMovement = new();
    [RunTime] public BindableEvent<FP_Joystick, Vector2> OnJoystickMovement = new();
    [RunTime] public BindableEvent<FP_Joystick> OnEndJoystickMovement = new();

    private AlphaGroup _group;
    private PointerEntries _entries;
    private Vector2 _initialStickPosition;
    private Vector2 _initialBasePosition;
    private Vector2 _intermediateStickPosition;
    private bool _restsRight;
    private float _runActivateTime;
    private bool _returnHandle;
    private int _pointerId = NoPointer;
    private bool isEnabled = true;
    private bool isPointerDown;

    public static FP_Joystick? Instance => SceneInstance<FP_Joystick>.Get();

    public bool IsPressed => _pointerId != NoPointer;

    /// <summary>It rests as far from the right edge of its area as otherwise from the left one.</summary>
    public bool RestsRight
    {
        set
        {
            _restsRight = value;
            if (_group.Exists())
                ReturnToRest();
        }
    }

    /// <summary>Sideways and up, at most 1 long.</summary>
    public Vector2 Coordinates
    {
        get
        {
            var offset = Offset;
            var length = offset.Length();
            return length < walkDragRadius ? offset / walkDragRadius : offset / length;
        }
    }

    /// <summary>The thumb hasn't moved yet: where it came down is no direction.</summary>
    private Vector2 Offset => isPointerDown ? Vector2.Zero : stick.AnchoredPosition - _intermediateStickPosition;

    private bool IsRunGesture
    {
        get
        {
            var share = _runActivateTime > 0 ? Hold : 1;
            return Offset.Y > RunHeight * share && Offset.Length() >= walkDragRadius * share;
        }
    }

    public Vector3 MoveInput()
    {
        var reading = Coordinates;
        return new Vector3(reading.X, 0, reading.Y);
    }

    public bool IsRunActive() => IsRunGesture && _runActivateTime >= runActivateDelay;

    public void Enable(bool enable)
    {
        isEnabled = enable;
        if (!enable)
            Reset();
    }

    /// <summary>Snaps back at the next physics step.</summary>
    public void Clear() => _returnHandle = true;

    public void Hide(bool hide)
    {
        foreach (var rect in (ReadOnlySpan<RectTransform>)[joystickBase, stick])
            if (rect.GetComponent<Image>() is { } image)
                image.Enabled = !hide;
    }

    /// <summary>Turns an object towards where the stick points.</summary>
    public void Rotate(GameObject item, float speed)
    {
        var direction = MoveInput();
        if (direction != Vector3.Zero)
            item.Transform.Rotation = Quaternion.Slerp(item.Transform.Rotation, Turn.Towards(direction), Time.Share(speed));
    }

    public void Reset()
    {
        isPointerDown = false;
        ReturnToRest();
        OnEndJoystickMovement.Raise(this);
        if (HideOnRelease)
            Hide(true);
    }

    protected override void OnCreated()
    {
        _group = GameObject.GetOrAddComponent<AlphaGroup>();
        _entries = GameObject.GetOrAddComponent<PointerEntries>();
        _entries.TakesIdleFingers = true;
        _initialStickPosition = stick.AnchoredPosition;
        _initialBasePosition = joystickBase.AnchoredPosition;
        this.Rect.DragFrom = 0;
    }

    protected override void OnEnabled()
    {
        Reset();
        _entries.RemoveAll();
        _entries.Press.Add(Begin);
        _entries.Drag.Add(Drag);
        _entries.Release.Add(Release);
    }

    protected override void OnDisabled()
    {
        Reset();
        _entries.RemoveAll();
    }

    protected override void OnFixedUpdate()
    {
        if (!_group.BlocksTouches)
            return;
        if (_returnHandle)
        {
            _returnHandle = false;
            ReturnToRest();
        }
        _group.Alpha = IsPressed ? colorAlpha.pressedAlpha : colorAlpha.idleAlpha;
        _group.Interactable = true;
        _runActivateTime = IsRunGesture ? _runActivateTime + Time.FixedStep : 0;
    }

    private void Begin(PointerEvent pointer)
    {
        Press(pointer, pointer.PressPosition);
        if (pointer.IsLate) // it has pushed already, and may hold still now
            Drag(pointer);
    }

    private void Press(PointerEvent pointer, Vector2 centre)
    {
        pointer.IsUsed = true;
        if (IsPressed)
            return;
        _pointerId = pointer.Id;
        isPointerDown = true;
        joystickBase.Position = stick.Position = new Vector3(centre, 0);
        _intermediateStickPosition = stick.AnchoredPosition;
        OnStartJoystickMovement.Raise(this, Coordinates);
        if (HideOnRelease)
            Hide(false);
        onClick.Raise();
    }

    private void Drag(PointerEvent pointer)
    {
        if (!isEnabled)
            return;
        Press(pointer, pointer.Position); // a thumb that has lain here since before a window or another finger begins anew where it is
        if (pointer.Id != _pointerId)
            return;
        isPointerDown = false;
        stick.Position = new Vector3(pointer.Position, 0);
        var offset = Offset;
        if (offset.Length() > runDragRadius)
            stick.AnchoredPosition = _intermediateStickPosition + Vector2.Normalize(offset) * runDragRadius;
        OnJoystickMovement.Raise(this, Coordinates);
    }

    private void Release(PointerEvent pointer)
    {
        if (pointer.Id == _pointerId)
            Reset();
    }

    private void ReturnToRest()
    {
        _pointerId = NoPointer;
        Rest(joystickBase, _initialBasePosition);
        Rest(stick, _initialStickPosition);
        _intermediateStickPosition = stick.AnchoredPosition;
    }

    private void Rest(RectTransform rect, Vector2 place)
    {
        rect.LowerAnchor = rect.UpperAnchor = new Vector2(_restsRight ? 1 : 0, 0);
        rect.AnchoredPosition = _restsRight ? place with { X = -place.X } : place;
    }

    public class AlphaControll
    {
        public float idleAlpha = 0.5f;
        public float pressedAlpha = 1;
    }
}
