namespace Korvath;

/// <summary>One splash on the side of the view from which a hit came, turned differently each time. As long as it is to be seen, a further hit adds nothing.</summary>
public abstract class SplashScreenView : AbstractScreenView
{
    public RectTransform splash;

    /// <summary>Canvas units from the middle of the view: ahead is above, behind is below.</summary>
    public Vector2 distance = new(780, 430);

    /// <summary>Without a place it lies on any side.</summary>
    public void Splash(Vector3? from)
    {
        if (cg.Alpha > 0)
            return;
        var side = from is { } place && FP_CameraLook.Instance.OrNone() is { } eye ? CrosshairArc.AngleTo(place, eye.Transform) : Chance.Range(0, MathF.Tau);
        splash.AnchoredPosition = new Vector2(MathF.Sin(side), MathF.Cos(side)) * distance;
        splash.LocalAngles = new Vector3(0, 0, Chance.Range(0f, 360f));
        Show();
    }
}
