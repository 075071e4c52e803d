using System.Numerics;
using Engine.Input;
using Engine.Interface;
using Engine.Platform;
using Engine.Scenes;
using Korvath;

namespace Benchmarks.Vandals;

/// <summary>What anybody can press at any moment, one thing after another with hardly a pause.</summary>
internal sealed class Pranks
{
    private static readonly Key[] Keys =
    [
        Key.Escape, Key.Escape, Key.Enter, Key.Enter, Key.Enter, Key.E, Key.Q, Key.P, Key.V, Key.I, Key.N, Key.H, Key.R, Key.S, Key.F, Key.C, Key.Space, Key.Tab, Key.A, Key.D,
        Key.Digit1, Key.Digit2, Key.Digit3, Key.Digit5, Key.Digit6, Key.Digit7, Key.MouseLeft, Key.MouseRight, Key.MouseMiddle,
        Key.PadA, Key.PadB, Key.PadX, Key.PadY, Key.PadMenu, Key.PadView, Key.PadLeft, Key.PadRight, Key.PadUp, Key.PadDown, Key.PadLeftShoulder, Key.PadRightShoulder, Key.PadRightStick,
    ];

    private static readonly Key[] Steps = [Key.W, Key.W, Key.A, Key.S, Key.D, Key.LeftShift];

    private readonly Random _chance;
    private readonly Evening _evening;
    private readonly Findings _findings;
    private readonly Action[] _all;

    public Pranks(Random chance, Evening evening, Findings findings)
    {
        (_chance, _evening, _findings) = (chance, evening, findings);
        _all = [PressAny, PressAny, PressAny, PressAny, TapKey, TapKey, TapTwoKeys, Walk, LookAway, Swipe, TurnWheel];
    }

    public void PlayOne()
    {
        Choose(_all)();
        _evening.Pass(_chance.Next(3) switch { 0 => 0, 1 => 0.1f, _ => 0.7f * _chance.NextSingle() });
    }

    /// <summary>One that can be reached and is meant, if there is any.</summary>
    public void Press(Predicate<Control> isMeant)
    {
        var controls = GameObject.FindAll<Control>().OfType<Control>().Where(control => isMeant(control) && control.IsUsable && control.Transform is RectTransform rect && Pointer.Reaches(rect)).ToList();
        if (controls.Count == 0)
            return;
        var control = Choose(controls);
        var times = _chance.Next(3) == 0 ? 3 : 1;
        _findings.Note($"presses {PathOf(control.Transform)}{(times > 1 ? " thrice" : "")}");
        var pointer = Pointer.Create();
        for (var time = 0; time < times && control.Exists(); time++)
        {
            pointer.Press((RectTransform)control.Transform);
            if (_chance.Next(2) == 0)
                _evening.Step();
            pointer.Release();
            if (_chance.Next(2) == 0)
                _evening.Step();
        }
    }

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

    private void Walk()
    {
        var key = Choose(Steps);
        _findings.Note($"holds {key}");
        Hold(1.5f * _chance.NextSingle(), key);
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
            _evening.Device.TurnWheel(steps);
            _evening.Step();
        }
    }

    private void Swipe()
    {
        var at = new Vector2(_chance.NextSingle() * Screen.Width, _chance.NextSingle() * Screen.Height);
        _findings.Note("a finger");
        _evening.Device.Touch(1, at);
        _evening.Pass(0.1f);
        _evening.Device.MoveFinger(1, at + new Vector2(_chance.Next(-200, 200), _chance.Next(-200, 200)));
        _evening.Pass(0.1f);
        _evening.Device.Lift(1);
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
