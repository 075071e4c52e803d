namespace Korvath;

/// <summary>Swells and shrinks for as long as it is shown.</summary>
public class AnimateScale : Component
{
    public float from = 1;
    public float to = 1.1f;

    /// <summary>Seconds of a full beat.</summary>
    public float time = 1;

    public EasingType easeType = EasingType.linear;

    protected override void OnEnabled() => StartRoutine(Beat());

    protected override void OnDisabled()
    {
        StopAllRoutines();
        Tween.CancelAll(GameObject);
    }

    private IEnumerator<Wait> Beat()
    {
        while (true)
        {
            Tween.Scale(GameObject, to, time / 2).Ease(easeType);
            Tween.Scale(GameObject, from, time / 2).Delay(time / 2).Ease(easeType);
            yield return Wait.Seconds(time);
        }
    }
}
