namespace Korvath;

/// <summary>Drives one property of an element from a start to an end value.</summary>
public abstract class UIAnimation : Component
{
    public BindableEvent onAnimationStarted = new();
    public BindableEvent onAnimationEnded = new();

    public float from;
    public float to;
    public float animationTime;

    /// <summary>How many runs one call starts, each <see cref="delay"/> after the last.</summary>
    public int loopCount = 1;

    public float delay;

    /// <summary>Stands at its start value from the moment it is shown until it plays.</summary>
    public bool forceStartValue;

    public EasingType easingType = EasingType.linear;

    protected Component? _mb;

    private bool _animationPlayed;

    /// <summary>Plays; what it needs to wait for runs on the given component.</summary>
    public virtual void Animate(Component mb)
    {
        _mb = mb;
        _animationPlayed = true;
        if (TellsStart)
            SendAnimationStarted();
        for (var run = 0; run < loopCount; run++)
            Run(delay * run);
    }

    /// <summary>Stops it. It shows its start value again when it is next enabled.</summary>
    public virtual void Reset()
    {
        _animationPlayed = false;
        Tween.CancelAll(Moved);
    }

    /// <summary>The object whose movement a reset stops.</summary>
    protected virtual GameObject Moved => GameObject;

    /// <summary>It raises <see cref="onAnimationStarted"/> as soon as it plays.</summary>
    protected virtual bool TellsStart => false;

    protected abstract void WriteStart();

    /// <summary>Starts one run. All runs of a call are started at once and wait for their turn.</summary>
    protected virtual void Run(float startDelay) { }

    protected void SendAnimationStarted() => onAnimationStarted.Raise();

    protected void SendAnimationEnded() => onAnimationEnded.Raise();

    protected override void OnEnabled()
    {
        if (!_animationPlayed && forceStartValue)
            WriteStart();
    }
}
