namespace Korvath;

/// <summary>The crosshair with its centre dot and the lines that flash on a hit.</summary>
public partial class AimScreenView : CanvasGroupView
{
    /// <summary>The lines' way is written in shares of the picture's height.</summary>
    private const float PictureHeight = 1080;

    [Optional] public CanvasGroupView? centerDotView;
    /// <summary>Fades the hit lines.</summary>
    public AlphaGroup crosshair;
    [Optional] public Image? aim;
    public List<Image> lines = [];
    public Vector4 headshotColor = new(1, 0, 0, 1);
    /// <summary>How far a headshot drives the lines apart.</summary>
    public float offsetCrosshair = 0.025f;
    public float timeShow = 0.25f;
    public float timeHide = 1;
    /// <summary>How long the lines stay after a hit on the body.</summary>
    public float timeAwait = 0.5f;
    /// <summary>Each half of the lines' way after a headshot.</summary>
    public float timeAnimation = 1;

    private readonly List<Vector2> defoultPositions = [];
    private int _headshotFrame = -1;

    public static AimScreenView? Instance => SceneInstance<AimScreenView>.Get();

    /// <summary>Flashes the hit marker; a new hit begins anew.</summary>
    public void OnDamage(bool headshot)
    {
        if (!IsActiveAndEnabled)
            return;
        headshot |= _headshotFrame == Time.Frame; // one pellet in the head is a headshot, whichever strikes last
        if (headshot)
            _headshotFrame = Time.Frame;
        ChangeColor(headshot);
        StopAllRoutines();
        crosshair.Alpha = 0;
        ResetPosition();
        StartRoutine(Flash(headshot));
    }

    /// <summary>Sights and blades need no dot.</summary>
    public void SetCenterDotView(bool show) => centerDotView.OrNone()?.SetShown(show);

    /// <summary>Who looks through sights has them instead of the bars; the hit lines stay.</summary>
    public void SetBars(bool show)
    {
        if (aim.Exists())
            aim.Enabled = show;
    }

    public void ChangeColor(bool headshot)
    {
        var colour = headshot ? headshotColor : Vector4.One;
        foreach (var line in lines)
            line.Colour = colour;
        if (aim.Exists())
            aim.Colour = colour;
    }

    public void ResetPosition() => CalculatePosition(0);

    /// <summary>Moves the lines out from the crosshair, by a share of their whole way.</summary>
    public void CalculatePosition(float share)
    {
        for (var i = 0; i < defoultPositions.Count; i++)
        {
            var up = Vector3.Transform(Vector3.UnitY, lines[i].Rect.LocalRotation);
            lines[i].Rect.AnchoredPosition = defoultPositions[i] - new Vector2(up.X, up.Y) * (offsetCrosshair * PictureHeight * share);
        }
    }

    protected override void OnStarted()
    {
        foreach (var line in lines)
            defoultPositions.Add(line.Rect.AnchoredPosition);
        crosshair.Alpha = 0;
    }

    private IEnumerator<Wait> Flash(bool headshot)
    {
        for (var time = 0f; time < timeShow; time += Time.Delta)
        {
            crosshair.Alpha = time / timeShow;
            yield return Wait.Frame;
        }
        crosshair.Alpha = 1;
        if (!headshot)
            yield return Wait.Seconds(timeAwait);
        for (var time = 0f; headshot && time < 2 * timeAnimation; time += Time.Delta)
        {
            CalculatePosition(1 - Math.Abs(time / timeAnimation - 1));
            yield return Wait.Frame;
        }
        ResetPosition();
        for (var time = 0f; time < timeHide; time += Time.Delta)
        {
            crosshair.Alpha = 1 - time / timeHide;
            yield return Wait.Frame;
        }
        crosshair.Alpha = 0;
        ChangeColor(false);
    }
}
