namespace Korvath;

/// <summary>Spare: the view shakes by <see cref="CameraShake"/>. Shakes an object ever more weakly.</summary>
public class AnimationShake : UIAnimation
{
    private const float Step = 0.03f;

    [OnSameElement] public GameObject obj;

    /// <summary>Degrees. What a shake has lost of it stays lost for the next one.</summary>
    public float amplitude = 1;

    private Routine? _cor;

    public override void Animate(Component mb)
    {
        base.Animate(mb);
        _cor = StartRoutine(Play());
    }

    public override void Reset()
    {
        base.Reset();
        _cor?.Stop();
        obj.Transform.LocalAngles = Vector3.Zero;
    }

    protected override void WriteStart() { }

    private IEnumerator<Wait> Play()
    {
        SendAnimationStarted();
        for (var elapsed = 0f; elapsed < animationTime; elapsed += Step)
        {
            obj.Transform.LocalAngles = new Vector3(Chance.Range(-amplitude, amplitude), Chance.Range(-amplitude, amplitude), Chance.Range(-amplitude, amplitude));
            yield return Wait.Seconds(Step);
            amplitude = Math.Max(0, amplitude - Step / 10);
        }
        SendAnimationEnded();
        obj.Transform.LocalAngles = Vector3.Zero;
    }
}
