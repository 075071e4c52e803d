using System.Numerics;
using Engine.Input;
using Engine.Interface;
using Engine.Platform;
using Engine.Scenes;
using Korvath;
using Piloting;

namespace Benchmarks.Vandals;

/// <summary>What anybody can press at any moment, one thing after another with hardly a pause.</summary>
internal sealed class Pranks
{
    private static readonly Key[] Keys =
    [
        Key.Escape, Key.Escape, Key.Enter, Key.Enter, Key.Enter, Key.E, Key.Q, Key.P, Key.V, Key.I, Key.N, Key.H, Key.R, Key.S, Key.F, Key.C, Key.Space, Key.Tab, Key.A, Key.D,
        Key.Digit1, Key.Digit2, Key.Digit3, Key.Digit5, Key.Digit6, Key.Digit7, Key.MouseLeft, Key.MouseRight, Key.MouseMiddle,
    ];

    private static readonly Key[] PadButtons =
    [
        Key.PadA, Key.PadB, Key.PadX, Key.PadY, Key.PadMenu, Key.PadView, Key.PadLeft, Key.PadRight, Key.PadUp, Key.PadDown, Key.PadLeftShoulder, Key.PadRightShoulder, Key.PadLeftStick, Key.PadRightStick,
    ];

    /// <summary>What he holds while he roams; None for nothing.</summary>
    private static readonly Key[] Triggers = [Key.MouseLeft, Key.MouseRight, Key.LeftShift, Key.LeftShift, Key.C, Key.None, Key.None];

    /// <summary>Seconds for which he leads a cursor to a button, at most.</summary>
    private const float Patience = 3;

    /// <summary>His thumbs have lower numbers.</summary>
    private const long Finger = 5;

    private readonly Random _chance;
    private readonly Evening _evening;
    private readonly Findings _findings;
    private readonly Action[] _all;

    public Pranks(Random chance, Evening evening, Findings findings)
    {
        (_chance, _evening, _findings) = (chance, evening, findings);
        Action fidget = evening.Device switch { HeldGamepad => PressPad, HeldScreen => Swipe, _ => TurnWheel };
        _all = [PressAny, PressAny, PressAny, PressAny, TapKey, TapKey, TapTwoKeys, Roam, Roam, LookAway, fidget, fidget, TakeOtherDevice];
    }

    public void PlayOne()
    {
        Choose(_all)();
        _evening.Pass(_chance.Next(3) switch { 0 => 0, 1 => 0.1f, _ => 0.7f * _chance.NextSingle() });
    }

    /// <summary>One that can be reached and is meant, if there is any.</summary>
    public void Press(Predicate<Control> isMeant)
    {
        var controls = GameObject.FindAll<Control>().OfType<Control>().Where(control => isMeant(control) && IsInReach(control)).ToList();
        if (controls.Count == 0)
            return;
        var control = Choose(controls);
        var times = _chance.Next(3) == 0 ? 3 : 1;
        _findings.Note($"presses {PathOf(control.Transform)}{(times > 1 ? " thrice" : "")}");
        for (var time = 0; time < times && Reach(control); time++)
        {
            _evening.Device.Press(Key.MouseLeft);
            _evening.Step();
            _evening.Device.Release(Key.MouseLeft);
            if (_chance.Next(2) == 0)
                _evening.Step();
        }
        _evening.Device.Release(Key.LeftAlt);
    }

    private bool Reach(Control control)
    {
        for (var frame = 0; frame < Patience * Evening.Second && control.Exists(); frame++)
        {
            if (_evening.Device.Reach(control.Rect))
                return true;
            _evening.Step();
        }
        if (IsInReach(control) && !AbstractCutsceneController.isCutsceneNow)
            _findings.Tell($"he doesn't get to {PathOf(control.Transform)}", Standing.Describe());
        return false;
    }

    private static bool IsInReach(Control control) => control.Exists() && control.IsUsable && Pointer.Reaches(control.Rect);

    private void PressAny() => Press(static _ => true);

    private T Choose<T>(IReadOnlyList<T> among) => among[_chance.Next(among.Count)];

    private static string PathOf(Transform transform) => string.Join('/', new[] { transform.Parent?.Parent, transform.Parent, transform }.Where(static part => part is not null).Select(static part => part!.Name));

    private void TapKey()
    {
        var key = Choose(Keys);
        _findings.Note($"{key}");
        for (var time = _chance.Next(3) == 0 ? 2 : 1; time > 0; time--)
            Hold(0.01f, key);
    }

    private void TapTwoKeys()
    {
        var (one, other) = (Choose(Keys), Choose(Keys));
        _findings.Note($"{one} with {other}");
        Hold(0.05f, one, other);
    }

    /// <summary>Anywhere, as fast as he likes.</summary>
    private void Roam()
    {
        var (way, turn, key) = (AnyWay(1), AnyWay(200), Choose(Triggers));
        _findings.Note($"goes {way:0.0} with {key}");
        _evening.Device.Step(way);
        if (key != Key.None)
            _evening.Device.Press(key);
        for (var frame = 1.5f * _chance.NextSingle() * Evening.Second; frame > 0; frame--)
        {
            _evening.Device.Turn(turn / Evening.Second);
            _evening.Step();
        }
        _evening.Device.Release(key);
        _evening.Device.Step(Vector2.Zero);
    }

    private Vector2 AnyWay(float length) => new Vector2(_chance.NextSingle() - 0.5f, _chance.NextSingle() - 0.5f) * 2 * length;

    private void TakeOtherDevice() => Choose<Action>([PressPad, Swipe, TurnWheel])();

    private void PressPad()
    {
        var button = Choose(PadButtons);
        _findings.Note($"{button}");
        _evening.Devices.Press(button);
        _evening.Pass(0.05f);
        _evening.Devices.Release(button);
    }

    private void LookAway()
    {
        _findings.Note("looks away");
        _evening.LookAway(3 * _chance.NextSingle());
    }

    /// <summary>By whole notches, or by a flood of parts as touchpads do.</summary>
    private void TurnWheel()
    {
        var steps = Choose([-1f, 1, -0.2f, 0.2f]);
        _findings.Note($"turns the wheel by {steps}");
        for (var turn = _chance.Next(1, 12); turn > 0; turn--)
        {
            _evening.Devices.TurnWheel(steps);
            _evening.Step();
        }
    }

    /// <summary>Sometimes with another finger beside the first, or with the system taking it for a gesture of its own.</summary>
    private void Swipe()
    {
        long[] fingers = _chance.Next(3) == 0 ? [Finger, Finger + 1] : [Finger];
        var at = new Vector2(_chance.NextSingle() * Screen.Width, _chance.NextSingle() * Screen.Height);
        _findings.Note($"{fingers.Length} fingers at {at:0}");
        foreach (var finger in fingers)
            _evening.Devices.Touch(finger, at + AnyWay(100));
        _evening.Pass(0.1f);
        foreach (var finger in fingers)
            _evening.Devices.MoveFinger(finger, at + AnyWay(200));
        _evening.Pass(0.1f);
        foreach (var finger in fingers)
            if (_chance.Next(5) == 0)
                _evening.Devices.Cancel(finger);
            else
                _evening.Devices.Lift(finger);
    }

    private void Hold(float seconds, params ReadOnlySpan<Key> keys)
    {
        foreach (var key in keys)
            _evening.Device.Press(key);
        _evening.Pass(seconds);
        foreach (var key in keys)
            _evening.Device.Release(key);
        _evening.Step();
    }
}
