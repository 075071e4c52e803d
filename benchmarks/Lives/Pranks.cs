using System.Numerics;
using Engine.Input;
using Engine.Interface;
using Engine.Platform;
using Engine.Scenes;
using Korvath;
using Piloting;

namespace Benchmarks.Lives;

/// <summary>What a vandal does, one thing after another with hardly a pause.</summary>
internal sealed class Pranks
{
    private const int FramesPerSecond = 60;
    private const float SameScene = 200;
    private const float HeightOfMiddle = 1.1f;

    private static readonly Key[] Keys =
    [
        Key.Escape, Key.Escape, Key.Enter, Key.Enter, Key.Enter, Key.E, Key.Q, Key.P, Key.I, Key.N, Key.H, Key.R, Key.S, Key.F, Key.C, Key.Space, Key.Tab, Key.A, Key.D,
        Key.Digit1, Key.Digit2, Key.Digit3, Key.Digit5, Key.Digit6, Key.Digit7, Key.MouseLeft, Key.MouseRight, Key.MouseMiddle,
        Key.PadA, Key.PadB, Key.PadX, Key.PadY, Key.PadMenu, Key.PadView, Key.PadLeft, Key.PadRight, Key.PadUp, Key.PadDown, Key.PadLeftShoulder, Key.PadRightShoulder, Key.PadRightStick,
    ];

    private static readonly Key[] Steps = [Key.W, Key.W, Key.A, Key.S, Key.D, Key.LeftShift];

    private readonly Random _chance;
    private readonly InputSource _device;
    private readonly Newcomer _player;
    private readonly Action _step;
    private readonly Action<string> _note;
    private readonly Action[] _fair;
    private readonly Action[] _all;

    public Pranks(Random chance, InputSource device, Newcomer player, Action step, Action<string> note)
    {
        (_chance, _device, _player, _step, _note) = (chance, device, player, step, note);
        _fair = [PressControl, PressControl, PressControl, PressControl, TapKey, TapKey, TapTwoKeys, Walk, LookAway, Swipe];
        _all = [.. _fair, .. _fair, StandSomewhere, NearlyDie, KillAll, PlayOn, PlayOn, MoveClock];
    }

    /// <summary>Something that any player can do at any moment.</summary>
    public void PlayFair() => Play(_fair);

    /// <summary>Or something that takes another an evening.</summary>
    public void PlayAny() => Play(_all);

    private void Play(Action[] pranks)
    {
        Choose(pranks)();
        Pass(_chance.Next(3) switch { 0 => 0, 1 => 0.1f, _ => 0.7f * _chance.NextSingle() });
    }

    private T Choose<T>(IReadOnlyList<T> among) => among[_chance.Next(among.Count)];

    private void PressControl()
    {
        var controls = GameObject.FindAll<Control>().OfType<Control>().Where(static control => control.IsUsable && control.Transform is RectTransform rect && Pointer.Reaches(rect)).ToList();
        if (controls.Count == 0)
            return;
        var control = Choose(controls);
        var times = _chance.Next(3) == 0 ? 3 : 1;
        _note($"presses {PathOf(control.Transform)}{(times > 1 ? " thrice" : "")}");
        var pointer = Pointer.Create();
        for (var time = 0; time < times && control.Exists(); time++)
        {
            pointer.Press((RectTransform)control.Transform);
            if (_chance.Next(2) == 0)
                _step();
            pointer.Release();
            if (_chance.Next(2) == 0)
                _step();
        }
    }

    private static string PathOf(Transform transform) => string.Join('/', new[] { transform.Parent?.Parent, transform.Parent, transform }.Where(static part => part is not null).Select(static part => part!.Name));

    private void TapKey()
    {
        var key = Choose(Keys);
        _note($"{key}");
        for (var time = _chance.Next(3) == 0 ? 2 : 1; time > 0; time--)
            Hold(0.01f, key);
    }

    private void TapTwoKeys()
    {
        var (one, other) = (Choose(Keys), Choose(Keys));
        _note($"{one} with {other}");
        Hold(0.05f, one, other);
    }

    private void Walk()
    {
        var key = Choose(Steps);
        _note($"holds {key}");
        Hold(1.5f * _chance.NextSingle(), key);
    }

    private void LookAway()
    {
        _note("looks away");
        _device.TurnAway();
    }

    private void Swipe()
    {
        var at = new Vector2(_chance.NextSingle() * Screen.Width, _chance.NextSingle() * Screen.Height);
        _note("a finger");
        _device.Touch(1, at);
        Pass(0.1f);
        _device.MoveFinger(1, at + new Vector2(_chance.Next(-200, 200), _chance.Next(-200, 200)));
        Pass(0.1f);
        _device.Lift(1);
    }

    /// <summary>Before something that waits for a player.</summary>
    private void StandSomewhere()
    {
        if (FP_Controller.Instance.OrNone() is not { } player || LocationLoadManager.Instance!.IsBusy)
            return;
        var goals = GameObject.FindAll<AbstractZoneTrigger>().Concat(GameObject.FindAll<AbstractLoot>()).Concat(GameObject.FindAll<PlankPlace>())
            .Where(goal => Vector3.Distance(goal.Transform.Position, player.Transform.Position) < SameScene).ToList();
        if (goals.Count == 0)
            return;
        var goal = Choose(goals);
        _note($"stands at {goal.GetType().Name} {goal.Name}");
        player.Transform.Position = goal.Transform.Position + Vector3.UnitY * HeightOfMiddle;
    }

    private void NearlyDie()
    {
        if (PlayerHealthController.Instance.OrNone() is not { } player)
            return;
        _note("nearly dies");
        player.RemoveHealth((int)player.HP.Health - _chance.Next(3));
    }

    /// <summary>And himself now and then.</summary>
    private void KillAll()
    {
        _note("kills all");
        SpawnManager.Instance.OrNone()?.KillAll();
        if (_chance.Next(3) == 0)
            PlayerHealthController.Instance.OrNone()?.RemoveHealth(1000);
    }

    private void PlayOn()
    {
        _note("plays");
        for (var frame = _chance.Next(5 * FramesPerSecond); frame > 0 && GameplayManager.Instance.Exists(); frame--)
        {
            _player.Pilot.Act();
            _step();
        }
        if (GameplayManager.Instance.Exists())
            _player.Pilot.Rest();
    }

    private void MoveClock()
    {
        var hours = _chance.Next(-30, 60);
        _note($"moves the clock by {hours} h");
        Device.UtcNow = Device.UtcNow.AddHours(hours);
    }

    private void Hold(float seconds, params ReadOnlySpan<Key> keys)
    {
        foreach (var key in keys)
            _device.Press(key);
        Pass(seconds);
        foreach (var key in keys)
            _device.Release(key);
        _step();
    }

    private void Pass(float seconds)
    {
        for (var frame = 0; frame < seconds * FramesPerSecond; frame++)
            _step();
    }
}
