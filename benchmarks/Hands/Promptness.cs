using Korvath;

namespace Benchmarks.Hands;

/// <summary>Measures the time from a press to its effect: alone, too early, and while something else is held.</summary>
internal sealed class Promptness(Ground ground, IReadOnlyList<Act> others)
{
    /// <summary>Seconds.</summary>
    private const float Tap = 0.1f;
    private const float LongPress = 0.5f;
    private const float Patience = 6;

    /// <summary>What else he does he has held for so long by then, and holds on for so long.</summary>
    private const float Before = 0.2f;
    private const float After = 1;

    private static readonly float[] TooEarly = [0.1f, 0.2f, 0.3f];

    public IEnumerable<Reaction> Try(Act act)
    {
        Begin(act);
        yield return new(act.Name, Reaction.Alone, Press(act, Tap));
        Begin(act);
        yield return new(act.Name, Reaction.HeldOn, Press(act, LongPress));
        if (act.Hindrance is { } hindrance)
            yield return new(act.Name, $"up to {TooEarly[^1]} s before {hindrance.End}", PressTooEarly(act, hindrance), act.Refusal);
        foreach (var other in others)
            if (other.Grip.Name != act.Grip.Name && CanHold(other, act))
                yield return PressBeside(act, other);
    }

    private void Begin(Act act)
    {
        ground.Rest();
        act.Prepare();
    }

    /// <summary>Milliseconds until the effect. What lasts only for as long as it is held is held until then.</summary>
    private int? Press(Act act, float seconds, Grip? other = null)
    {
        var before = act.State();
        act.Grip.Press(ground.Device);
        for (var frame = 1; frame < ground.Frames(Patience); frame++)
        {
            ground.Frame();
            if (!Equals(act.State(), before))
                return ground.Milliseconds(frame);
            if (!act.IsHeld && frame >= ground.Frames(seconds))
                act.Grip.Release(ground.Device);
            if (frame >= ground.Frames(After))
                other?.Release(ground.Device);
        }
        return null;
    }

    /// <summary>The latest of several, counted from the moment on from which it could have come. None if one of them is lost.</summary>
    private int? PressTooEarly(Act act, Hindrance hindrance)
    {
        var delays = TooEarly.Select(seconds =>
        {
            var early = ground.Frames(seconds);
            var wait = Measure(act, hindrance) - early;
            Begin(act);
            hindrance.Begin();
            ground.Run(wait);
            return Press(act, Tap) - ground.Milliseconds(early);
        }).ToList();
        return delays.Contains(null) ? null : Math.Max(0, delays.Max()!.Value);
    }

    /// <summary>How many frames he has to wait.</summary>
    private int Measure(Act act, Hindrance hindrance)
    {
        Begin(act);
        hindrance.Begin();
        return (ground.RunUntil(() => !hindrance.IsOver(), Patience) + ground.RunUntil(hindrance.IsOver, Patience))
            ?? throw new InvalidOperationException($"'{act.Name}' never has to wait until {hindrance.End}.");
    }

    private Reaction PressBeside(Act act, Act other)
    {
        ground.Rest();
        other.Grip.Press(ground.Device);
        ground.Run(ground.Frames(Before));
        act.Prepare();
        var time = Press(act, Tap, other.Grip);
        return new(act.Name, Reaction.Beside + other.Name, time, time is null ? null : act.Delays.GetValueOrDefault(other.Name));
    }

    /// <summary>Some keys open or close a window where he does this.</summary>
    private bool CanHold(Act other, Act act)
    {
        Begin(act);
        var window = UIManager.Topmost;
        other.Grip.Press(ground.Device);
        ground.Run(ground.Frames(Before));
        return UIManager.Topmost == window;
    }
}
