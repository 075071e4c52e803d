namespace Korvath;

/// <summary>The crosshair with its centre dot and the lines that flash on a hit.</summary>
public partial class AimScreenView : CanvasGroupView
{
    [Optional] public CanvasGroupView? centerDotView;

    public static AimScreenView? Instance => SceneInstance<AimScreenView>.Get();

    /// <summary>Flashes the hit marker.</summary>
    public void OnDamage(bool headshot) { }

    /// <summary>Sights and blades need no dot.</summary>
    public void SetCenterDotView(bool show)
    {
        if (!centerDotView.Exists())
            return;
        if (show)
            centerDotView.Show();
        else
            centerDotView.Hide();
    }
}
