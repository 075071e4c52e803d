using Engine.Interface;
using Engine.Platform;
using Engine.Scenes;

namespace Engine.Animation;

/// <summary>Drives a value from one end to another over time. It ends silently with its owner and runs on while the owner is hidden.</summary>
public sealed class Tween
{
    /// <summary>Seconds by which a tween may end early: rounding must not cost it a frame.</summary>
    private const float Rounding = 1e-5f;

    private readonly Action<float> _apply;
    private readonly double _gameStart = Time.Now;
    private readonly double _realStart = Time.RealNow;
    private readonly float _seconds;
    private EasingType _easing = EasingType.linear;
    private float _delay;
    private bool _inRealTime;
    private bool _isBackAndForth;
    private bool _hasStarted;
    private Action? _started;
    private Action? _ended;

    private Tween(GameObject owner, float seconds, Action<float> apply)
    {
        Owner = owner;
        _seconds = Math.Max(0, seconds);
        _apply = apply;
        _inRealTime = Canvas.IsAround(owner.Transform);
        Host.Current.System<TweenSystem>().Add(this);
    }

    internal GameObject Owner { get; }

    /// <summary>Cancelled or completed.</summary>
    public bool IsOver { get; private set; }

    /// <summary>Hands a number to the step at every frame.</summary>
    public static Tween Value(GameObject owner, float from, float to, float seconds, Action<float> step) =>
        new(owner, seconds, progress => step(from + (to - from) * progress));

    public static Tween Value(GameObject owner, Vector2 from, Vector2 to, float seconds, Action<Vector2> step) =>
        new(owner, seconds, progress => step(from + (to - from) * progress));

    /// <summary>A colour: red, green, blue and alpha from 0 to 1.</summary>
    public static Tween Value(GameObject owner, Vector4 from, Vector4 to, float seconds, Action<Vector4> step) =>
        new(owner, seconds, progress => step(from + (to - from) * progress));

    /// <summary>Moves an object from where it is when the delay is over.</summary>
    public static Tween LocalMove(GameObject item, Vector3 to, float seconds)
    {
        Vector3? from = null;
        return new Tween(item, seconds, progress =>
        {
            from ??= item.Transform.LocalPosition;
            item.Transform.LocalPosition = from.Value + (to - from.Value) * progress;
        });
    }

    /// <summary>As <see cref="LocalMove"/>, to a place in the world.</summary>
    public static Tween Move(GameObject item, Vector3 to, float seconds)
    {
        Vector3? from = null;
        return new Tween(item, seconds, progress =>
        {
            from ??= item.Transform.Position;
            item.Transform.Position = from.Value + (to - from.Value) * progress;
        });
    }

    /// <summary>Brings all three axes from the scale at the end of the delay to one factor.</summary>
    public static Tween Scale(GameObject item, float to, float seconds)
    {
        Vector3? from = null;
        return new Tween(item, seconds, progress =>
        {
            from ??= item.Transform.LocalScale;
            item.Transform.LocalScale = from.Value + (new Vector3(to) - from.Value) * progress;
        });
    }

    /// <summary>Moves an object through the world along cubic Bézier curves: start, two control points, end; each further curve adds three points.</summary>
    public static Tween Path(GameObject item, IReadOnlyList<Vector3> points, float seconds)
    {
        if (points.Count < 4 || points.Count % 3 != 1)
            throw new ArgumentException("A path has 4, 7, 10 … points.", nameof(points));
        return new Tween(item, seconds, progress => item.Transform.Position = PathPoint(points, progress));
    }

    /// <summary>Ends all tweens of an owner where they are; their end callbacks don't run.</summary>
    public static void CancelAll(GameObject? owner) => Host.Current.System<TweenSystem>().CancelAll(owner);

    /// <summary>Whether a tween of this owner runs or waits for its delay.</summary>
    public static bool HasAny(GameObject? owner) => Host.Current.System<TweenSystem>().HasAny(owner);

    public Tween Ease(EasingType easing)
    {
        _easing = easing;
        return this;
    }

    /// <summary>Seconds before the first step.</summary>
    public Tween Delay(float seconds)
    {
        _delay = Math.Max(0, seconds);
        return this;
    }

    /// <summary>Runs on while the game is paused, as all do that move something of the interface.</summary>
    public Tween InRealTime(bool real = true)
    {
        _inRealTime |= real;
        return this;
    }

    /// <summary>Runs to the end and back for ever.</summary>
    public Tween BackAndForth()
    {
        _isBackAndForth = true;
        return this;
    }

    /// <summary>Called once, when the delay is over.</summary>
    public Tween OnStart(Action callback)
    {
        _started += callback;
        return this;
    }

    /// <summary>Called after the last step; not when the tween is cancelled or its owner destroyed.</summary>
    public Tween OnEnd(Action callback)
    {
        _ended += callback;
        return this;
    }

    public void Cancel() => IsOver = true;

    internal void Step()
    {
        if (!Owner.Exists() || Owner.IsDoomed)
        {
            IsOver = true;
            return;
        }
        var elapsed = (float)((_inRealTime ? Time.RealNow - _realStart : Time.Now - _gameStart) - _delay);
        if (elapsed < -Rounding)
            return;
        elapsed = Math.Max(0, elapsed);

        if (!_hasStarted)
        {
            _hasStarted = true;
            _started?.Invoke();
            if (IsOver)
                return;
        }
        _apply(Easing.Apply(_easing, Progress(elapsed)));
        if (IsOver || _isBackAndForth || elapsed < _seconds - Rounding)
            return;
        IsOver = true;
        _ended?.Invoke();
    }

    private float Progress(float elapsed)
    {
        if (_seconds <= 0)
            return 1;
        if (!_isBackAndForth)
            return Math.Min(1, elapsed / _seconds);
        var lap = elapsed / _seconds % 2;
        return lap > 1 ? 2 - lap : lap;
    }

    private static Vector3 PathPoint(IReadOnlyList<Vector3> points, float progress)
    {
        var curves = points.Count / 3;
        var curve = Math.Clamp((int)(progress * curves), 0, curves - 1);
        var t = progress * curves - curve;
        var rest = 1 - t;
        return points[curve * 3] * (rest * rest * rest)
            + points[curve * 3 + 1] * (3 * rest * rest * t)
            + points[curve * 3 + 2] * (3 * rest * t * t)
            + points[curve * 3 + 3] * (t * t * t);
    }
}
