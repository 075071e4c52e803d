namespace Engine.Input;

/// <summary>Something that acts on the game: a device, a script, a test. All of them go the same way.</summary>
public sealed class InputSource
{
    private const float TriggerPress = 0.5f;

    /// <summary>Lower than the press, since no finger holds a trigger quite still.</summary>
    private const float TriggerRelease = 0.4f;

    private readonly InputSystem _system;
    private readonly HashSet<Key> _held = [];
    private readonly Dictionary<long, Vector2> _fingers = [];
    private readonly HashSet<PadAxis> _leaning = [];

    internal InputSource(InputSystem system) => _system = system;

    public void Press(Key key)
    {
        if (_held.Add(key))
            Post(InputAct.Press, key);
    }

    public void Release(Key key)
    {
        if (_held.Remove(key))
            Post(InputAct.Release, key);
    }

    /// <summary>The keyboard's own repetition of a held key.</summary>
    public void Repeat(Key key) => Post(InputAct.Repeat, key);

    /// <summary>Pixels to the right and up; a free pointer stops at the window's edge.</summary>
    public void MoveMouse(Vector2 by) => _system.Post(new InputEvent(this, InputAct.MoveMouse) { By = by });

    /// <summary>Puts the free pointer somewhere, in pixels from the window's lower left. It wasn't moved if a window has come up under it: then the mouse doesn't count as used.</summary>
    public void PlaceMouse(Vector2 at, bool isMoved = true) => _system.Post(new InputEvent(this, isMoved ? InputAct.PlaceMouse : InputAct.FindMouse) { At = at });

    public void TurnWheel(float steps) => _system.Post(new InputEvent(this, InputAct.Wheel) { By = new Vector2(0, steps) });

    /// <summary>Any name serves; the game sees ids from 1 up.</summary>
    public void Touch(long finger, Vector2 at)
    {
        Lift(finger);
        _fingers[finger] = at;
        Post(InputAct.Touch, finger, at);
    }

    public void MoveFinger(long finger, Vector2 to)
    {
        if (!_fingers.ContainsKey(finger))
            return;
        _fingers[finger] = to;
        Post(InputAct.MoveFinger, finger, to);
    }

    public void Lift(long finger)
    {
        if (_fingers.Remove(finger, out var at))
            Post(InputAct.Lift, finger, at);
    }

    /// <summary>The finger is lost without having been lifted.</summary>
    public void Cancel(long finger)
    {
        if (_fingers.Remove(finger, out var at))
            Post(InputAct.Cancel, finger, at);
    }

    /// <summary>Moves a gamepad's stick or trigger; a trigger past its middle is also a pressed button.</summary>
    public void Lean(PadAxis axis, float value)
    {
        if (value == 0)
            _leaning.Remove(axis);
        else
            _leaning.Add(axis);
        _system.Post(new InputEvent(this, InputAct.Lean) { Axis = axis, By = new Vector2(value, 0) });
        if (axis is PadAxis.LeftTrigger or PadAxis.RightTrigger)
        {
            var button = axis == PadAxis.LeftTrigger ? Key.PadLeftTrigger : Key.PadRightTrigger;
            if (value > (_held.Contains(button) ? TriggerRelease : TriggerPress))
                Press(button);
            else
                Release(button);
        }
    }

    public void Type(string text) => _system.Post(new InputEvent(this, InputAct.Type) { Text = text });

    /// <summary>Letters that an input method has not finished.</summary>
    public void Compose(string text) => _system.Post(new InputEvent(this, InputAct.Compose) { Text = text });

    /// <summary>The device is gone: all it held counts as released, its fingers as cancelled.</summary>
    public void LetGo()
    {
        foreach (var key in _held)
            _system.Post(new InputEvent(this, InputAct.Release) { Key = key, IsLost = true });
        CancelFingers();
        foreach (var axis in _leaning)
            _system.Post(new InputEvent(this, InputAct.Lean) { Axis = axis });
        _held.Clear();
        _leaning.Clear();
    }

    /// <summary>The gamepad was plugged in. It counts as used if no device does, or if his own was unplugged.</summary>
    public void PlugIn() => _system.Post(new InputEvent(this, InputAct.PlugIn));

    /// <summary>The gamepad was unplugged, or its battery is empty.</summary>
    public void Unplug()
    {
        LetGo();
        _system.Post(new InputEvent(this, InputAct.Unplug));
    }

    /// <summary>The player has gone to another window, and what he held counts as released.</summary>
    public void TurnAway()
    {
        LetGo();
        _system.Post(new InputEvent(this, InputAct.TurnAway));
    }

    /// <summary>The player is back in the game's window.</summary>
    public void TurnBack() => _system.Post(new InputEvent(this, InputAct.TurnBack));

    internal bool HasFingers => _fingers.Count > 0;

    internal void CancelFingers()
    {
        foreach (var (finger, at) in _fingers)
            Post(InputAct.Cancel, finger, at);
        _fingers.Clear();
    }

    private void Post(InputAct act, Key key) => _system.Post(new InputEvent(this, act) { Key = key });

    private void Post(InputAct act, long finger, Vector2 at) => _system.Post(new InputEvent(this, act) { Finger = finger, At = at });
}
