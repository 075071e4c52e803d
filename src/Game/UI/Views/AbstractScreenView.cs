namespace Korvath;

/// <summary>Covers the picture, stays for a while and fades by itself; showing it again begins anew.</summary>
public abstract class AbstractScreenView : CanvasGroupView
{
    private const float Invisible = 0.1f;

    /// <summary>The share of the rest that fades in a second.</summary>
    public float fadeSpeed = 0.5f;

    /// <summary>Seconds at full strength.</summary>
    public float startDelay = 1;

    protected float _time;

    protected override void OnShow()
    {
        _time = startDelay;
        base.OnShow();
    }

    protected override void OnFixedUpdate()
    {
        _time -= Time.FixedStep;
        if (_time >= 0 || !cg.Exists() || cg.Alpha <= 0)
            return;
        var alpha = float.Lerp(cg.Alpha, hideParams.alpha, fadeSpeed * Time.FixedStep);
        cg.Alpha = alpha <= Invisible ? 0 : alpha;
    }
}
