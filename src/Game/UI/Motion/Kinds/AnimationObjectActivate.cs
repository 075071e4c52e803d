namespace Korvath;

/// <summary>Spare: objects appear by an <see cref="AnimationCall"/>. Shows or hides an object after a while, and perhaps puts it away again.</summary>
public class AnimationObjectActivate : UIAnimation
{
    public bool fromState;
    public bool toState;
    public bool disableAfter;
    public GameObject obj;

    private Routine? _cor;

    public override void Animate(Component mb)
    {
        base.Animate(mb);
        _cor = mb.StartRoutine(Play());
    }

    public override void Reset()
    {
        base.Reset();
        obj.SetActive(fromState);
        _cor?.Stop();
    }

    protected override void WriteStart() => obj.SetActive(fromState);

    private IEnumerator<Wait> Play()
    {
        yield return Wait.Seconds(delay);
        obj.SetActive(toState);
        SendAnimationStarted();
        yield return Wait.Seconds(animationTime);
        if (disableAfter)
            obj.SetActive(false);
        SendAnimationEnded();
    }
}
