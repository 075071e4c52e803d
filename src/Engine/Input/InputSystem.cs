using Engine.Platform;
using Engine.Scenes;

namespace Engine.Input;

/// <summary>Shows the acts of all devices to the game, frame by frame.</summary>
public sealed class InputSystem : HostSystem
{
    /// <summary>Seconds after a touch of the gamepad in which a mouse that turns the view is taken for a part of it: a handheld's gyroscope and touchpad say that they are a mouse.</summary>
    private const float PadMemory = 2;

    private static int _unpluggedIn;

    private readonly List<(InputSource?, long)> _delayed = [];
    private List<InputEvent> _waiting = [];
    private List<InputEvent> _kept = [];
    private int _mouseButtonChangedIn = -1;
    private double _padTouched = double.NegativeInfinity;

    private readonly DesktopDevices? _devices;

    internal InputSystem(Window? window)
    {
        Keys.Reset();
        Mouse.Reset();
        Fingers.Reset();
        Gamepads.Reset();
        Axes.Reset();
        TextEntry.Reset();
        (LastUsed, LastSource) = (DeviceKind.KeyboardAndMouse, null);
        IsPlayerAway = false;
        _unpluggedIn = -1;
        if (window is { IsOnScreen: true })
            _devices = new DesktopDevices(window, this);
    }

    /// <summary>The kind of device that the player touched last: hints on the screen name its keys.</summary>
    public static DeviceKind LastUsed { get; private set; }

    /// <summary>The very device of that kind.</summary>
    internal static InputSource? LastSource { get; private set; }

    /// <summary>The player is at another window of his machine.</summary>
    public static bool IsPlayerAway { get; private set; }

    /// <summary>The device that he held has gone in this frame.</summary>
    public static bool WasUnplugged => _unpluggedIn == Time.Frame;

    /// <summary>A new device, driven by code; it goes the same way as a real one.</summary>
    public InputSource CreateSource() => new(this);

    public override void ReadEvents()
    {
        _devices?.CheckTouchScreen();
        Mouse.BeginFrame();
        Fingers.BeginFrame();
        TextEntry.BeginFrame();

        // A second change of the same key, finger or free pointer in one frame would hide the first,
        // so it waits for the next frame, and with it all that the same thing did later.
        (var acts, _waiting) = (_waiting, _kept);
        foreach (var act in acts)
        {
            var subject = SubjectOf(act);
            if (!_delayed.Contains(subject) && Apply(act))
                continue;
            _delayed.Add(subject);
            _waiting.Add(act);
        }
        acts.Clear();
        _kept = acts;
        _delayed.Clear();
    }

    public override void Dispose()
    {
        _devices?.Dispose();
        base.Dispose();
    }

    internal void Post(InputEvent act) => _waiting.Add(act);

    private static (InputSource?, long) SubjectOf(InputEvent act)
    {
        if (act.Act is InputAct.Touch or InputAct.MoveFinger or InputAct.Lift or InputAct.Cancel)
            return (act.Source, act.Finger);
        if (act.IsOfMouse && !Mouse.IsCaptured)
            return (null, (long)Key.MouseLeft);
        return (null, act.Act is InputAct.Press or InputAct.Release ? (long)act.Key : -(long)act.Act);
    }

    private bool Apply(InputEvent act)
    {
        switch (act.Act)
        {
            case InputAct.Press or InputAct.Release:
                if (!Keys.Change(act.Key, act.Act == InputAct.Press, act.IsLost))
                    return false;
                if (act.IsOfMouse)
                    _mouseButtonChangedIn = Time.Frame;
                if (act.Act == InputAct.Press)
                    Use(act.Key >= Key.PadA ? DeviceKind.Gamepad : DeviceKind.KeyboardAndMouse, act.Source);
                return true;
            case InputAct.Repeat:
                Keys.Repeat(act.Key);
                return true;
            case InputAct.MoveMouse or InputAct.PlaceMouse or InputAct.FindMouse:
                return MovePointer(act);
            case InputAct.Wheel:
                Mouse.Turn(act.By.Y);
                return true;
            case InputAct.Touch:
                Fingers.Touch(act.Source, act.Finger, act.At);
                Use(DeviceKind.Touch, act.Source);
                return true;
            case InputAct.MoveFinger:
                return Fingers.Move(act.Source, act.Finger, act.At, FingerPhase.Held);
            case InputAct.Lift:
                return Fingers.Move(act.Source, act.Finger, act.At, FingerPhase.Ended);
            case InputAct.Cancel:
                return Fingers.Move(act.Source, act.Finger, act.At, FingerPhase.Cancelled);
            case InputAct.Lean:
                Gamepads.Lean(act.Source, act.Axis, act.By.X);
                if (Math.Abs(act.By.X) > AxisBinding.Rest)
                    Use(DeviceKind.Gamepad, act.Source);
                return true;
            case InputAct.TurnAway or InputAct.TurnBack:
                IsPlayerAway = act.Act == InputAct.TurnAway;
                return true;
            case InputAct.PlugIn:
                if (LastSource is null)
                    Use(DeviceKind.Gamepad, act.Source);
                return true;
            case InputAct.Unplug:
                if (act.Source == LastSource)
                    (_unpluggedIn, LastSource) = (Time.Frame, null);
                return true;
            case InputAct.Type:
                TextEntry.Add(act.Text);
                return true;
            default:
                TextEntry.Compose(act.Text);
                return true;
        }
    }

    private bool MovePointer(InputEvent act)
    {
        if (!Mouse.IsCaptured && _mouseButtonChangedIn == Time.Frame)
            return false;
        var target = act.Act == InputAct.MoveMouse ? Mouse.Position + act.By : act.At;
        var inside = Vector2.Clamp(target, Vector2.Zero, new Vector2(Screen.Width, Screen.Height));
        Mouse.Move(Mouse.IsCaptured ? act.By : inside - Mouse.Position, inside);
        if (Gamepads.IsAnyLeaning)
            _padTouched = Time.RealNow; // a stick that is held at its rim sends no events
        var isPartOfPad = Mouse.IsCaptured && Time.RealNow < _padTouched + PadMemory;
        if (Mouse.Movement != default && act.Act != InputAct.FindMouse && !isPartOfPad)
            Use(DeviceKind.KeyboardAndMouse, act.Source);
        return true;
    }

    private void Use(DeviceKind kind, InputSource source)
    {
        if (kind == DeviceKind.Gamepad)
            _padTouched = Time.RealNow;
        if (LastUsed == kind && LastSource == source)
            return;
        (LastUsed, LastSource) = (kind, source);
        Keys.LabelsVersion++;
    }
}
