using System.Numerics;
using Engine.Input;
using Engine.Interface;
using Engine.Scenes;
using Korvath;

namespace Piloting;

/// <summary>A worn gamepad: its sticks rest beside their middle and end before their rim, as its triggers do.</summary>
internal sealed class HeldGamepad(InputSource source, int seed) : HeldByThumbs(source, seed)
{
    private const float StickRest = 0.08f;
    private const float StickRim = 0.92f;
    private const float TriggerRest = 0.05f;
    private const float TriggerEnd = 0.9f;
    private const float Unrest = 0.02f;

    /// <summary>Seconds for which a finger pulls: seldom slowly.</summary>
    private const float ShortestPull = 0.05f;
    private const float LongestPull = 0.8f;

    /// <summary>What he has learnt of the sticks: the share of their way that does nothing yet, and degrees a second for all of it.</summary>
    private const float Slack = 0.26f;
    private const float TurnPace = 120;

    /// <summary>Pixels from a button at which he begins to lead the cursor slowly.</summary>
    private const float NearButton = 250;

    /// <summary>Seconds until he sees that no cursor comes, or that he doesn't run yet.</summary>
    private const float Patience = 0.5f;
    private const float Pause = 0.06f;

    private readonly Random _chance = new(seed);

    /// <summary>Since when he pulls them, and for how long.</summary>
    private readonly Dictionary<PadAxis, (double Since, float Seconds)> _pulls = [];

    private ControlBindings.Binding? _written;
    private Vector2 _look;

    /// <summary>Of the stick that walks otherwise.</summary>
    private Vector2? _cursorWay;
    private bool _wantsToRun;
    private double _clicked;
    private double _called;

    public override void Turn(Vector2 degrees) => _look = Lean(degrees / (TurnPace * Math.Max(Time.Delta, 0.001f)));

    /// <summary>By the button that is written on it, or by the cursor. Where that doesn't come, the button that confirms is meant.</summary>
    public override bool Reach(RectTransform element)
    {
        _written = PadCursor.IsShown || element.GameObject.GetComponentBelow<KeyHint>() is not { } hint ? null : ControlBindings.Find(hint.control);
        if (_written is { pad.Length: > 0 })
            return true;
        if (!PadCursor.IsShown)
            return !CallCursor();
        _called = 0;
        var tip = GameObject.FindFirst<PadCursor>()!.cursor.Position;
        var place = new Vector2(tip.X, tip.Y);
        if (element.Contains(place))
            return true;
        var way = MiddleOf(element) - place;
        Lead(way / MathF.Sqrt(NearButton * way.Length())); // its pace grows with the square of the lean
        return false;
    }

    public override void Tremble()
    {
        Lean(PadAxis.LeftStickX, PadAxis.LeftStickY, _cursorWay ?? Way);
        Lean(PadAxis.RightStickX, PadAxis.RightStickY, _look);
        Pull(PadAxis.LeftTrigger);
        Pull(PadAxis.RightTrigger);
        (_look, _cursorWay) = (Vector2.Zero, null);
        if (_wantsToRun && Way.Y > 0 && FP_Controller.Instance.OrNone()?.IsRunning() == false)
            Click(ControlBindings.Current.run);
    }

    protected override Action? Begin(Key key, ControlBindings.Binding? control)
    {
        var all = ControlBindings.Current;
        if (control == all.run)
        {
            _wantsToRun = true;
            return () => _wantsToRun = false;
        }
        if (key == Key.MouseLeft && _written is { pad.Length: > 0 })
            (control, _written) = (_written, null);
        else if (key == Key.MouseLeft && !Mouse.IsCaptured)
            control = all.confirm;
        else if (control is { pad.Length: 0 } && all.quickSlot.Contains(control))
            control = CharacterKeys.AreHeard ? all.nextWeapon : all.confirm; // one after the other
        return control?.pad switch
        {
            [Key.PadLeftTrigger, ..] => Hold(PadAxis.LeftTrigger),
            [Key.PadRightTrigger, ..] => Hold(PadAxis.RightTrigger),
            [var button, ..] => Hold(button),
            _ => null,
        };
    }

    private Action Hold(Key button)
    {
        Source.Press(button);
        return () => Source.Release(button);
    }

    private Action Hold(PadAxis trigger)
    {
        _pulls[trigger] = (Time.RealNow, float.Lerp(ShortestPull, LongestPull, MathF.Pow(_chance.NextSingle(), 5)));
        return () => _pulls.Remove(trigger);
    }

    /// <summary>Not again before he has seen what it did.</summary>
    private void Click(ControlBindings.Binding control)
    {
        if (Time.RealNow < _clicked + Patience)
            return;
        _clicked = Time.RealNow;
        Hold(control.pad[0])();
    }

    /// <summary>False if none comes.</summary>
    private bool CallCursor()
    {
        if (Mouse.IsCaptured)
            Click(ControlBindings.Current.freeCursor);
        if (_called == 0)
            _called = Time.RealNow;
        Lead(Vector2.UnitY);
        if (Time.RealNow < _called + 2 * Patience)
            return true;
        _called = 0;
        return false;
    }

    /// <summary>He lets go again and again: a stick that was held when the cursor came doesn't move it.</summary>
    private void Lead(Vector2 way) => _cursorWay = Time.RealNow % Patience < Pause ? Vector2.Zero : Lean(way);

    private static Vector2 Lean(Vector2 wanted)
    {
        var share = wanted.Length();
        return share < 0.01f ? Vector2.Zero : wanted / share * float.Lerp(Slack, 1, Math.Min(1, share));
    }

    private void Lean(PadAxis sideways, PadAxis upwards, Vector2 wanted)
    {
        var rest = new Vector2(sideways == PadAxis.LeftStickX ? 0.6f : -0.6f, 0.8f) * StickRest;
        var lean = wanted * StickRim + rest * (1 - wanted.Length()) + Hand.Quick((int)sideways) * Unrest;
        Source.Lean(sideways, lean.X);
        Source.Lean(upwards, lean.Y);
    }

    private void Pull(PadAxis trigger)
    {
        var share = _pulls.TryGetValue(trigger, out var pull) ? Math.Min(1, (float)(Time.RealNow - pull.Since) / pull.Seconds) : 0;
        Source.Lean(trigger, float.Lerp(TriggerRest, TriggerEnd, share) + Hand.Quick((int)trigger).X * Unrest);
    }
}
