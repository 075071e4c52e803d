namespace Korvath;

/// <summary>Lets the red rim of low health go on in a film, where the HUD is away.</summary>
public class CutsceneRedScreenController : Component
{
    public static readonly List<CutsceneRedScreenController> all = [];

    [OnSameElement] public AlphaGroup cg;

    private static float _alpha;

    public static void SetAlpha(float alpha)
    {
        _alpha = alpha;
        foreach (var overlay in all)
            overlay.cg.Alpha = alpha;
    }

    /// <summary>The rim may have turned red long before the film.</summary>
    protected override void OnEnabled()
    {
        all.Add(this);
        cg.Alpha = _alpha;
    }

    protected override void OnDisabled() => all.Remove(this);
}
