namespace Korvath;

/// <summary>The view reddens as the player nears his death, and for a moment with each hit.</summary>
public class RedScreenView : Component
{
    /// <summary>How much of a hit's red fades in a second.</summary>
    public float fading = 1.4f;

    [OnSameElement] public AlphaGroup cg;

    private float _lasting;
    private float _flash;

    public static RedScreenView? Instance => SceneInstance<RedScreenView>.Get();

    /// <summary>More than 1 counts as 1.</summary>
    public void SetAlpha(float alpha)
    {
        _lasting = alpha;
        Show();
    }

    public void Flash(float alpha)
    {
        _flash = Math.Max(_flash, alpha);
        Show();
    }

    protected override void OnUpdate()
    {
        if (_flash == 0)
            return;
        _flash = Math.Max(0, _flash - fading * Time.Delta);
        Show();
    }

    private void Show() => cg.Alpha = Math.Max(_lasting, _flash);
}
