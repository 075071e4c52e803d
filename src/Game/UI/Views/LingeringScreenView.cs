namespace Korvath;

/// <summary>An overlay that thins out after a while and never quite goes.</summary>
public abstract class LingeringScreenView : CanvasGroupView
{
    public float fadeSpeed = 0.5f;
    public float startDelay = 1;

    private float _time;

    protected override void OnShow()
    {
        _time = startDelay;
        base.OnShow();
    }

    protected override void OnFixedUpdate()
    {
        _time -= Time.FixedStep;
        if (_time < 0)
            cg.Alpha = float.Lerp(cg.Alpha, hideParams.alpha, fadeSpeed * Time.FixedStep);
    }
}
