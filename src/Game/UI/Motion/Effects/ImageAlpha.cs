/*
 * Fades in once over startDelay, then loops between minAlpha and maxAlpha, each time over a random
 * duration.
 */
namespace Korvath;

/// <summary>Spare: clips make pictures flicker. Flickers like a tired lamp.</summary>
public class ImageAlpha : Component
{
    [OnSameElement] public AlphaGroup cg;
    public float startDelay = 3;
    public float minAlpha = 0.5f;
    public float maxAlpha = 1;
    public float minTime = 1;
    public float maxTime = 3;
    public bool forward;

    protected override void OnStarted() => StartRoutine(Flicker());

    private IEnumerator<Wait> Flicker()
    {
        AppUtilities.AnimateAlpha(cg, 0, maxAlpha, startDelay, 0, EasingType.linear, true);
        yield return Wait.Seconds(startDelay);
        while (true)
        {
            var time = Chance.Range(minTime, maxTime);
            // Starts at the present alpha to avoid a jump. If forward begins false, the first pass
            // aims at maxAlpha, where the fade-in ended.
            AppUtilities.AnimateAlpha(cg, cg.Alpha, forward ? minAlpha : maxAlpha, time, 0, EasingType.easeOutSine, true);
            forward = !forward;
            yield return Wait.Seconds(time);
        }
    }
}
