namespace Korvath;

/// <summary>Covers the picture, stays for a while, then thins out and never quite goes; showing it again begins anew.</summary>
public abstract class LingeringScreenView : CanvasGroupView
{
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
        if (_time < 0 && cg.Exists() && cg.Alpha > 0)
            cg.Alpha = Thinned(float.Lerp(cg.Alpha, hideParams.alpha, Time.Share(fadeSpeed)));
    }

    protected virtual float Thinned(float alpha) => alpha;
}
